import { tap } from './gestures';
import { expect, test } from './test';

const HANEUL = '01000000001';

test('a memo that fails to save is kept and saved again, and its pin can be deleted', async ({
  openApp,
  sandbox,
  expectErrors,
}) => {
  expectErrors(/status of 500/);
  const page = await openApp({ user: HANEUL });
  await page.getByText('내가 핀한').click();
  const card = page.getByRole('button', { name: /^메모/ }).first();
  await card.click();
  await page.getByText(/^메모(하기| 수정하기)$/).click();
  const field = page.getByRole('textbox', { name: '메모' });
  await expect(field).toBeFocused();
  await field.fill('창가 자리로 예약하기');

  // Taps the button's position, since `click` would scroll to it: it has to be reachable above the keyboard.
  const done = page.getByRole('button', { name: '완료' });
  await page.waitForTimeout(400); // the sheet moves up with the keyboard
  const { x, y } = (await done.boundingBox())!;
  sandbox.setTrouble({ responses: 'error', only: 'updatePin' });
  await tap(page, { x: x + 20, y: y + 20 });
  await expect(page.getByText('네트워크 에러가 발생했습니다.')).toBeVisible();
  await page.getByText('확인', { exact: true }).click();
  await expect(field).toHaveValue('창가 자리로 예약하기');

  sandbox.setTrouble({ responses: 'normal' });
  await done.click();
  await expect(field).toBeHidden();
  await expect(card).toContainText('창가 자리로 예약하기');

  await card.click();
  // The second tap of a double tap must not reach the next pin, which appears behind the sheet.
  await page.getByText('핀 삭제하기').dblclick();
  await expect(page.getByText('창가 자리로 예약하기')).toHaveCount(0);
  await expect(page.getByRole('dialog')).toHaveCount(0);
});
