import type { View } from 'react-native';

// Saves the browser unnecessary rendering while a list scrolls.

/**
 * For the header above the rows: the browser skips it while it is off the screen. Otherwise each new row
 * would make the browser check all of it. The height is set because the header may be off the screen already.
 */
export function skipOffScreen(view: View | null): void {
  const element = view as unknown as HTMLElement | null;
  if (!element || element.style.getPropertyValue('content-visibility') === 'auto') return;
  const { height } = element.getBoundingClientRect();
  element.style.setProperty('contain-intrinsic-height', `auto ${height}px`);
  element.style.setProperty('content-visibility', 'auto');
}

/**
 * The list recycles its rows, and moves their elements so that screen readers find them in
 * order. Each move makes the browser render the row again. There is no time for that during
 * scrolling, so the moves wait until the list is idle, and are then made one by one.
 */
export function moveRowsAtRest(row: View | undefined): void {
  const rows = (row as unknown as HTMLElement | undefined)?.parentElement;
  if (!rows || !('moveBefore' in rows)) return; // an older browser
  if (Object.hasOwn(rows, 'moveBefore')) return; // already replaced
  const { children } = rows;
  const move = rows.moveBefore.bind(rows);
  const pending = new Set<Node>();
  let timer: ReturnType<typeof setTimeout>;
  rows.moveBefore = element => {
    pending.add(element);
    scheduleMoves();
  };
  // If a row moved, a strip inside it would lose the touch and stop scrolling.
  rows.addEventListener('pointerdown', scheduleMoves, true);
  rows.addEventListener('scroll', scheduleMoves, true);

  function scheduleMoves() {
    clearTimeout(timer);
    timer = setTimeout(moveNext, 500);
  }

  function moveNext() {
    const [moved] = pending as Set<HTMLElement>;
    if (!moved) return;
    const next = [...children].find(
      other => !pending.has(other) && positionOf(other) > positionOf(moved),
    );
    const isGone = moved.parentElement !== rows;
    // Moving a focused row would scroll to it, and drop a click that has just begun on one of its buttons.
    const hasFocus = moved.contains(document.activeElement);
    if (!isGone && !hasFocus) move(moved, next ?? null);
    pending.delete(moved);
    timer = setTimeout(moveNext, 50);
  }
}

/** Unused rows are kept far above the list, so they come last. */
function positionOf(row: Element) {
  const { offsetTop, offsetLeft } = row as HTMLElement;
  return offsetTop < 0 ? Infinity : offsetTop + offsetLeft / 10_000;
}
