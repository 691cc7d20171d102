// People count an emoji of several code points as one character. This is how the service counts
// texts, which differs from the system's own rules: "\r\n" is two characters, for example.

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

/** The start of a text, no longer than so many of its `length`; it ends with a whole character. */
export function startOf(text: string, length: number): string {
  let start = '';
  for (const next of charactersOf(text)) {
    if (start.length + next.length > length) break;
    start += next;
  }
  return start;
}

/** What a field for so many letters holds once `before` has become `text`: it grows no longer than that. */
export function limited(text: string, before: string, length = Infinity): string {
  if (text.length <= Math.max(length, before.length)) return text;
  return before.length < length ? startOf(text, length) : before;
}

/** As `substring`, but never cuts through a character. */
export function subString(text: string, start: number, end: number): string {
  return charactersOf(text).slice(start, end).join('');
}
