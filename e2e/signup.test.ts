/*
 * Signs up a new user through all steps, from the phone number to the profile, and checks the
 * result on screen. One scenario steps back and forward along the way and then inspects the stored
 * user; the other takes the direct path on a small screen and loses the final response. Both share
 * the helper for the earlier steps, which ends on the last page without submitting, so each test
 * finishes the sign-up itself.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { drag } from './gestures';
import { button } from './onTop';
import { expect, test } from './test';

const NAME = '국물한그릇';

const next = (page: Page) => button(page, '다음').click();
const back = (page: Page) => button(page, '뒤로').click();

/**
 * Waits for the earlier page's heading before going forward, as the press could otherwise hit the
 * page being left. The fields aren't filled again, so going forward works only if their values
 * were kept.
 */
async function goBackAndForth(page: Page, formerPage: string) {
  await back(page);
  await page.getByRole('heading', { name: formerPage }).waitFor();
  await next(page);
}

/**
 * Needs a phone number in the field already. It ends when the field for the confirmation number
 * appears, so callers can type right away.
 */
async function requestNumber(page: Page) {
  await next(page);
  await page.getByText('모두 동의').click();
  await page.getByRole('button', { name: '동의하기' }).click();
  await page.getByRole('textbox', { name: '인증번호' }).waitFor();
}

/** Leaves a page that has no back button. */
const leave = {
  android: async (page: Page) => {
    await page.goBack(); // closes the keyboard
    await page.goBack();
  },
  ios: (page: Page) => drag(page, { x: 5, y: 400 }, { x: 300, y: 400 }),
};

/** Signs up until the last step. With `goesBackOn`, it goes one page back and forward again at each step. */
async function signUpUntilLastStep(page: Page, sandbox: Sandbox, goesBackOn?: keyof typeof leave) {
  // Without SMS events, the confirmation number is not filled in automatically.
  await page.route('**/sandbox/events', route => route.fulfill({ status: 204 }));
  await page.getByRole('tab', { name: '내 정보' }).click();
  await page.getByRole('button', { name: '전화번호로 회원가입' }).click();
  await page.getByRole('textbox', { name: '전화번호' }).fill('01055556666');
  await requestNumber(page);
  if (goesBackOn) {
    await back(page);
    await page.getByText('확인', { exact: true }).click();
    await requestNumber(page);
  }

  // Read only now, because an entry exists only once a number has been requested.
  await page.getByRole('textbox', { name: '인증번호' }).fill(sandbox.confirmations.sent[0]!.number);
  await next(page);

  const id = page.getByRole('textbox', { name: 'ID' });
  await expect(id).toBeInViewport({ ratio: 1 }); // above the keyboard, even on a small phone
  await id.fill('haneul_eats'); // taken
  await expect(page.getByText('이미 사용중인 아이디입니다.')).toBeVisible();
  await id.fill('one_bowl');
  await id.press('Tab');
  // Fills whichever field Tab has moved to, so this also checks that the name follows the ID in
  // the focus order.
  await page.locator(':focus').fill(NAME);
  const valid = page.getByRole('img', { name: '사용할 수 있음' });
  // One mark belongs to the ID and one to the name.
  await expect(valid).toHaveCount(2);
  if (goesBackOn) {
    await leave[goesBackOn](page);
    // No marks left means the page is really gone. After going forward, both have to return
    // without any typing.
    await expect(valid).toHaveCount(0);
    await next(page);
    await expect(valid).toHaveCount(2);
  }
  await next(page);

  await page.getByRole('button', { name: '성별' }).click();
  await page.getByRole('button', { name: '완료' }).click();
  await page.getByRole('button', { name: '생년월일' }).click();
  await page.getByRole('button', { name: '완료' }).click();
  if (goesBackOn) {
    await goBackAndForth(page, '계정을 만드세요');
    await page.waitForTimeout(1000); // an earlier press would count as the second of a double tap
  }
  await next(page);
}

async function start(page: Page) {
  await expect(page.getByText('누비코에 오신 것을 환영합니다!')).toBeVisible();
  await page.getByRole('button', { name: '시작하기' }).click();
  await expect(page.getByRole('tab', { name: '홈' })).toHaveAttribute('aria-selected', 'true');
}

const signUp = (page: Page) => page.getByRole('button', { name: '회원가입', exact: true }).click();

for (const os of ['android', 'ios'] as const) {
  test(`${os}: going back at every step of the sign-up loses nothing, and the new user stays logged in`, async ({
    openApp,
    sandbox,
  }) => {
    // Starting from a link lets the test check later that the sign-up leads back to the linked
    // place.
    const place = [...sandbox.world.places.values()][0]!;
    const page = await openApp({ os, link: `https://nuvico.kr/p/${place.gid}` });
    const linkedPage = page.getByRole('heading', { name: place.name });
    await expect(linkedPage).toBeVisible();
    await signUpUntilLastStep(page, sandbox, os);
    await page.getByRole('button', { name: '프로필 사진 선택' }).click();
    await page
      .getByRole('button', { name: /^사진 \d/ })
      .first()
      .click();
    await page.getByRole('textbox', { name: '자기소개' }).fill('줄은 30분까지만 섭니다.');
    await goBackAndForth(page, '기본 정보를 입력하세요');
    await signUp(page);
    await start(page);
    await expect(linkedPage).toBeVisible();

    // A Map keeps the order of insertion, so the last user is the one just created.
    const user = [...sandbox.world.users.values()].at(-1)!;
    expect(user).toMatchObject({ name: NAME, introduction: '줄은 30분까지만 섭니다.' });
    expect(user.profileImage).not.toBeNull();
    // The reload discards the page's memory, so the name shows again only if the login was stored.
    await page.reload();
    await page.getByRole('tab', { name: '내 정보' }).click();
    await expect(page.getByRole('heading', { name: NAME }).first()).toBeVisible();
  });

  test(`${os}: a sign-up on a tiny phone succeeds even if its response gets lost`, async ({
    openApp,
    page,
    sandbox,
    expectErrors,
  }) => {
    expectErrors(/ERR_CONTENT_LENGTH_MISMATCH/);
    // Set before the app opens, so that it is laid out for the small screen from the start.
    await page.setViewportSize({ width: 320, height: 568 });
    await openApp({ os });
    await signUpUntilLastStep(page, sandbox);
    sandbox.setTrouble({ loseSignupResponse: true });
    // Pressed just once: the app has to get past the lost response without another press by the
    // user.
    await signUp(page);
    await start(page);
    await page.getByRole('tab', { name: '내 정보' }).click();
    await expect(page.getByRole('heading', { name: NAME }).first()).toBeVisible();
  });
}
