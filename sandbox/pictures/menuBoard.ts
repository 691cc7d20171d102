/*
 * Draws a framed price list on a wall as one SVG string. The subtype leads to a kind of place,
 * whose menu decides the line spacing and letter size; each entry then becomes a name, a price and
 * a dotted rule. The board and its text are tilted as one group, while the wall and the lamp light
 * stay level so that they fill the picture to its edges.
 */
import { placeKinds } from '../data/kinds';
import type { Random } from '../data/random';
import type { Scene } from './paint';
import { text } from './shapes';

const boards = [
  { ground: '#2b3330', text: '#fdf6e3', accent: '#ffd479', frame: '#a87443' },
  { ground: '#fffaf0', text: '#3a2a1e', accent: '#d4511e', frame: '#7b4d26' },
  { ground: '#f7efe0', text: '#2c2c2c', accent: '#24533f', frame: '#24533f' },
  { ground: '#3a1e16', text: '#fff2df', accent: '#ffb067', frame: '#1f0f0a' },
  { ground: '#ffffff', text: '#222222', accent: '#FF6300', frame: '#dad5cd' },
];

const won = (price: number) => price.toLocaleString('ko-KR');

/** The menu of a kind of place that has one; `subtype` names the kind, otherwise chance does. */
export function drawMenuBoard(
  subtype: string,
  random: Random,
  width: number,
  height: number,
): Scene {
  const serving = placeKinds.filter(({ menu }) => menu.length > 3);
  // A subtype that is unknown, or whose menu has three entries or fewer, falls back to a random
  // kind. Only then is this draw made.
  const kind = serving.find(place => place.subtype === subtype) ?? random.pick(serving);
  const board = random.pick(boards);
  const margin = width * 0.07;
  const left = width * 0.15;
  const right = width - left;
  const first = height * 0.33;
  // Up to five entries get the full 0.1 of the height. With six, 0.51 / 6 = 0.085 applies, so the
  // list still ends above 0.84 of the height.
  const step = Math.min(height * 0.1, (height * 0.84 - first) / kind.menu.length);
  const size = Math.min(step * 0.52, width * 0.046);
  const lines = kind.menu.map(([name, price], i) => {
    const y = first + step * (i + 0.7);
    // A pair is a range, so [8000, 12000] reads 8,000~12,000. The one text price, 시가, is printed
    // as it stands, and a single number is only formatted.
    const cost = Array.isArray(price)
      ? `${won(price[0])}~${won(price[1])}`
      : price === '시가'
        ? price
        : won(price);
    return (
      text(left, y, name, { size, fill: board.text, weight: 500 }) +
      text(right, y, cost, { size, fill: board.accent, weight: 800, anchor: 'end' }) +
      `<path d="M${left} ${y + step * 0.24}H${right}" stroke="${board.text}" opacity=".22" stroke-width="2" stroke-dasharray="2 7" stroke-linecap="round"/>`
    );
  });
  const wall = random.pick(['#c9a583', '#8d8f94', '#e3d5c3', '#6f5443']);
  const shades = `<radialGradient id="lamp" cx="${random.pick([0.25, 0.5, 0.75])}" cy="0" r="1.1"><stop stop-color="#ffe6b5" stop-opacity=".5"/><stop offset=".6" stop-color="#ffe6b5" stop-opacity="0"/><stop offset="1" stop-color="#1a0d06" stop-opacity=".4"/></radialGradient>`;
  const front = `<defs>${shades}</defs><path d="M0 0h${width}v${height}H0z" fill="${wall}"/><g transform="rotate(${random.pick([-1.5, 0, 1, 2])} ${width / 2} ${height / 2})"><rect x="${margin + 10}" y="${margin + 16}" width="${width - margin * 2}" height="${height - margin * 2}" rx="14" opacity=".3"/><rect x="${margin}" y="${margin}" width="${width - margin * 2}" height="${height - margin * 2}" rx="14" fill="${board.ground}" stroke="${board.frame}" stroke-width="${width * 0.018}"/>${text(width / 2, height * 0.215, random.pick(['메뉴', '차림표', '메뉴판', 'MENU']), { size: height * 0.07, fill: board.accent, weight: 800, anchor: 'middle', more: 'letter-spacing="6"' })}<path d="M${width * 0.42} ${height * 0.26}h${width * 0.16}" stroke="${board.accent}" stroke-width="5" stroke-linecap="round"/>${lines.join('')}</g><path d="M0 0h${width}v${height}H0z" fill="url(#lamp)"/>`;
  return { width, height, front };
}
