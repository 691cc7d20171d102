/** Korean names first, then others, then those that begin with a digit; letter case is ignored. */
export function alphabeticalOrder(name: string, other: string): -1 | 0 | 1 {
  const length = Math.min(name.length, other.length);
  for (let i = 0; i < length; i++) {
    const order = compareTwoChacters(name.charAt(i), other.charAt(i));
    if (order !== 0) return order;
  }
  return orderOf(name.length, other.length);
}

export function compareTwoChacters(character: string, other: string): -1 | 0 | 1 {
  const [a, b] = [character.toLowerCase(), other.toLowerCase()];
  return rank(a) === rank(b)
    ? orderOf(a.charCodeAt(0), b.charCodeAt(0))
    : orderOf(rank(a), rank(b));
}

const orderOf = (a: number, b: number) => (a < b ? -1 : a > b ? 1 : 0);

function rank(character: string): number {
  if (characterInKoreanRange(character)) return 0;
  return characterInNumberRange(character) ? 2 : 1;
}

export const characterInKoreanRange = (character: string) => /^[가-힣]/.test(character);
export const characterInNumberRange = (character: string) => /^[0-9]/.test(character);
export const characterInElseRange = (character: string) => rank(character) === 1;
