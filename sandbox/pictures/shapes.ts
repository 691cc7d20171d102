/**
 * Writes single SVG elements as text, for callers to join into a scene. Only the content of `text`
 * is escaped; fills and `more` go into the markup unchanged, so they must already be valid
 * attributes.
 */
export const box = (
  x: number,
  y: number,
  width: number,
  height: number,
  fill: string,
  more = '',
): string => `<rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${fill}" ${more}/>`;

export const ellipse = (
  x: number,
  y: number,
  rx: number,
  ry: number,
  fill: string,
  more = '',
): string => `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;

type Lettering = { size: number; fill: string; weight: 500 | 800; anchor?: string; more?: string };

export function text(
  x: number,
  y: number,
  content: string,
  { size, fill, weight, anchor = 'start', more = '' }: Lettering,
): string {
  // The ampersand goes first, otherwise the "&" of a new "&lt;" would be escaped again.
  const safe = content.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;');
  return `<text x="${x}" y="${y}" font-family="Pretendard" font-size="${size}" font-weight="${weight}" fill="${fill}" text-anchor="${anchor}" ${more}>${safe}</text>`;
}

/** The font size at which a text fits. Korean letters are nearly square, others half as wide. */
export function fitText(content: string, width: number, largest: number): number {
  // Four Korean letters count as 3.6, so a width of 360 allows size 100. Empty text divides by
  // zero, and the infinite result yields `largest`.
  let letters = 0;
  for (const letter of content) letters += letter > '\u1100' ? 0.9 : 0.55;
  return Math.min(largest, width / letters);
}
