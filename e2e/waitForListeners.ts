import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { expect } from './test';

/** Waits until the preview has subscribed to links and pushes, some seconds after its start. */
export async function waitForListeners(page: Page, sandbox: Sandbox) {
  await expect(page.getByRole('tab', { name: '홈' })).toBeVisible();
  const state = async (): Promise<unknown> =>
    (await page.request.get(`${sandbox.url}/sandbox/state`)).json();
  await expect.poll(state).toMatchObject({ phones: 1 });
}
