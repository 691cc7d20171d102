import { chromium } from '@playwright/test';
import type { CDPSession, Page } from '@playwright/test';
import { logIn } from '../e2e/openApp';
import { phone } from '../e2e/phone';
import { findBrowser } from '../scripts/browser';

export interface Measurement {
  name: string;
  value: number;
  unit: string;
  /** The highest acceptable value. */
  limit: number;
}

/** The URL of the production build. `BENCH_URL` can set one that is already being served. */
export const preview = { url: String(process.env['BENCH_URL'] ?? '') };

export interface Phone {
  page: Page;
  devtools: CDPSession;
}

export function median(values: readonly number[]): number {
  return percentile(values, 50);
}

function percentile(values: readonly number[], percent: number): number {
  const sorted = [...values].sort((a, b) => a - b);
  return sorted[Math.ceil((percent / 100) * sorted.length) - 1]!;
}

/** The 95th percentile of frame times, in whole milliseconds. Two refreshes of the screen take 33.3 ms. */
export function frameTime95(frames: readonly number[]): number {
  return Math.round(percentile(frames, 95));
}

/** The median of three runs, each on a new phone. */
export async function medianOfThree(run: () => Promise<number>): Promise<number> {
  return median([await run(), await run(), await run()]);
}

interface PhoneOptions {
  /** How many times slower the phone's processor is than this machine. */
  slowdown?: number;
  /** Skips animations; false by default. */
  skipAnimations?: boolean;
  /** Logs in the test user with this mobile number. */
  user?: string;
}

/** Opens the production build on a new phone, without the welcome slides. */
export async function onPhone<T>(
  address: string,
  { slowdown = 1, skipAnimations = false, user }: PhoneOptions,
  use: (phone: Phone) => Promise<T>,
): Promise<T> {
  const browser = await chromium.launch(findBrowser());
  try {
    const context = await browser.newContext({
      ...phone,
      reducedMotion: skipAnimations ? 'reduce' : 'no-preference',
    });
    const page = await context.newPage();
    // tsx wraps named functions in a call of this helper, also those that run in the page.
    await page.addInitScript('globalThis.__name = named => named');
    await page.addInitScript(() => {
      localStorage.setItem('nuvico:store:welcome_page_shown', 'true');
    });
    if (user !== undefined) await logIn(page, preview, user);
    const devtools = await context.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowdown });
    await page.goto(new URL(address, preview.url).href, { waitUntil: 'commit' });
    return await use({ page, devtools });
  } finally {
    await browser.close();
  }
}

/** The duration of each frame while `action` runs, in milliseconds. */
export async function frameTimes(page: Page, action: () => Promise<void>): Promise<number[]> {
  await page.evaluate(() => {
    const frames: number[] = [];
    let last = performance.now();
    const count = (now: number) => {
      frames.push(now - last);
      last = now;
      requestAnimationFrame(count);
    };
    requestAnimationFrame(count);
    Object.assign(globalThis, { frames });
  });
  await action();
  return page.evaluate(() => (globalThis as unknown as { frames: number[] }).frames.slice(1));
}
