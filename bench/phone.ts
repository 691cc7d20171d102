import { chromium } from '@playwright/test';
import type { CDPSession, Page } from '@playwright/test';
import { logIn } from '../e2e/openApp';
import { phone } from '../e2e/phone';
import { findBrowser } from '../scripts/browser';

export interface Measured {
  name: string;
  value: number;
  unit: string;
  /** The highest value that is still good. */
  goal: number;
}

/** Where the production build stands; `BENCH_URL` names one that is served already. */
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

/** What 95 of 100 frames take at most, in whole milliseconds: two refreshes of the screen take 33.3. */
export function usualFrame(frames: readonly number[]): number {
  return Math.round(percentile(frames, 95));
}

/** The median of three runs, each with a phone that was never used. */
export async function medianOfThree(run: () => Promise<number>): Promise<number> {
  return median([await run(), await run(), await run()]);
}

interface PhoneOptions {
  /** How many times slower than this machine the phone's processor is. */
  slowed?: number;
  /** Animations end at once. */
  skipAnimations?: boolean;
  /** The mobile number of the test user who is logged in already. */
  user?: string;
}

/** Opens the production build, which `npm run bench` serves, on a phone that has seen the slides. */
export async function onPhone<T>(
  address: string,
  { slowed = 1, skipAnimations: still = false, user }: PhoneOptions,
  use: (phone: Phone) => Promise<T>,
): Promise<T> {
  const browser = await chromium.launch(findBrowser());
  try {
    const context = await browser.newContext({
      ...phone,
      reducedMotion: still ? 'reduce' : 'no-preference',
    });
    const page = await context.newPage();
    // The script runner marks named functions with this helper, also those that go to the page.
    await page.addInitScript('globalThis.__name = named => named');
    await page.addInitScript(() => {
      localStorage.setItem('nuvico:store:welcome_page_shown', 'true');
    });
    if (user !== undefined) await logIn(page, preview, user);
    const devtools = await context.newCDPSession(page);
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: slowed });
    await page.goto(new URL(address, preview.url).href, { waitUntil: 'commit' });
    return await use({ page, devtools });
  } finally {
    await browser.close();
  }
}

/** How long each frame took (milliseconds) while something moved. */
export async function frameTimes(page: Page, during: () => Promise<void>): Promise<number[]> {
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
  await during();
  return page.evaluate(() => (globalThis as unknown as { frames: number[] }).frames.slice(1));
}
