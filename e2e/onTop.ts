import type { Page } from '@playwright/test';

// What lies below the page on top is still in the document, hidden or not.

export const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();

/** Presses a button of the alert, once it has been read. */
export async function closeAlert(page: Page, answer = '확인') {
  await page.waitForTimeout(600); // sooner, it would be the second tap of a hasty thumb
  await text(page, answer).click();
}

/** Closes the alert that says so. */
export async function readAlert(page: Page, message: string | RegExp) {
  await page.getByRole('alertdialog').getByText(message).waitFor();
  await closeAlert(page);
}
