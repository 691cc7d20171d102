import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { createPhone } from '../sandbox/testPhone';

export interface OpenOptions {
  os?: 'android' | 'ios';
  /** The link that launches the app. */
  link?: string;
  /** Shows a single sample from the page of widgets instead of the app. */
  widget?: string;
  /** Logs in the test user with this mobile number, such as "01000000001". */
  user?: string;
  /** Skips the welcome slides; true by default. */
  skipWelcome?: boolean;
  /** A permission that the user denies, such as "photos". */
  deniedPermission?: string;
  /** Skips animations; true by default. */
  skipAnimations?: boolean;
}

/** Logs a user in, and stores their session on the phone once, so that a later logout still works. */
export async function logIn(
  page: Page,
  sandbox: Pick<Sandbox, 'url'>,
  mobileNumber: string,
): Promise<void> {
  const phone = createPhone(sandbox);
  await phone.logIn(mobileNumber);
  await page.addInitScript(token => {
    if (window !== window.top || sessionStorage.getItem('session given') !== null) return;
    sessionStorage.setItem('session given', 'true');
    localStorage.setItem('nuvico:secure:session_token', token);
    localStorage.setItem('nuvico:store:session_token_stored', '1');
  }, phone.token);
}

/** Opens the app from the sandbox, on a phone without stored data. */
export async function openApp(
  page: Page,
  sandbox: Sandbox,
  {
    os = 'android',
    link,
    widget,
    user,
    deniedPermission,
    skipWelcome = true,
    skipAnimations = true,
  }: OpenOptions = {},
): Promise<void> {
  if (user !== undefined) await logIn(page, sandbox, user);
  if (skipAnimations) await page.emulateMedia({ reducedMotion: 'reduce' });
  if (skipWelcome) {
    await page.addInitScript(() => {
      // Web pages inside the app have no storage.
      if (window === window.top) localStorage.setItem('nuvico:store:welcome_page_shown', 'true');
    });
  }
  const address = new URL(sandbox.url);
  address.searchParams.set('os', os);
  if (link !== undefined) address.searchParams.set('link', link);
  if (deniedPermission !== undefined) address.searchParams.set('refused', deniedPermission);
  if (widget !== undefined) {
    address.searchParams.set('page', 'widgets');
    address.searchParams.set('widget', widget);
  }
  await page.goto(String(address));
}
