import { onBackButton } from '../backButton';
import { makeObservable } from '../makeObservable';
import { os } from '../os';
import { loadSystemUi } from './loadSystemUi';
import { keyboardHeight } from './phoneMetrics';

/** The height of the open keyboard, 0 while it is closed. */
export const keyboard = makeObservable(0);

export type TextField = HTMLInputElement | HTMLTextAreaElement;

const typesWithoutKeyboard = ['button', 'checkbox', 'file', 'radio', 'range', 'submit'];

function focusedField(): TextField | null {
  const field = document.activeElement;
  if (field instanceof HTMLTextAreaElement) return field.readOnly ? null : field;
  if (!(field instanceof HTMLInputElement)) return null;
  return field.readOnly || typesWithoutKeyboard.includes(field.type) ? null : field;
}

/**
 * Makes `focus` work as on phones. A browser would scroll a page that is still sliding in, and put the cursor before
 * the text of the field.
 */
function focusLikePhones() {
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
 * Scrolls a field out from under the keyboard, as Android does. `scrollIntoView` would also scroll the page around the
 * list, and a page that is still sliding in would stay shifted.
 */
function scrollAboveKeyboard(field: TextField) {
  let list = field.parentElement;
  while (list && getComputedStyle(list).overflowY !== 'auto') list = list.parentElement;
  if (!list) return;
  const area = list.getBoundingClientRect();
  const { top, bottom } = field.getBoundingClientRect();
  list.scrollTop += Math.max(0, Math.min(top - area.top, bottom - area.bottom));
}

/** Older versions of Safari and Firefox do not support `field-sizing`: the height must follow the text here. */
function fitHeight({ target }: Event) {
  if (!(target instanceof HTMLTextAreaElement)) return;
  target.rows = 1;
  target.rows = Math.floor(target.scrollHeight / parseFloat(getComputedStyle(target).lineHeight));
}

/** Shows the drawn keyboard while a text field has the focus. */
export function watchTextFields(): void {
  focusLikePhones();
  if (!CSS.supports('field-sizing', 'content')) {
    for (const type of ['focusin', 'input']) document.addEventListener(type, fitHeight);
  }
  let removeBackHandler: (() => void) | undefined;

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

    removeBackHandler?.();
    if (field === null) return;
    removeBackHandler = onBackButton(() => {
      const focused = focusedField(); // it can be another field by now, or none while the keyboard closes
      focused?.blur();
      return focused !== null;
    });
    if (os === 'android') {
      requestAnimationFrame(() => {
        const covered = focusedField();
        if (covered) scrollAboveKeyboard(covered);
      });
    }
  }

  document.addEventListener('focusin', update);
  // Moving from one field to the next must not close the keyboard in between.
  document.addEventListener('focusout', () => setTimeout(update));
}
