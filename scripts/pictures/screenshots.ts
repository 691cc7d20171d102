import { chromium, type Page, type Request } from '@playwright/test';
import { drag } from '../../e2e/gestures';
import { openApp } from '../../e2e/openApp';
import { phone } from '../../e2e/phone';
import { startSandbox } from '../../sandbox/server';
import { findBrowser } from '../browser';
import { buildPreview } from '../buildPreview';

export type System = 'android' | 'ios';

/** A Friday at lunchtime, for the app and its server. With the current date, the images would change every day. */
const startedAt = new Date('2026-05-15T12:10:00+09:00');

interface Screen {
  /** The mobile number of the test user who is logged in. */
  user?: string;
  /** The location of the phone, if it is not in front of the city hall. */
  at?: { latitude: number; longitude: number };
  /** What to tap after the app's start. */
  open?: (page: Page) => Promise<void>;
}

const screens = {
  home: {},
  /** A pin with only one place, and the card of that place. */
  card: {
    open: page =>
      page
        .getByRole('button', { name: /^\d+위 (?!.* 외 \d+곳$)/ })
        .first()
        .tap(),
  },
  brunch: {
    async open(page) {
      await page.getByRole('searchbox').tap();
      await page.getByRole('searchbox').fill('브런치');
      await page.keyboard.press('Enter');
      await page.getByText('검색 결과').waitFor();
      await drag(page, { x: 195, y: 436 }, { x: 195, y: 100 });
      await page.getByRole('button', { name: '필터' }).tap();
      await page.getByText('평점높은', { exact: true }).tap();
      await page.getByText('완료', { exact: true }).tap();
    },
  },
  pins: {
    user: '01000000001',
    at: { latitude: 37.5445, longitude: 127.0557 },
    open: page => page.getByRole('tab', { name: '내가 핀한' }).tap(),
  },
  reviews: {
    async open(page) {
      await page.getByText(/^1\. /).first().tap();
      const order = page.getByRole('button', { name: '최신순' });
      await order.scrollIntoViewIfNeeded();
      await page.mouse.move(195, 500);
      await page.mouse.wheel(0, (await order.boundingBox())!.y - 122);
    },
  },
} satisfies Record<string, Screen>;

export type Screenshots = Record<keyof typeof screens, Record<System, Buffer>>;

/** Takes a screenshot once all photos are loaded and nothing moves any more. */
async function takeWhenStill(page: Page, pendingPhotos: Set<Request>): Promise<Buffer> {
  let last: Buffer | undefined;
  for (let second = 0; second < 60; second += 1) {
    await page.waitForTimeout(1000);
    const next = await page.screenshot();
    if (pendingPhotos.size === 0 && last?.equals(next)) return next;
    last = next;
  }
  throw new Error(`${page.url()} does not come to rest`);
}

/** Takes the screenshots of the app on both platforms, each 780 pixels wide. */
export async function takeScreenshots(): Promise<Screenshots> {
  buildPreview('dist-pictures');
  const sandbox = await startSandbox(0, { webRoot: 'dist-pictures', startedAt });
  const browser = await chromium.launch(findBrowser());

  async function take({ user, at, open }: Screen, os: System): Promise<Buffer> {
    const page = await browser.newPage({ ...phone, ...(at && { geolocation: at }) });
    const pendingPhotos = new Set<Request>();
    page.on('request', request => request.resourceType() === 'image' && pendingPhotos.add(request));
    page.on('requestfinished', request => pendingPhotos.delete(request));
    page.on('requestfailed', request => pendingPhotos.delete(request));

    await page.clock.setFixedTime(startedAt);
    await openApp(page, sandbox, { os, ...(user !== undefined && { user }) });
    await page.getByRole('button', { name: /^1위 / }).waitFor();
    await takeWhenStill(page, pendingPhotos);
    await open?.(page);
    const picture = await takeWhenStill(page, pendingPhotos);
    await page.close();
    return picture;
  }

  const taken: [string, Record<System, Buffer>][] = [];
  for (const [name, screen] of Object.entries<Screen>(screens)) {
    taken.push([name, { android: await take(screen, 'android'), ios: await take(screen, 'ios') }]);
  }
  await browser.close();
  sandbox.close();
  return Object.fromEntries(taken) as Screenshots;
}
