import type { Page } from '@playwright/test';
import { median } from './phone';
import type { Measurement } from './phone';

/** TypeScript does not know `interactionId` yet: it identifies the touch that caused an event. */
type TouchEntry = PerformanceEntry & { interactionId: number };

interface Opening {
  /** Milliseconds from lifting the finger to the next paint, and to the new page. */
  firstPaint: number;
  opened: number;
}

/**
 * Waits until a new page has opened, which is recognised by its back button. The check runs inside the page in
 * every frame, since Playwright would notice it later.
 */
export function watchOpening(page: Page): Promise<Opening> {
  return page.evaluate(
    () =>
      new Promise<Opening>(resolve => {
        let lift = Infinity;
        let firstPaint = 0;
        addEventListener('pointerup', ({ timeStamp }) => (lift = timeStamp), true);
        new PerformanceObserver(list => {
          for (const { startTime, duration, interactionId } of list.getEntries() as TouchEntry[]) {
            // A page that slides in below the finger also causes events, but they do not belong to the tap.
            const isResponse = interactionId > 0 && startTime >= lift - 1;
            if (isResponse) firstPaint = Math.max(firstPaint, duration);
          }
        }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
        const buttons = document.querySelectorAll('[aria-label="뒤로"]');
        const check = (now: number) => {
          const button = [...document.querySelectorAll('[aria-label="뒤로"]')].at(-1);
          const { x, y, height } = button?.getBoundingClientRect() ?? new DOMRect();
          const isNewPage = button !== undefined && ![...buttons].includes(button);
          if (isNewPage && button.contains(document.elementFromPoint(x + 1, y + height / 2))) {
            setTimeout(() => resolve({ firstPaint, opened: now - lift }), 1000);
          } else requestAnimationFrame(check);
        };
        requestAnimationFrame(check);
      }),
  );
}

/** The medians of three taps, each on a new phone. */
export async function measureOpenings(
  what: string,
  open: () => Promise<Opening>,
): Promise<Measurement[]> {
  const openings = [await open(), await open(), await open()];
  return [
    {
      name: `first response to a tap on ${what}`,
      value: median(openings.map(({ firstPaint }) => firstPaint)),
      unit: 'ms',
      limit: 100,
    },
    {
      name: `its page opens`,
      value: median(openings.map(({ opened }) => opened)),
      unit: 'ms',
      limit: 250,
    },
  ];
}
