/**
 * A sort key for names: Korean letters come first, digits last, and case is ignored. Long lists sort fast
 * if each key is created only once.
 */
export function alphabeticalKey(name: string): string {
  let key = '';
  for (const character of name.toLowerCase()) key += `${rank(character)}${character}`;
  return key;
}

function rank(character: string): number {
  if (character >= '가' && character <= '힣') return 0;
  return character >= '0' && character <= '9' ? 2 : 1;
}
