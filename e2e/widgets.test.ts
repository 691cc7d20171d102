import type { Page } from '@playwright/test';
import { expect, test } from './test';
import { turnWheel, wheel } from './wheel';

const expectValue = (page: Page, name: string, value: string) =>
  expect(wheel(page, name)).toHaveAttribute('aria-valuetext', value);

for (const os of ['android', 'ios'] as const) {
  test(`${os}: the wheels correct a date that does not exist`, async ({ openApp }) => {
    const page = await openApp({ os, widget: '시트' });
    await page.getByRole('button', { name: '날짜', exact: true }).click();
    await expectValue(page, '일', '31일');
    await turnWheel(page, '월', 1);
    await expectValue(page, '월', '2월');
    await expectValue(page, '일', '28일');
    await page.getByRole('button', { name: '완료' }).dblclick();
    await expect(page.getByText('답: 2001-2-28', { exact: true })).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
}

test('"완료" uses the value of a wheel that is still turning', async ({ openApp }) => {
  const page = await openApp({ widget: '시트' });
  await page.getByRole('button', { name: '정렬' }).click();
  await turnWheel(page, '정렬', 3, { flick: true });
  await page.getByRole('button', { name: '완료' }).click();
  await expect(page.getByText('답: 최신순', { exact: true })).toBeVisible();
});

test('a popup that was opened from a sheet stays open', async ({ openApp }) => {
  const page = await openApp({ widget: '시트', skipAnimations: false });
  await page.getByRole('button', { name: '시트에서 날짜' }).click();
  await page.getByRole('button', { name: '날짜 선택' }).click();
  await page.waitForTimeout(500); // until the closing sheet could have closed it too
  await expect(page.getByRole('dialog')).toContainText('생년월일');
  await expect(wheel(page, '월')).toBeInViewport();
});
