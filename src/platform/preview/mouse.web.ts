import { isMotionReduced } from '../motion';

/** A mouse that has moved so far drags (points). */
const DRAG = 8;
/** What it lets go of glides on as if it kept its speed for so long; after a rest it stays (milliseconds). */
const GLIDE = 300;
const REST = 40;

/**
 * Lets a mouse do what a finger does: it scrolls what it drags, and presses nothing where it lets go. By itself
 * a browser leaves scrolling to the wheel, which many turn only up and down.
 */
export function dragWithMouse(): void {
  const options = { capture: true };
  let last: PointerEvent | null = null;
  let isDragging = false;
  let scroller: Scroller | null = null;

  function pressed(event: PointerEvent) {
    const isInField = (event.target as Element).closest('input, textarea') !== null;
    last = event.pointerType === 'mouse' && event.button === 0 && !isInField ? event : null;
    isDragging = false;
    scroller = null;
  }

  function moved(event: PointerEvent) {
    if (!last) return;
    const x = last.x - event.x;
    const y = last.y - event.y;
    if (!isDragging) {
      if (Math.hypot(x, y) < DRAG) return;
      isDragging = true;
      scroller = findScroller(last.target as Element, Math.abs(x) > Math.abs(y));
      // A browser that scrolls takes the finger away from everything else.
      if (scroller) last.target!.dispatchEvent(new PointerEvent('pointercancel', event));
    }
    scroller?.follow(x, y, event.timeStamp - last.timeStamp);
    last = event;
  }

  function lifted(event: PointerEvent) {
    if (last) scroller?.letGo(event.timeStamp - last.timeStamp < REST);
    last = null;
  }

  function clicked(event: MouseEvent) {
    const isFromKeyboard = event.detail === 0;
    if (isDragging && !isFromKeyboard) event.stopImmediatePropagation();
  }

  window.addEventListener('pointerdown', pressed, options);
  window.addEventListener('pointermove', moved, options);
  window.addEventListener('pointerup', lifted, options);
  window.addEventListener('click', clicked, options);
}

type Scroller = ReturnType<typeof makeScroller>;

/** What a finger on the element would scroll this way, unless something around it keeps the finger. */
function findScroller(target: Element, isSideways: boolean): Scroller | null {
  for (let element: Element | null = target; element; element = element.parentElement) {
    const { touchAction, overflowX, overflowY } = getComputedStyle(element);
    if (!['auto', 'manipulation'].includes(touchAction)) {
      if (!touchAction.includes(isSideways ? 'pan-x' : 'pan-y')) return null;
    }
    const { scrollWidth, clientWidth, scrollHeight, clientHeight } = element;
    const hidden = isSideways ? scrollWidth - clientWidth : scrollHeight - clientHeight;
    const scrolls = /auto|scroll/.test(isSideways ? overflowX : overflowY);
    if (scrolls && hidden > 0) return makeScroller(element as HTMLElement, isSideways);
  }
  return null;
}

function makeScroller(element: HTMLElement, isSideways: boolean) {
  const turnsPages = getComputedStyle(element).scrollSnapType !== 'none';
  // Or it would jump back to its page at every step.
  if (turnsPages) element.style.scrollSnapType = 'none';
  let speed = 0;

  return {
    follow(x: number, y: number, time: number) {
      const way = isSideways ? x : y;
      speed = way / Math.max(time, 1);
      element.scrollBy(isSideways ? { left: way } : { top: way });
    },

    letGo(isMoving: boolean) {
      const { scrollLeft, scrollTop, clientWidth, clientHeight } = element;
      const start = isSideways ? scrollLeft : scrollTop;
      const page = isSideways ? clientWidth : clientHeight;
      const glided = isMoving ? start + speed * GLIDE : start;
      const end = turnsPages ? Math.round(glided / page) * page : glided;
      element.scroll({
        [isSideways ? 'left' : 'top']: end,
        behavior: isMotionReduced() ? 'instant' : 'smooth',
      });
      if (turnsPages) {
        element.addEventListener('scrollend', () => (element.style.scrollSnapType = ''), {
          once: true,
        });
      }
    },
  };
}
