/** Korean names first, then others, then those that begin with a digit; letter case is ignored. */
export const alphabeticalOrder = (name: string, other: string): -1 | 0 | 1 =>
  orderOf(alphabeticalKey(name), alphabeticalKey(other));

export const compareTwoChacters = alphabeticalOrder;

/** Texts in whose plain order the names stand alphabetically: made once each, they sort long lists. */
export function alphabeticalKey(name: string): string {
  let key = '';
  for (let i = 0; i < name.length; i += 1) {
    const character = name.charAt(i);
    key += rank(character) + character.toLowerCase().charAt(0);
  }
  return key;
}

const orderOf = (a: string, b: string) => (a < b ? -1 : a > b ? 1 : 0);

function rank(character: string): number {
  if (characterInKoreanRange(character)) return 0;
  return characterInNumberRange(character) ? 2 : 1;
}

export const characterInKoreanRange = (character: string) => /^[가-힣]/.test(character);
export const characterInNumberRange = (character: string) => /^[0-9]/.test(character);
export const characterInElseRange = (character: string) => rank(character) === 1;
