const areaCodes =
  '10|11|12|15|16|17|18|19|30|50|60|70|80|2|31|32|33|41|42|43|44|51|52|53|54|55|61|62|63|64';

const formats = [
  // Numbers such as 1588-1234 belong to companies and have no area code.
  /^(1[568]\d\d)(\d{4})$/,
  new RegExp(`^(0?(?:${areaCodes}))(\\d{3})(\\d{1,4})$`),
  new RegExp(`^(0?(?:${areaCodes}))(\\d{4})(\\d{4})$`),
  new RegExp(`^(0?(?:${areaCodes}))(\\d{1,3})$`),
];

/** Formats a Korean phone number, also while it is incomplete. */
export function withHyphens(digits: string): string {
  for (const format of formats) {
    const groups = format.exec(digits);
    if (groups) return groups.slice(1).join('-');
  }
  return digits;
}

export const withoutHyphens = (text: string) => text.replaceAll('-', '');

/**
 * Formats the number while the user types. If a digit is inserted or removed before the last one, the
 * hyphens stay: moving them would move the cursor to the end.
 */
export function withHyphensAsTyped(before: string, typed: string): string {
  const [shorter, longer] = before.length < typed.length ? [before, typed] : [typed, before];
  const isCorrection =
    longer.length - shorter.length === 1 &&
    !longer.startsWith(shorter) &&
    longer.at(-1) === shorter.at(-1);
  return isCorrection ? typed : withHyphens(withoutHyphens(typed));
}
