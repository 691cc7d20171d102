import { drawText } from './lettering';

/** A map pin with a face, 96 × 96. Its nose is ㄴ, the first letter of 누비코, where 코 means nose. */
export const pin =
  'M48 4a38 38 0 0 1 38 38c0 22-18 36-33 48a8 8 0 0 1-10 0C28 78 10 64 10 42A38 38 0 0 1 48 4z';
const circle = (x: number, y: number, r: number) =>
  `M${x - r} ${y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0z`;
export const eyes = [circle(31, 36, 5.5), circle(65, 36, 5.5)] as const;
export const nose =
  'M41.5 34a4.5 4.5 0 0 1 9 0v17a.5 .5 0 0 0 .5 .5h8a4.5 4.5 0 0 1 0 9h-8a9.5 9.5 0 0 1-9.5-9.5z';

export const face = [...eyes, nose].join('');

/** The logo without text, as SVG. */
export const drawMark = (pinColor: string, faceColor: string) =>
  `<path d="${pin}" fill="${pinColor}"/><path d="${face}" fill="${faceColor}"/>`;

export const drawWord = (size: number, at: { x?: number; y?: number } = {}) =>
  drawText('누비코', { face: 'ExtraBold', size, spacing: -size / 44, ...at });

/** The source text of the module with the outlines for `Logo`. */
export function makeLogoOutlines(): string {
  const word = drawWord(60, { x: 98, y: 69 });
  const smallWord = drawWord(62, { x: 98, y: 62 });
  const tagline = drawText('우리 동네 맛집을 찾는 코', {
    face: 'SemiBold',
    size: 17,
    x: 99,
    y: 87,
  });
  const outlines = {
    pin,
    face,
    word: word.outline,
    smallWord: smallWord.outline,
    tagline: tagline.outline,
  };
  return `// Made by \`npm run pictures\` from scripts/pictures/logo.ts.\nexport const logoOutlines = ${JSON.stringify(outlines, null, 2)};\n`;
}
