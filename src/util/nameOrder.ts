/**
 * A text in whose plain order names stand alphabetically: Korean letters before others, digits last,
 * upper and lower case alike. Made once for each name, it sorts long lists.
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
