import { expect, test as base } from '@playwright/test';
import type { Page } from '@playwright/test';
import { startSandbox, type Sandbox } from '../sandbox/server';
import { openApp, type OpenOptions } from './openApp';

interface Fixtures {
  sandbox: Sandbox;
  openApp: (options?: OpenOptions) => Promise<Page>;
  /** Allows errors in the console that match the pattern. Any other error fails the test. */
  expectErrors: (pattern: RegExp) => void;
}

/**
 * Each test has its own sandbox, which serves the built preview, and a phone without stored data.
 * `WEB_ROOT` sets the folder of another build.
 */
export const test = base.extend<Fixtures>({
  sandbox: async ({}, use) => {
    const sandbox = await startSandbox(0, { webRoot: process.env['WEB_ROOT'] ?? 'dist-dev' });
    await use(sandbox);
    sandbox.close();
  },

  openApp: async ({ page, sandbox }, use) => {
    await use(async options => {
      await openApp(page, sandbox, options);
      return page;
    });
  },

  expectErrors: [
    async ({ page }, use) => {
      const expected: RegExp[] = [];
      const errors: string[] = [];
      // The development build tries to connect to Metro.
      await page.routeWebSocket(/\/(hot|message)$/, () => {});
      page.on('pageerror', error => errors.push(error.stack ?? String(error)));
      page.on('console', message => {
        if (message.type() === 'error') errors.push(message.text());
      });
      await use(pattern => expected.push(pattern));
      expect(errors.filter(error => !expected.some(pattern => pattern.test(error)))).toEqual([]);
    },
    { auto: true },
  ],
});

export { expect };
