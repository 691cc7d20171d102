import { onBackButton } from '../backButton';
import { makeObservable } from '../makeObservable';
import { os } from '../os';
import { loadSystemUi } from './loadSystemUi';
import { keyboardHeight } from './phoneMetrics';

/** The height of the open keyboard, 0 while it is closed. */
export const keyboard = makeObservable(0);

export type TextField = HTMLInputElement | HTMLTextAreaElement;

const withoutKeyboard = ['button', 'checkbox', 'file', 'radio', 'range', 'submit'];

function focusedField(): TextField | null {
  const field = document.activeElement;
  if (field instanceof HTMLTextAreaElement) return field.readOnly ? null : field;
  if (!(field instanceof HTMLInputElement)) return null;
  return field.readOnly || withoutKeyboard.includes(field.type) ? null : field;
}

/**
 * A browser would pull a page that still slides in after the field that gets the focus, and write before what
 * stands in it.
 */
function focusAsPhones() {
  const { focus } = HTMLElement.prototype;
  HTMLElement.prototype.focus = function focusAtEnd(options) {
    focus.call(this, { preventScroll: true, ...options });
    const isField = this instanceof HTMLInputElement || this instanceof HTMLTextAreaElement;
    if (isField && this.selectionEnd === 0) {
      this.setSelectionRange(this.value.length, this.value.length);
    }
  };
}

/**
 * Android scrolls what the keyboard would cover. `scrollIntoView` would also pull at the page around
 * it, and one that still slides in would stay shifted.
 */
function uncover(field: TextField) {
  let list = field.parentElement;
  while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
  if (!list) return;
  const area = list.getBoundingClientRect();
  const { top, bottom } = field.getBoundingClientRect();
  list.scrollTop += Math.max(0, Math.min(top - area.top, bottom - area.bottom));
}

/** Opens the drawn keyboard while a text field has the focus. */
export function watchTextFields(): void {
  focusAsPhones();
  let stopBack: (() => void) | undefined;

  function update() {
    const field = focusedField();
    const wasOpen = keyboard.get() > 0;
    keyboard.set(field === null ? 0 : keyboardHeight);
    if (field !== null) {
      void loadSystemUi().then(({ drawKeyboard }) => {
        if (focusedField() === field) drawKeyboard(field);
      });
    }
    if (wasOpen === (field !== null)) return;

    stopBack?.();
    if (field === null) return;
    stopBack = onBackButton(() => {
      const focused = focusedField(); // by now perhaps another one, or none: the keyboard is going
      focused?.blur();
      return focused !== null;
    });
    if (os === 'android') {
      requestAnimationFrame(() => {
        const covered = focusedField();
        if (covered) uncover(covered);
      });
    }
  }

  document.addEventListener('focusin', update);
  // Moving from one field to the next must not close the keyboard in between.
  document.addEventListener('focusout', () => setTimeout(update));

  // A phone's buttons leave the focus where it is. Here a press would take it, and the page would
  // move away under the finger.
  document.addEventListener(
    'mousedown',
    event => {
      const pressed = event.target instanceof Element ? event.target : null;
      if (
        keyboard.get() > 0 &&
        pressed?.closest('button, a, [role="button"], [tabindex="0"]:not(input, textarea)')
      ) {
        event.preventDefault();
      }
    },
    { capture: true },
  );
}
