import type { Page } from '@playwright/test';
import type { Draft } from '../src/compose/drafts';
import { fling } from './fling';
import { frameTime95, frameTimes, medianOfThree, onPhone, preview } from './phone';
import type { Measurement } from './phone';

/** A review with the maximum length and the maximum number of photos. */
function longDraft(): Draft {
  const photos = Array.from({ length: 30 }, (_, no) => {
    const uri = `${preview.url}/pictures/food/phone${no}.jpg?size=260`;
    const image = { uri, width: 1080, height: 810 };
    const takenAt = new Date().toISOString();
    const mediaType = 'image' as const;
    return { identifier: uri, image, mediaType, takenAt, location: null, isScreenShot: false };
  });
  const body = '국물이 진하고 면이 쫄깃해요.\n줄을 서도 또 가요! '.repeat(120).slice(0, 3000);
  const updatedAt = new Date().toISOString();
  return { body, type: 'none', place: null, item: null, rating: 0, photos, updatedAt };
}

/** Opens the composer with this draft, and measures the frames while the function from `prepare` runs. */
const composerFrames = (prepare: (page: Page) => Promise<() => Promise<void>>) =>
  onPhone('/', { slowdown: 4, user: '01000000001' }, async ({ page }) => {
    await page.addInitScript(draft => {
      localStorage.setItem('nuvico:store:current_draft', draft);
    }, JSON.stringify(longDraft()));
    await page.reload();
    await page.getByText('확인했어요').click();
    await page.getByText('글쓰러 가기').click();
    await page.getByRole('button', { name: '사진 1/30', exact: true }).waitFor();
    const frames = await frameTimes(page, await prepare(page));
    return frameTime95(frames);
  });

const typingFrames = () =>
  composerFrames(async page => {
    await page.getByRole('textbox', { name: '리뷰' }).focus();
    await page.keyboard.press('Control+End');
    await page.waitForTimeout(3000); // until the photos have loaded and the keyboard is open
    return () => page.keyboard.type('다음에는 친구들과 같이 올게요. '.repeat(3), { delay: 100 });
  });

const pickerFrames = () =>
  composerFrames(async page => {
    await page.getByText('사진추가').click();
    await page.waitForTimeout(3000);
    return async () => {
      for (let turn = 0; turn < 12; turn += 1) {
        await fling(page);
        await page.waitForTimeout(600);
      }
    };
  });

/** Typing and choosing photos in the composer, on a slow phone. */
export async function run(): Promise<Measurement[]> {
  return [
    {
      name: '95 of 100 frames while typing into a long review with 30 photos',
      value: await medianOfThree(typingFrames),
      unit: 'ms',
      limit: 33,
    },
    {
      name: '95 of 100 frames while flinging through the photos to choose from',
      value: await medianOfThree(pickerFrames),
      unit: 'ms',
      limit: 33,
    },
  ];
}
