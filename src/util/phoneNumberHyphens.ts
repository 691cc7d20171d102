const areas =
  '10|11|12|15|16|17|18|19|30|50|60|70|80|2|31|32|33|41|42|43|44|51|52|53|54|55|61|62|63|64';

const shapes = [
  // 1588-1234 answers for a company, and has no area.
  /^(1[568]\d\d)(\d{4})$/,
  new RegExp(`^(0?(?:${areas}))(\\d{3})(\\d{1,4})$`),
  new RegExp(`^(0?(?:${areas}))(\\d{4})(\\d{4})$`),
  new RegExp(`^(0?(?:${areas}))(\\d{1,3})$`),
];

/** A Korean phone number, also one that is still being typed, as people write it. */
export function withHyphens(digits: string): string {
  for (const shape of shapes) {
    const groups = shape.exec(digits);
    if (groups) return groups.slice(1).join('-');
  }
  return digits;
}

export const withoutHyphens = (text: string) => text.replaceAll('-', '');

/**
 * The same while somebody types. Where they put a figure in before the last one, or take one out, the
 * hyphens stay: moving them would send the cursor to the end.
 */
export function withHyphensAsTyped(before: string, typed: string): string {
  const [shorter, longer] = before.length < typed.length ? [before, typed] : [typed, before];
  const isCorrection =
    longer.length - shorter.length === 1 &&
    !longer.startsWith(shorter) &&
    longer.at(-1) === shorter.at(-1);
  return isCorrection ? typed : withHyphens(withoutHyphens(typed));
}
