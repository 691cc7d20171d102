// An emoji of several code points counts as one character. These are the counting rules of the service,
// which differ from those of the system: "\r\n" is two characters, for example.

const mark = String.raw`[\u0300-\u036F\uFE20-\uFE23\u20D0-\u20F0]`;
const skinTone = String.raw`[\u{1F3FB}-\u{1F3FF}]`;
const plain = String.raw`[\0-\uD7FF\uE000-\uFFFF]`;
const flag = String.raw`[\u{1F1E6}-\u{1F1FF}]{2}`;
const pair = String.raw`[\u{10000}-\u{10FFFF}]`;
const loneSurrogate = String.raw`[\uD800-\uDFFF]`;
const additions = String.raw`[\uFE0E\uFE0F]?(?:${mark}|${skinTone})?`;
const joined = String.raw`\u200D(?:${plain}|${flag}|${pair})${additions}`;

const character = new RegExp(
  `${skinTone}(?=${skinTone})|` +
    `(?:${plain}${mark}?|${flag}|${pair}|${loneSurrogate})${additions}(?:${joined})*`,
  'gu',
);

const charactersOf = (text: string): string[] => text.match(character) ?? [];

export function stringLength(text: string): number {
  return charactersOf(text).length;
}

/** Shortens a text to at most `length` code units without splitting a character. */
export function startOf(text: string, length: number): string {
  let start = '';
  for (const next of charactersOf(text)) {
    if (start.length + next.length > length) break;
    start += next;
  }
  return start;
}

/**
 * The new value of a text field with a maximum length after `before` was changed to `text`. A value that is
 * already too long may stay, but not grow.
 */
export function limited(text: string, before: string, length = Infinity): string {
  if (text.length <= Math.max(length, before.length)) return text;
  return before.length < length ? startOf(text, length) : before;
}

/** Like `substring`, but counts whole characters. */
export function subString(text: string, start: number, end: number): string {
  return charactersOf(text).slice(start, end).join('');
}
