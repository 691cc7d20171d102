/*
 * Edits a profile on each platform, lets the first save fail and then saves again, comparing the
 * screen with the sandbox's user after both attempts. The fields are filled only once, so the
 * second save passes only if the failed one left the form untouched. Locators are looked up at
 * each use, which is why `done` can be declared before it is needed.
 */
import { drag } from './gestures';
import { button, closeAlert, text } from './onTop';
import { expect, test } from './test';

for (const os of ['android', 'ios'] as const) {
  test(`${os}: a changed profile can be sent again after an error, and then shows everywhere`, async ({
    openApp,
    page,
    sandbox,
    expectErrors,
  }) => {
    expectErrors(/status of 500/);
    await openApp({ os, user: '01000000001' });
    await page.getByRole('tab', { name: '내 정보' }).click();
    await button(page, '프로필 수정').click();

    const done = button(page, '완료');
    const name = page.getByRole('textbox', { name: '닉네임' });
    // Two spaces have to count as an empty name, so the button stays disabled until real text is
    // entered.
    await name.fill('  ');
    await expect(done).toBeDisabled();
    await name.fill('한그릇 하늘');
    await page.getByRole('textbox', { name: '위치' }).fill('회현동');
    await button(page, '프로필 사진 선택').click();
    await button(page, '모든 사진').waitFor();
    await button(page, /^사진 \d/).click();
    await expect(text(page, '모든 사진')).toHaveCount(0);

    await button(page, /haneul\.eats/).click();
    await page.getByRole('textbox', { name: '계정정보' }).fill('one_bowl');
    if (os === 'ios') {
      await drag(page, { x: 5, y: 400 }, { x: 300, y: 400 });
    } else {
      const keyboard = page.locator('.phone-keyboard');
      await keyboard.waitFor();
      await page.goBack(); // closes the keyboard
      await expect(keyboard).toHaveCount(0);
      await page.goBack();
    }
    await expect(button(page, /one_bowl/)).toBeVisible();

    // The later checks read this same object, so they rely on the sandbox changing it in place.
    // The old image is kept separately for comparison.
    const user = sandbox.world.users.get('u1')!;
    const { profileImage } = user;
    sandbox.setTrouble({ responses: 'error', only: 'update_user_profile' });
    await done.click();
    await expect(text(page, '에러가 발생했습니다.')).toBeVisible();
    await closeAlert(page);
    expect(user.name).toBe('김하늘');

    sandbox.setTrouble({ responses: 'normal' });
    await done.click();
    await expect(page.getByRole('heading', { name: '한그릇 하늘' }).last()).toBeVisible();
    for (const shown of ['회현동', 'one_bowl']) await expect(text(page, shown)).toBeVisible();
    expect(user).toMatchObject({ name: '한그릇 하늘', snsType: 'instagram', snsLogin: 'one_bowl' });
    expect(user.profileImage).not.toBe(profileImage);
  });
}
