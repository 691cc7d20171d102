import type { Page } from '@playwright/test';

// Finds elements of the top page. The pages below it stay in the document, and may even count as visible.

export const text = (page: Page, words: string | RegExp) =>
  page.getByText(words, { exact: true }).filter({ visible: true }).last();

export const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).last();

/** The app ignores taps right after a page or alert has opened, as they could be the second of a double tap. */
export const waitForTaps = (page: Page) => page.waitForTimeout(600);

/** Chooses an option from the page's menu. */
export async function choose(page: Page, option: string) {
  await button(page, '더보기').click();
  await text(page, option).click();
}

/** Closes an alert with one of its buttons. */
export async function closeAlert(page: Page, buttonText = '확인') {
  await waitForTaps(page);
  await text(page, buttonText).click();
}

/** Waits for an alert with this message, and closes it. */
export async function expectAlert(page: Page, message: string | RegExp) {
  await page.getByRole('alertdialog').getByText(message).waitFor();
  await closeAlert(page);
}
