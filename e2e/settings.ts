/*
 * Walks through the settings for other tests; each helper starts at the tab bar and needs a
 * logged-in user.
 */
import type { Page } from '@playwright/test';
import { button, choose, text } from './onTop';

/** Opens the settings from any tab. Somebody has to be logged in. */
export async function openSettings(page: Page) {
  await page.getByRole('tab', { name: '내 정보' }).click();
  await choose(page, '설정');
  await page.getByRole('heading', { name: '설정' }).waitFor();
}

export async function openAccount(page: Page) {
  await openSettings(page);
  await text(page, '계정 정보').click();
  await page.getByRole('heading', { name: '계정 정보 변경' }).waitFor();
}

export async function logOut(page: Page) {
  await openSettings(page);
  await button(page, '로그아웃').click();
  // Shows that the dialog is open before the second press, whose label is also on the page
  // beneath.
  await text(page, '취소').waitFor();
  await text(page, '로그아웃').click();
}
