import { isMotionReduced } from '../motion';

/** From this distance on, moving the pressed mouse is a drag (points). */
const MIN_DRAG = 8;
/**
 * After a drag, scrolling continues as far as it would get in this time at the same speed, but not if the mouse has
 * rested before its button was released (milliseconds).
 */
const MOMENTUM_TIME = 300;
const REST_TIME = 40;
/** Every browser has finished the scroll animation by then (milliseconds). */
const SCROLL_TIME = 1000;

/**
 * Makes the mouse scroll like a finger: a drag scrolls the page, and does not end with a click. By themselves, browsers
 * scroll only with the wheel, and most wheels only scroll vertically. Pull to refresh still needs real touches, such as
 * those that the developer tools of Chrome simulate.
 */
export function dragWithMouse(): void {
  const options = { capture: true };
  let lastEvent: PointerEvent | null = null;
  let isDragging = false;
  let scroller: Scroller | null = null;

  function handlePointerDown(event: PointerEvent) {
    const isInField = (event.target as Element).closest('input, textarea') !== null;
    lastEvent = event.pointerType === 'mouse' && event.button === 0 && !isInField ? event : null;
    isDragging = false;
    scroller = null;
  }

  function handlePointerMove(event: PointerEvent) {
    // On a Mac, the context menu of a click with Control swallows its end.
    if (!lastEvent || event.buttons === 0) return;
    const x = lastEvent.x - event.x;
    const y = lastEvent.y - event.y;
    if (!isDragging) {
      if (Math.hypot(x, y) < MIN_DRAG) return;
      isDragging = true;
      scroller = findScroller(lastEvent.target as Element, Math.abs(x) > Math.abs(y));
      // When a touch starts to scroll, browsers cancel its pointer for everything else.
      if (scroller) lastEvent.target!.dispatchEvent(new PointerEvent('pointercancel', event));
    }
    scroller?.scrollBy(x, y, event.timeStamp - lastEvent.timeStamp);
    lastEvent = event;
  }

  function handlePointerUp(event: PointerEvent) {
    if (lastEvent) scroller?.release(event.timeStamp - lastEvent.timeStamp < REST_TIME);
    lastEvent = null;
  }

  function handleClick(event: MouseEvent) {
    const isFromKeyboard = event.detail === 0;
    if (isDragging && !isFromKeyboard) event.stopImmediatePropagation();
  }

  window.addEventListener('pointerdown', handlePointerDown, options);
  window.addEventListener('pointermove', handlePointerMove, options);
  window.addEventListener('pointerup', handlePointerUp, options);
  window.addEventListener('click', handleClick, options);
}

type Scroller = ReturnType<typeof makeScroller>;

/** Finds what a touch on the element would scroll in this direction; null if `touch-action` prevents it. */
function findScroller(target: Element, isHorizontal: boolean): Scroller | null {
  for (let element: Element | null = target; element; element = element.parentElement) {
    const { touchAction, overflowX, overflowY } = getComputedStyle(element);
    if (!['auto', 'manipulation'].includes(touchAction)) {
      if (!touchAction.includes(isHorizontal ? 'pan-x' : 'pan-y')) return null;
    }
    const { scrollWidth, clientWidth, scrollHeight, clientHeight } = element;
    const hidden = isHorizontal ? scrollWidth - clientWidth : scrollHeight - clientHeight;
    const scrolls = /auto|scroll/.test(isHorizontal ? overflowX : overflowY);
    if (scrolls && hidden > 0) return makeScroller(element as HTMLElement, isHorizontal);
  }
  return null;
}

/** Hands the paging back to the browser after the scroll animation. */
let snapTimer: ReturnType<typeof setTimeout> | undefined;

function makeScroller(element: HTMLElement, isHorizontal: boolean) {
  clearTimeout(snapTimer);
  const { style } = element;
  style.scrollSnapType = '';
  const isPaged = getComputedStyle(element).scrollSnapType !== 'none';
  // Otherwise it would snap back to a page with every move.
  if (isPaged) style.scrollSnapType = 'none';
  const pageSize = isHorizontal ? element.clientWidth : element.clientHeight;
  const getOffset = () => (isHorizontal ? element.scrollLeft : element.scrollTop);
  const firstPage = Math.round(getOffset() / pageSize);
  let speed = 0;

  /** The offset of the page nearest to the target, which is at most one page away. */
  function getPageOffset(target: number): number {
    const nearest = Math.round(target / pageSize);
    return Math.min(Math.max(nearest, firstPage - 1), firstPage + 1) * pageSize;
  }

  return {
    scrollBy(x: number, y: number, time: number) {
      const distance = isHorizontal ? x : y;
      speed = distance / Math.max(time, 1);
      element.scrollBy(isHorizontal ? { left: distance } : { top: distance });
    },

    release(isMoving: boolean) {
      const target = isMoving ? getOffset() + speed * MOMENTUM_TIME : getOffset();
      element.scroll({
        [isHorizontal ? 'left' : 'top']: isPaged ? getPageOffset(target) : target,
        behavior: isMotionReduced() ? 'instant' : 'smooth',
      });
      snapTimer = setTimeout(() => (style.scrollSnapType = ''), SCROLL_TIME);
    },
  };
}
