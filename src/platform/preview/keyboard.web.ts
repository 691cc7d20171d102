import { isSecondTap } from '../doubleTaps';
import { os } from '../os';
import { addStyles, element, symbol, systemFont } from './dom';
import {
  hasHomeButton,
  homeIndicatorHeight,
  keyboardHeight,
  navigationBarHeight,
} from './phoneMetrics';
import { keyboard } from './textFields';
import type { TextField } from './textFields';

const ios = os === 'ios';
const colors = ios
  ? { ground: '#d2d4da', key: '#fff', special: '#abb0ba', action: '#007aff' }
  : { ground: '#eceef4', key: '#fff', special: '#d7dbe6', action: '#ff8a3d' };

addStyles(`
.phone-keyboard { position: fixed; inset: auto 0 0; z-index: 1900; user-select: none;
  height: ${keyboardHeight + navigationBarHeight}px; box-sizing: border-box; display: flex; flex-direction: column;
  padding: 0 3px ${homeIndicatorHeight + navigationBarHeight + (ios && !hasHomeButton ? 10 : 4)}px; background: ${colors.ground}; color: #000;
  font: ${ios ? 23 : 21}px ${systemFont}; touch-action: none;
  animation: phone-keyboard .25s cubic-bezier(.2, .8, .3, 1); }
.phone-keyboard-words { flex: 1; display: flex; align-items: center; justify-content: center;
  font-size: 15px; color: #0009; }
.phone-keyboard-row { display: flex; justify-content: center; height: ${ios ? 54 : 53}px; }
.phone-keyboard-key { flex: 0 1 10%; box-sizing: border-box; padding: ${ios ? '6px 3px' : '4px 2.5px'}; }
.phone-keyboard-key > span { display: flex; align-items: center; justify-content: center; height: 100%;
  border-radius: ${ios ? 5 : 7}px; background: ${colors.key};${ios ? ' box-shadow: 0 1px #0004;' : ''} }
.phone-keyboard-key:active > span { background: ${colors.special}; }
.phone-keyboard-special > span { background: ${colors.special}; font-size: 16px; }
.phone-keyboard-space > span { font-size: 15px; color: ${ios ? '#000' : '#0007'}; }
.phone-keyboard-action > span { background: ${colors.action}; color: #fff; font-size: 16px; }
@keyframes phone-keyboard { from { transform: translateY(100%); } }`);

const line =
  'fill="none" stroke="currentColor" stroke-width="1.8" stroke-linejoin="round" stroke-linecap="round"';
const shift = () => symbol(22, 20, `<path ${line} d="M11 2.5 3 10.5h4v6.5h8v-6.5h4z"/>`);
const backspace = () =>
  symbol(24, 20, `<path ${line} d="M8.5 3H20q2 0 2 2v10q0 2-2 2H8.5L2 10zM11.5 7l6 6m0-6-6 6"/>`);

function key(label: Node | string, width: number, kind = ''): Element {
  const result = element('div', `phone-keyboard-key ${kind}`, element('span', '', label));
  result.style.flexBasis = `${width}%`;
  return result;
}

const row = (...keys: Element[]) => element('div', 'phone-keyboard-row', ...keys);
const letters = (text: string, width = 10) => text.split('').map(letter => key(letter, width));

/** The labels of the key at the bottom right, by the `enterKeyHint` of the field. */
const actions: Record<string, string> = {
  search: '검색',
  send: '전송',
  go: '이동',
  next: '다음',
  done: '완료',
};

function actionKey(field: TextField, action: string): Element {
  const result = key(action, ios ? 25 : 15, 'phone-keyboard-action');
  const enterKey = { key: 'Enter', bubbles: true, cancelable: true };
  result.addEventListener('click', () =>
    field.dispatchEvent(new KeyboardEvent('keydown', enterKey)),
  );
  return result;
}

/** The rows of letters, and the label of the space bar on Android. */
const korean = ['ㅂㅈㄷㄱㅅㅛㅕㅑㅐㅔ', 'ㅁㄴㅇㄹㅎㅗㅓㅏㅣ', 'ㅋㅌㅊㅍㅠㅜㅡ', '한국어'] as const;
const latin = ['qwertyuiop', 'asdfghjkl', 'zxcvbnm', 'English'] as const;

/** Passwords and ids have no Korean letters, so phones show Latin ones for them. */
const needsLatin = (field: TextField) =>
  field.type === 'password' || field.getAttribute('autocomplete') === 'username-new';

function letterRows(field: TextField): Element[] {
  const action = actions[field.enterKeyHint];
  const special = 'phone-keyboard-special';
  const [upper, middle, lower, language] = needsLatin(field) ? latin : korean;
  return [
    row(...letters(upper)),
    row(...letters(middle)),
    row(key(shift(), 15, special), ...letters(lower), key(backspace(), 15, special)),
    row(
      key('123', ios ? 25 : 15, special),
      ...(ios ? [] : [key(',', 10, special)]),
      key(ios ? '스페이스' : language, 50, 'phone-keyboard-space'),
      ...(ios ? [] : [key('.', 10, special)]),
      action === undefined
        ? key(ios ? '줄바꿈' : '↵', ios ? 25 : 15, special)
        : actionKey(field, action),
    ),
  ];
}

function numberRows(): Element[] {
  const rows = ['123', '456', '789'].map(digits => row(...letters(digits, 33.3)));
  return [
    ...rows,
    row(
      key('', 33.3, 'phone-keyboard-special'),
      key('0', 33.3),
      key(backspace(), 33.3, 'phone-keyboard-special'),
    ),
  ];
}

const needsNumbers = (field: TextField) =>
  ['numeric', 'decimal', 'tel'].includes(field.inputMode) || ['number', 'tel'].includes(field.type);

// On phones, buttons do not take the focus from a text field. In a browser they would, and the page would move away
// under the finger. So would the second of two taps on a button whose page has opened with a keyboard.
document.addEventListener(
  'mousedown',
  event => {
    const pressed = event.target instanceof Element ? event.target : null;
    if (keyboard.get() === 0 || pressed?.matches('input, textarea')) return;
    if (isSecondTap() || pressed?.closest('button, a, [role="button"], [tabindex]')) {
      event.preventDefault();
    }
  },
  { capture: true },
);

let drawn: HTMLElement | null = null;

/**
 * Draws a keyboard that is only for show: users type on the computer's keyboard, and can only press the key at the
 * bottom right. The keyboard disappears when the field loses the focus.
 */
export function drawKeyboard(field: TextField): void {
  if (drawn === null) {
    drawn = element('div', 'phone-keyboard');
    drawn.ariaHidden = 'true';
    drawn.addEventListener('mousedown', event => event.preventDefault()); // the field keeps the focus
    document.body.append(drawn);
    const unsubscribe = keyboard.subscribe(() => {
      unsubscribe();
      drawn?.remove();
      drawn = null;
    });
  }
  drawn.replaceChildren(
    element('div', 'phone-keyboard-words'),
    ...(needsNumbers(field) ? numberRows() : letterRows(field)),
  );
}
