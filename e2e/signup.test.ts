import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { expect, test } from './test';

const NAME = '국물한그릇';

const next = (page: Page) => page.getByRole('button', { name: '다음' }).last().click();

/** From the me tab to the last step. */
async function fillIn(page: Page, sandbox: Sandbox) {
  await page.getByRole('tab', { name: '내 정보' }).click();
  await page.getByRole('button', { name: '전화번호로 회원가입' }).click();
  await page.getByRole('textbox', { name: '전화번호' }).fill('01055556666');
  await next(page);
  await page.getByText('모두 동의').click();
  await page.getByRole('button', { name: '동의하기' }).click();

  const field = page.getByRole('textbox', { name: '인증번호' });
  await field.waitFor();
  await field.fill(sandbox.confirmations.sent[0]!.number);
  await next(page);

  await page.getByRole('textbox', { name: 'ID' }).fill('haneul_eats'); // somebody else's
  await expect(page.getByText('이미 사용중인 아이디입니다.')).toBeVisible();
  await page.getByRole('textbox', { name: 'ID' }).fill('one_bowl');
  await page.getByRole('textbox', { name: '닉네임' }).fill(NAME);
  await expect(page.getByRole('img', { name: '사용할 수 있음' })).toHaveCount(2);
  await next(page);

  await page.getByRole('button', { name: '성별' }).click();
  await page.getByRole('button', { name: '완료' }).click();
  await page.getByRole('button', { name: '생년월일' }).click();
  await page.getByRole('button', { name: '완료' }).click();
  await next(page);
}

async function start(page: Page) {
  await expect(page.getByText('누비코에 오신 것을 환영합니다!')).toBeVisible();
  await page.getByRole('button', { name: '시작하기' }).click();
  await expect(page.getByRole('tab', { name: '홈' })).toHaveAttribute('aria-selected', 'true');
}

const signUp = (page: Page) => page.getByRole('button', { name: '회원가입', exact: true }).click();

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a new user signs up with a photo, and stays logged in`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os });
    await fillIn(page, sandbox);
    await page.getByRole('button', { name: '프로필 사진 선택' }).click();
    await page.getByRole('button', { name: '사진', exact: true }).first().click();
    await page.getByRole('textbox', { name: '자기소개' }).fill('줄은 30분까지만 섭니다.');
    await signUp(page);
    await start(page);

    const user = [...sandbox.world.users.values()].at(-1)!;
    expect(user).toMatchObject({ name: NAME, introduction: '줄은 30분까지만 섭니다.' });
    expect(user.profileImage).not.toBeNull();
    await page.reload();
    await page.getByRole('tab', { name: '내 정보' }).click();
    await expect(page.getByText(NAME)).toBeVisible();
  });

  test(`${os}: an account counts though the answer to it got lost`, async ({
    openApp,
    sandbox,
    expectErrors,
  }) => {
    expectErrors(/ERR_EMPTY_RESPONSE/);
    const page = await openApp({ os });
    await fillIn(page, sandbox);
    sandbox.setTrouble({ loseSignupAnswer: true });
    await signUp(page);
    await start(page);
    await page.getByRole('tab', { name: '내 정보' }).click();
    await expect(page.getByText(NAME)).toBeVisible();
  });
}
