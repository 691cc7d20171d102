import type { Page } from '@playwright/test';
import { expect, test } from './test';
import { turn, wheel } from './wheel';

const shows = (page: Page, name: string, value: string) =>
  expect(wheel(page, name)).toHaveAttribute('aria-valuetext', value);

for (const os of ['android', 'ios'] as const) {
  test(`a date on the wheels exists, on ${os}`, async ({ openApp }) => {
    const page = await openApp({ os, widget: '시트' });
    await page.getByRole('button', { name: '날짜', exact: true }).click();
    await shows(page, '일', '31일');
    await turn(page, '월', 1);
    await shows(page, '월', '2월');
    await shows(page, '일', '28일');
    await page.getByRole('button', { name: '완료' }).dblclick();
    await expect(page.getByText('답: 2001-2-28', { exact: true })).toBeVisible();
    await expect(page.getByRole('dialog')).toHaveCount(0);
  });
}

test('"완료" takes what a wheel shows that still turns', async ({ openApp }) => {
  const page = await openApp({ widget: '시트' });
  await page.getByRole('button', { name: '정렬' }).click();
  await turn(page, '정렬', 3, { flick: true });
  await page.getByRole('button', { name: '완료' }).click();
  await expect(page.getByText('답: 최신순', { exact: true })).toBeVisible();
});

test('a popup that a sheet opens stays', async ({ openApp }) => {
  const page = await openApp({ widget: '시트', still: false });
  await page.getByRole('button', { name: '시트에서 날짜' }).click();
  await page.getByRole('button', { name: '날짜 선택' }).click();
  await page.waitForTimeout(500); // the sheet would have taken it along by now
  await expect(page.getByRole('dialog')).toContainText('생년월일');
  await expect(wheel(page, '월')).toBeInViewport();
});
