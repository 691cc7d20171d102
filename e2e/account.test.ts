import type { Page, Request, Route } from '@playwright/test';
import { button, expectAlert, text } from './onTop';
import { openAccount } from './settings';
import { expect, test } from './test';

const field = (page: Page, name: string) =>
  page.getByRole('textbox', { name, exact: true }).filter({ visible: true }).last();

/** Holds the next request with this query back. The returned function sends it and awaits the response. */
async function delayResponse(page: Page, query: string) {
  const matches = (request: Request) => request.postData()?.includes(query) === true;
  const heldRoutes: Route[] = [];
  await page.route('**/graphql', route =>
    matches(route.request()) ? void heldRoutes.push(route) : route.fallback(),
  );
  return async () => {
    await expect.poll(() => heldRoutes).toHaveLength(1);
    const responded = page.waitForResponse(response => matches(response.request()));
    await heldRoutes[0]!.continue();
    await responded;
    await page.unroute('**/graphql');
  };
}

test.beforeEach(({ expectErrors }) => expectErrors(/status of 500/));

for (const os of ['android', 'ios'] as const) {
  test(`${os}: an id is changed after a wrong password and after going back too early`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: '01000000001' });
    await openAccount(page);
    await text(page, '@haneul_eats').click();
    await field(page, '비밀번호').fill('old-pas');
    await button(page, '다음').click();
    await expectAlert(page, '비밀번호가 일치하지 않습니다.');
    await expect(field(page, '비밀번호')).toHaveValue('old-pas');

    await field(page, '비밀번호').fill('old-pass');
    const respond = await delayResponse(page, 'checkPassword');
    await button(page, '다음').click();
    await button(page, '뒤로').click();
    await respond();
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
    await expectAlert(page, '에러가 발생했습니다.');
    sandbox.setTrouble({ responses: 'normal' });
    await button(page, '완료').click();
    await expectAlert(page, '사용자 ID가 변경됐습니다.');
    await expect(text(page, '@one_bowl')).toBeVisible();
    expect(sandbox.world.users.get('u1')!.login).toBe('one_bowl');

    await button(page, '뒤로').click();
    await button(page, '뒤로').click();
    await expect(text(page, '@one_bowl')).toBeVisible();
  });

  test(`${os}: a first password is set although the user has gone back, and then changed`, async ({
    openApp,
    sandbox,
  }) => {
    const page = await openApp({ os, user: '01000000002' });
    const fillPasswords = async (first: string, second = first) => {
      await field(page, '새 비밀번호').fill(first);
      await field(page, '새 비밀번호 확인').fill(second);
    };
    await openAccount(page);
    await text(page, '@some.one').click();
    await expectAlert(page, '사용자 ID 변경을 위해서는 비밀번호를\n먼저 설정해 주세요!');

    await text(page, '설정안됨').click();
    await fillPasswords('latte-art', 'latte-att');
    await expect(button(page, '완료')).toBeDisabled();
    await field(page, '새 비밀번호').fill('latte-att');
    sandbox.setTrouble({ responses: 'error', only: 'setPassword' });
    await button(page, '완료').click();
    await expectAlert(page, '에러가 발생했습니다.');

    await text(page, '설정안됨').click();
    await fillPasswords('latte-art');
    sandbox.setTrouble({ responses: 'normal' });
    const respond = await delayResponse(page, 'setPassword');
    await button(page, '완료').click();
    await button(page, '뒤로').click();
    await respond();
    await text(page, '••••••••').click();
    expect(sandbox.world.users.get('u2')!.password).toBe('latte-art');

    await field(page, '비밀번호').fill('latte-art');
    await button(page, '다음').click();
    await fillPasswords('flat-white');
    await button(page, '완료').click();
    await expectAlert(page, '비밀번호가 변경되었습니다.');
    await expect(text(page, '••••••••')).toBeVisible();
    expect(sandbox.world.users.get('u2')!.password).toBe('flat-white');
  });

  test(`${os}: a forgotten password is reset with a confirmation number`, async ({
    openApp,
    page,
    sandbox,
  }) => {
    // Without SMS events, the confirmation number is not filled in automatically.
    await page.route('**/sandbox/events', route => route.fulfill({ status: 204 }));
    await openApp({ os, user: '01000000001' });
    const requestNumber = async () => {
      await text(page, '비밀번호를 잊으셨나요?').click();
      await text(page, '비밀번호 재설정').click();
    };
    await openAccount(page);
    await text(page, '••••••••').click();
    sandbox.setTrouble({ responses: 'error', only: 'sendPasswordReset' });
    await requestNumber();
    await expectAlert(page, '에러가 발생했습니다.');

    sandbox.setTrouble({ responses: 'normal' });
    const respond = await delayResponse(page, 'sendPasswordReset');
    await requestNumber();
    await button(page, '뒤로').click();
    await respond();
    await text(page, '••••••••').click();
    await requestNumber();
    await field(page, '인증번호').fill('12');
    await button(page, '확인').click();
    await expectAlert(page, '인증번호가 올바르지 않습니다. 다시 시도해주세요.');

    await requestNumber();
    await field(page, '인증번호').fill('0000');
    await button(page, '확인').click();
    await field(page, '새 비밀번호').fill('flat-white');
    await button(page, '완료').click();
    await expectAlert(page, '비밀번호가 일치하지 않습니다.');
    await field(page, '새 비밀번호 확인').fill('flat-white');
    await button(page, '완료').click();
    await expectAlert(page, '비밀번호가 변경되었습니다.');
    await expect(text(page, '••••••••')).toBeVisible();
    expect(sandbox.world.users.get('u1')!.password).toBe('flat-white');
  });
}
