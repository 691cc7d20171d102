import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/server';
import { createPhone } from '../sandbox/testPhone';

export interface OpenOptions {
  os?: 'android' | 'ios';
  /** The link that launches the app. */
  link?: string;
  /** Shows this one of the page of widgets in place of the app. */
  widget?: string;
  /** The mobile number of the test user who is logged in already, such as "01000000001". */
  user?: string;
  /** Starts as on a phone that has seen the welcome slides; true unless a test is about them. */
  welcomed?: boolean;
  /** What the user does not let the app see, such as "photos". */
  refused?: string;
  /** Animations end at once; true unless a test is about them. */
  still?: boolean;
}

/** Gives the phone the session of a user who has logged in; a later logout ends it for good. */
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

/** Opens the app that the sandbox serves, as on a phone that was never used. */
export async function openApp(
  page: Page,
  sandbox: Sandbox,
  { os = 'android', link, widget, user, refused, welcomed = true, still = true }: OpenOptions = {},
): Promise<void> {
  if (user !== undefined) await logIn(page, sandbox, user);
  if (still) await page.emulateMedia({ reducedMotion: 'reduce' });
  if (welcomed) {
    await page.addInitScript(() => {
      // Web pages inside the app have no storage.
      if (window === window.top) localStorage.setItem('nuvico:store:welcome_page_shown', 'true');
    });
  }
  const address = new URL(sandbox.url);
  address.searchParams.set('os', os);
  if (link !== undefined) address.searchParams.set('link', link);
  if (refused !== undefined) address.searchParams.set('refused', refused);
  if (widget !== undefined) {
    address.searchParams.set('page', 'widgets');
    address.searchParams.set('widget', widget);
  }
  await page.goto(String(address));
}
