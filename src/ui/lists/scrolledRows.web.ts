import type { View } from 'react-native';

// What a browser need not draw anew while a list scrolls.

/**
 * For what stands above the rows: the browser leaves it out of its work while it is off the screen, or each
 * new row would cost a look at all of it. It needs the height, since the view may be off the screen already.
 */
export function skipOffScreen(view: View | null): void {
  const drawn = view as unknown as HTMLElement | null;
  if (!drawn || drawn.style.getPropertyValue('content-visibility') === 'auto') return;
  const { height } = drawn.getBoundingClientRect();
  drawn.style.setProperty('contain-intrinsic-height', `auto ${height}px`);
  drawn.style.setProperty('content-visibility', 'auto');
}

/**
 * The list uses its rows again, and moves their elements so that screen readers find them in order. With each
 * move the browser draws the row anew. A scrolling list has no time for that, so the moves wait until it
 * rests, and then come one by one.
 */
export function moveRowsAtRest(row: View | undefined): void {
  const rows = (row as unknown as HTMLElement | undefined)?.parentElement;
  if (!rows || !('moveBefore' in rows)) return; // an older browser
  if (Object.hasOwn(rows, 'moveBefore')) return; // told before
  const { children } = rows;
  const move = rows.moveBefore.bind(rows);
  const waiting = new Set<Node>();
  let rest: ReturnType<typeof setTimeout>;
  rows.moveBefore = element => {
    waiting.add(element);
    wait();
  };
  // A strip in a row that moves would leave the finger, and stop.
  rows.addEventListener('pointerdown', wait, true);
  rows.addEventListener('scroll', wait, true);

  function wait() {
    clearTimeout(rest);
    rest = setTimeout(moveOne, 500);
  }

  function moveOne() {
    const [moved] = waiting as Set<HTMLElement>;
    if (!moved) return;
    const next = [...children].find(
      other => !waiting.has(other) && placeOf(other) > placeOf(moved),
    );
    const isGone = moved.parentElement !== rows;
    // The browser would scroll to it, and forget the click that begins on one of its buttons.
    const hasFocus = moved.contains(document.activeElement);
    if (!isGone && !hasFocus) move(moved, next ?? null);
    waiting.delete(moved);
    rest = setTimeout(moveOne, 50);
  }
}

/** Rows that show nothing wait far above the list. */
function placeOf(row: Element) {
  const { offsetTop, offsetLeft } = row as HTMLElement;
  return offsetTop < 0 ? Infinity : offsetTop + offsetLeft / 10_000;
}
