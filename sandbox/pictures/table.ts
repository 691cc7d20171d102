import type { Random } from '../data/random';
import { dishesFromAbove, sideDishes, type DishFromAbove } from './fromAbove';
import type { Scene } from './paint';

const woods = [
  ['#b98350', '#a8723f', '#7b4d26'],
  ['#8b5a35', '#7c4d2b', '#532f17'],
  ['#d9b48a', '#cfa679', '#a47b50'],
  ['#5b3d2a', '#4f3322', '#2f1c11'],
  ['#e9dccb', '#e0d0bb', '#bfa98d'],
] as const;

/** Wood in planks, or a plain cloth or stone. */
function ground(random: Random, width: number, height: number): string {
  if (random.chance(0.25)) {
    const fill = random.pick(['#e9e4dc', '#3d4347', '#cfd8d3', '#f2e3d3', '#5f6f64']);
    return `<path d="M0 0h${width}v${height}H0z" fill="${fill}"/>`;
  }
  const [light, other, dark] = random.pick(woods);
  const plank = random.int(170, 260);
  let planks = '';
  for (let x = -random.int(0, plank), i = 0; x < width + 400; x += plank, i += 1) {
    planks += `<path d="M${x} -400h${plank}v${height + 800}h${-plank}z" fill="${i % 2 === 0 ? light : other}"/>`;
    planks += `<path d="M${x} -400v${height + 800}" stroke="${dark}" stroke-width="4" opacity=".6"/>`;
    for (let grain = 0; grain < 5; grain += 1) {
      const at = x + random.int(10, plank - 10);
      const bend = random.int(-24, 24);
      planks += `<path d="M${at} -400Q${at + bend} ${height / 2} ${at} ${height + 400}" stroke="${dark}" fill="none" stroke-width="${random.int(1, 4)}" opacity=".16"/>`;
    }
  }
  return `<g transform="rotate(${random.pick([0, 0, 90, 8, -10])} ${width / 2} ${height / 2})">${planks}</g>`;
}

const shadow = (radius: number) => `<circle cx="9" cy="16" r="${radius}" fill="url(#soft)"/>`;

/** The dish with what it holds, about 125 in radius. */
function serve(random: Random, { vessel, fill }: (typeof dishesFromAbove)[DishFromAbove]): string {
  const food = `<clipPath id="inside"><circle r="100"/></clipPath><g clip-path="url(#inside)">${fill(random)}</g>`;
  const inside = '<circle r="100" fill="url(#shade)"/>';
  const rim = (outer: string, edge: string, width = 12) =>
    `${shadow(158)}<circle r="${100 + width}" fill="${outer}"/><circle r="${100 + width - 2}" fill="none" stroke="${edge}" stroke-width="3"/>`;
  if (vessel === 'pot') {
    const ears = '<path d="M-132 -20h264v40h-264z" fill="#26221f"/>';
    return (
      shadow(158) + ears + rim('#332c28', '#5b504a', 15).replace(shadow(158), '') + food + inside
    );
  }
  if (vessel === 'iron') {
    return (
      rim('#1f1f21', '#4c4c50', 10) + food + '<circle r="100" fill="url(#gloss)" opacity=".5"/>'
    );
  }
  if (vessel === 'cup') {
    const [cup, saucer] = random.pick([
      ['#fff', '#f4efe8'],
      ['#e9c9a9', '#f6e9da'],
      ['#3f5a55', '#5b7771'],
      ['#f3f3f1', '#c96f45'],
    ]);
    return `${shadow(190)}<circle r="150" fill="${saucer}"/><circle r="150" fill="url(#shade)" opacity=".35"/><circle r="112" fill="none" stroke="#000" opacity=".08" stroke-width="6"/><path d="M96 -16h52a16 16 0 0 1 0 32h-52z" fill="${cup}" transform="rotate(${random.int(-60, 60)})"/><g transform="scale(.9)">${rim(cup, '#fff', 9).replace(shadow(158), '')}${food}${inside}</g>`;
  }
  const clay = random.pick([
    '#fbfaf7',
    '#f3ece1',
    '#dfe7e4',
    '#e6d3bf',
    '#fdfdfb',
    '#8fa7a3',
    '#40444a',
  ]);
  const wide = vessel === 'plate';
  const plate = wide
    ? `<circle r="128" fill="${clay}"/><circle r="100" fill="#000" opacity=".05"/><circle r="127" fill="none" stroke="#fff" opacity=".5" stroke-width="2.5"/>`
    : `<circle r="113" fill="${clay}"/><circle r="111" fill="none" stroke="#fff" opacity=".7" stroke-width="3"/>`;
  return (wide ? shadow(180) : shadow(160)) + plate + food + (wide ? '' : inside);
}

function cutlery(random: Random): string {
  const [fill, light] = random.pick([
    ['#c9ccd0', '#f7f8fa'],
    ['#8a5a34', '#b98254'],
    ['#d9b45c', '#f7e3a6'],
  ]);
  const stick = (x: number) =>
    `<path d="M${x} 0h11l-2 420h-7z" fill="${fill}"/><path d="M${x + 3} 2h2v410h-2z" fill="${light}"/>`;
  const spoon = `<path d="M55 120h9l3 300h-15z" fill="${fill}"/><ellipse cx="59.500" cy="66" rx="30" ry="62" fill="${fill}"/><ellipse cx="59.500" cy="68" rx="23" ry="52" fill="${light}" opacity=".55"/>`;
  const shape = stick(0) + stick(17) + (random.chance(0.7) ? spoon : '');
  return `<g opacity=".28" transform="translate(7 10)">${shape.replaceAll(/fill="[^"]+"/g, 'fill="#000"')}</g>${shape}`;
}

const light =
  '<radialGradient id="soft"><stop offset=".6" stop-opacity=".5"/><stop offset="1" stop-opacity="0"/></radialGradient><radialGradient id="shade" cx=".54" cy=".56" r=".52"><stop offset=".74" stop-opacity="0"/><stop offset="1" stop-opacity=".42"/></radialGradient><linearGradient id="gloss" x2="1" y2="1"><stop stop-color="#fff" stop-opacity=".4"/><stop offset=".45" stop-color="#fff" stop-opacity="0"/></linearGradient><linearGradient id="sun" x2="1" y2="1"><stop stop-color="#ffe2b0" stop-opacity=".42"/><stop offset=".55" stop-color="#ffd9a0" stop-opacity="0"/><stop offset="1" stop-color="#2a1408" stop-opacity=".34"/></linearGradient>';

/** A dish on its table, seen from above, among the small dishes that come with it. */
export function drawTable(
  dish: DishFromAbove,
  random: Random,
  width: number,
  height: number,
): Scene {
  const radius = Math.min(width, height) * (0.31 + random.next() * 0.08);
  const x = width * (0.44 + random.next() * 0.12);
  const y = height * (0.46 + random.next() * 0.1);
  const western = ['pizza', 'creamPasta', 'tomatoPasta', 'coffee', 'saladBowl', 'curry'].includes(
    dish,
  );
  const place = (left: number, top: number, scale: number, turn: number, content: string) =>
    `<g transform="translate(${left.toFixed(0)} ${top.toFixed(0)}) scale(${scale.toFixed(3)}) rotate(${turn})">${content}</g>`;
  const small = western
    ? []
    : random.some([0, 1, 2, 3], random.int(2, 4)).map(corner => {
        const away = radius * (1.72 + random.next() * 0.25);
        const turn = (45 + corner * 90 + random.int(-14, 14)) * (Math.PI / 180);
        const clay = random.pick(['#fdfbf7', '#efe6d8', '#dfe7e4', '#f6f1ea']);
        const food = random.pick(sideDishes)(random);
        const content = `${shadow(140)}<circle r="100" fill="${clay}"/><circle r="78" fill="#000" opacity=".06"/>${food}`;
        return place(
          x + Math.cos(turn) * away,
          y + Math.sin(turn) * away,
          (radius / 100) * 0.46,
          random.int(0, 90),
          content,
        );
      });
  const right = random.chance(0.75);
  const tools = place(
    right ? x + radius * 1.5 : x - radius * 1.85,
    y - radius * 0.9,
    radius / 235,
    random.int(-7, 9),
    cutlery(random),
  );
  const front = `<defs>${light}</defs>${ground(random, width, height)}${small.join('')}${tools}${place(x, y, radius / 112, 0, serve(random, dishesFromAbove[dish]))}<path d="M0 0h${width}v${height}H0z" fill="url(#sun)"/>`;
  return { width, height, front };
}
