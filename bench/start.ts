import { gzipSync } from 'node:zlib';
import { frameTimes, medianOfThree, onPhone, percentile, preview } from './phone';
import type { Measured } from './phone';

const SLOWED = 4;

/** From the first byte asked for until a thumb can press a tab. */
function timeToTouch(): Promise<number> {
  return onPhone('/', { slowed: SLOWED, still: true }, async ({ page }) => {
    await page.getByRole('tab', { name: '홈' }).click({ trial: true });
    return page.evaluate(() => performance.now());
  });
}

const kilobytes = (sizes: number[]) => sizes.reduce((sum, size) => sum + size, 0) / 1000;

/** All script that is fetched before the first screen rests, plain and packed (kB). */
function scriptSizes(): Promise<{ plain: number; packed: number }> {
  return onPhone('about:blank', {}, async ({ page }) => {
    const scripts: Promise<Buffer>[] = [];
    page.on('response', response => {
      if (response.request().resourceType() === 'script') scripts.push(response.body());
    });
    await page.goto(preview.url);
    await page.getByRole('tab', { name: '홈' }).click({ trial: true });
    const bodies = await Promise.all(scripts);

    return {
      plain: kilobytes(bodies.map(body => body.length)),
      packed: kilobytes(bodies.map(body => gzipSync(body).length)),
    };
  });
}

/** A place's page slides in over the map and its list, and away again. */
function slideFrames(): Promise<number> {
  return onPhone('/', { slowed: SLOWED }, async ({ page }) => {
    const row = page.getByRole('button', { name: /^1\. / }).first();
    await row.waitFor();
    await page.waitForTimeout(3000);
    const frames = await frameTimes(page, async () => {
      await row.tap();
      await page.waitForTimeout(1000);
      await page.goBack();
      await page.waitForTimeout(1000);
    });
    return percentile(frames, 95);
  });
}

export async function run(): Promise<Measured[]> {
  const { plain, packed } = await scriptSizes();
  return [
    {
      name: 'first tab can be touched',
      value: await medianOfThree(timeToTouch),
      unit: 'ms',
      goal: 1200,
    },
    { name: 'script at the start', value: plain, unit: 'kB', goal: 900 },
    { name: 'script at the start, packed', value: packed, unit: 'kB', goal: 270 },
    {
      name: '95 of 100 frames of a page transition',
      value: await medianOfThree(slideFrames),
      unit: 'ms',
      goal: 33,
    },
  ];
}
