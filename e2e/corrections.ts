import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { closeAlert, text } from './onTop';
import { expect } from './test';

/** Opens a form that corrects or reports the place or item on the top page. */
export async function openCorrection(page: Page, option: string) {
  await page.getByText('정보 수정/신고').click();
  await text(page, option).click();
}

/** Sends the form twice: the server refuses it first, then accepts it unchanged. */
export async function sendAfterRefusal(page: Page, sandbox: Sandbox) {
  sandbox.setTrouble({ refuseNext: true });
  await text(page, '완료').click();
  await expect(page.getByText('에러가 발생했습니다.')).toBeVisible();
  await closeAlert(page);
  await text(page, '완료').click();
  await expect(text(page, '완료')).toHaveCount(0);
}
