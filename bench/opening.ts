import type { Page } from '@playwright/test';
import { median } from './phone';
import type { Measured } from './phone';

/** What newer browsers know of an event: which touch it belongs to. */
type TouchEntry = PerformanceEntry & { interactionId: number };

interface Opening {
  /** Milliseconds from the finger's lift to the next picture, and to the new page. */
  answer: number;
  opened: number;
}

/**
 * Waits for a page that slides in, which one knows by its back button. The page itself looks, in every
 * frame; from outside one would see it later.
 */
export function watchOpening(page: Page): Promise<Opening> {
  return page.evaluate(
    () =>
      new Promise<Opening>(resolve => {
        let lift = Infinity;
        let answer = 0;
        addEventListener('pointerup', ({ timeStamp }) => (lift = timeStamp), true);
        new PerformanceObserver(list => {
          for (const { startTime, duration, interactionId } of list.getEntries() as TouchEntry[]) {
            // A page that slides under the resting finger makes events too, but they answer nothing.
            if (interactionId > 0 && startTime >= lift - 1) answer = Math.max(answer, duration);
          }
        }).observe({ type: 'event', durationThreshold: 16 } as PerformanceObserverInit);
        const buttons = document.querySelectorAll('[aria-label="뒤로"]');
        const look = (now: number) => {
          const button = [...document.querySelectorAll('[aria-label="뒤로"]')].at(-1);
          const { x, y, height } = button?.getBoundingClientRect() ?? new DOMRect();
          const isNew = button !== undefined && ![...buttons].includes(button);
          if (isNew && button.contains(document.elementFromPoint(x + 1, y + height / 2))) {
            setTimeout(() => resolve({ answer, opened: now - lift }), 1000);
          } else requestAnimationFrame(look);
        };
        requestAnimationFrame(look);
      }),
  );
}

/** The medians of three taps, each on a phone that was never used. */
export async function measureOpenings(
  what: string,
  open: () => Promise<Opening>,
): Promise<Measured[]> {
  const openings = [await open(), await open(), await open()];
  return [
    {
      name: `first answer to a tap on ${what}`,
      value: median(openings.map(({ answer }) => answer)),
      unit: 'ms',
      goal: 100,
    },
    {
      name: `its page shows`,
      value: median(openings.map(({ opened }) => opened)),
      unit: 'ms',
      goal: 250,
    },
  ];
}
