import type { Page, Request, Route } from '@playwright/test';
import { button, readAlert, text } from './onTop';
import { openAccount } from './settings';
import { expect, test } from './test';

const field = (page: Page, name: string) =>
  page.getByRole('textbox', { name, exact: true }).filter({ visible: true }).last();

/** Keeps the question from the server until the walk has gone on; then its answer comes late. */
async function holdBack(page: Page, question: string) {
  const isAsked = (request: Request) => request.postData()?.includes(question) === true;
  const held: Route[] = [];
  await page.route('**/graphql', route =>
    isAsked(route.request()) ? void held.push(route) : route.fallback(),
  );
  return async () => {
    await expect.poll(() => held).toHaveLength(1);
    const answer = page.waitForResponse(response => isAsked(response.request()));
    await held[0]!.continue();
    await answer;
    await page.unroute('**/graphql');
  };
}

test.beforeEach(({ expectErrors }) => expectErrors(/status of 500/));

for (const os of ['android', 'ios'] as const) {
  test(`${os}: an id is changed after a wrong password, and one page too soon back`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: '01000000001' });
    await openAccount(page);
    await text(page, '@haneul_eats').click();
    await field(page, '비밀번호').fill('old-pas');
    await button(page, '다음').click();
    await readAlert(page, '비밀번호가 일치하지 않습니다.');
    await expect(field(page, '비밀번호')).toHaveValue('old-pas');

    await field(page, '비밀번호').fill('old-pass');
    const answerLate = await holdBack(page, 'checkPassword');
    await button(page, '다음').click();
    await button(page, '뒤로').click();
    await answerLate();
    await text(page, '@haneul_eats').click();
    await field(page, '비밀번호').fill('old-pass');
    await button(page, '다음').click();

    const id = field(page, '새 아이디');
    await id.fill('admin');
    await expect(text(page, '사용할 수 없는 아이디입니다.')).toBeVisible();
    await id.fill(' one_bowl ');
    await expect(id).toHaveValue('one_bowl');
    sandbox.setTrouble({ responses: 'error', only: 'updateLogin' });
    await button(page, '완료').click();
    await readAlert(page, '에러가 발생했습니다.');
    sandbox.setTrouble({ responses: 'normal' });
    await button(page, '완료').click();
    await readAlert(page, '사용자 ID가 변경됐습니다.');
    await expect(text(page, '@one_bowl')).toBeVisible();
    expect(sandbox.world.users.get('u1')!.login).toBe('one_bowl');

    await button(page, '뒤로').click();
    await button(page, '뒤로').click();
    await expect(text(page, '@one_bowl')).toBeVisible();
  });

  test(`${os}: a first password is set, though the user has gone back, and then changed`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: '01000000002' });
    const repeat = async (first: string, second = first) => {
      await field(page, '새 비밀번호').fill(first);
      await field(page, '새 비밀번호 확인').fill(second);
    };
    await openAccount(page);
    await text(page, '@some.one').click();
    await readAlert(page, '사용자 ID 변경을 위해서는 비밀번호를\n먼저 설정해 주세요!');

    await text(page, '설정안됨').click();
    await repeat('latte-art', 'latte-att');
    await expect(button(page, '완료')).toBeDisabled();
    await field(page, '새 비밀번호').fill('latte-att');
    sandbox.setTrouble({ responses: 'error', only: 'setPassword' });
    await button(page, '완료').click();
    await readAlert(page, '에러가 발생했습니다.');

    await text(page, '설정안됨').click();
    await repeat('latte-art');
    sandbox.setTrouble({ responses: 'normal' });
    const answerLate = await holdBack(page, 'setPassword');
    await button(page, '완료').click();
    await button(page, '뒤로').click();
    await answerLate();
    await text(page, '••••••••').click();
    expect(sandbox.world.users.get('u2')!.password).toBe('latte-art');

    await field(page, '비밀번호').fill('latte-art');
    await button(page, '다음').click();
    await repeat('flat-white');
    await button(page, '완료').click();
    await readAlert(page, '비밀번호가 변경되었습니다.');
    await expect(text(page, '••••••••')).toBeVisible();
    expect(sandbox.world.users.get('u2')!.password).toBe('flat-white');
  });

  test(`${os}: a forgotten password is replaced with the phone`, async ({
    openApp,
    page,
    sandbox,
  }) => {
    await page.route('**/sandbox/events', route => route.fulfill({ status: 204 })); // no SMS fills in anything
    await openApp({ os, user: '01000000001' });
    const askForNumber = async () => {
      await text(page, '비밀번호를 잊으셨나요?').click();
      await text(page, '비밀번호 재설정').click();
    };
    await openAccount(page);
    await text(page, '••••••••').click();
    sandbox.setTrouble({ responses: 'error', only: 'sendPasswordReset' });
    await askForNumber();
    await readAlert(page, '에러가 발생했습니다.');

    sandbox.setTrouble({ responses: 'normal' });
    const answerLate = await holdBack(page, 'sendPasswordReset');
    await askForNumber();
    await button(page, '뒤로').click();
    await answerLate();
    await text(page, '••••••••').click();
    await askForNumber();
    await field(page, '인증번호').fill('12');
    await button(page, '확인').click();
    await readAlert(page, '인증번호가 올바르지 않습니다. 다시 시도해주세요.');

    await askForNumber();
    await field(page, '인증번호').fill('0000');
    await button(page, '확인').click();
    await field(page, '새 비밀번호').fill('flat-white');
    await button(page, '완료').click();
    await readAlert(page, '비밀번호가 일치하지 않습니다.');
    await field(page, '새 비밀번호 확인').fill('flat-white');
    await button(page, '완료').click();
    await readAlert(page, '비밀번호가 변경되었습니다.');
    await expect(text(page, '••••••••')).toBeVisible();
    expect(sandbox.world.users.get('u1')!.password).toBe('flat-white');
  });
}
