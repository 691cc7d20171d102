import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { expect } from './test';

/** The app hears of links and pushes once it stands, the preview some seconds after its start. */
export async function waitForListeners(page: Page, sandbox: Sandbox) {
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();
  const state = async (): Promise<unknown> =>
    (await page.request.get(`${sandbox.url}/sandbox/state`)).json();
  await expect.poll(state).toMatchObject({ phones: 1 });
}
