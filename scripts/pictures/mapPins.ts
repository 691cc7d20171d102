import { readOutline } from './iconSets';
import { drawMark } from './logo';
import { svg } from './svg';

const orange = '#FF6300';
const gold = '#FFAF18';
const dark = '#26262A';

const drop =
  'M24 3a20 20 0 0 1 20 20c0 11.5-9.3 19-17.2 28.6a3.6 3.6 0 0 1-5.6 0C13.3 42 4 34.5 4 23A20 20 0 0 1 24 3z';
const shadow = '<ellipse cx="24" cy="53" rx="8" ry="2.4" opacity=".22"/>';

const shape = (fill: string, edge: string, extra = '') =>
  `<path d="${drop}" fill="${fill}" stroke="${edge}" stroke-width="2.5" ${extra}/>`;
const symbol = (name: string, color: string) =>
  `<path d="${readOutline(name)}" fill="${color}" transform="translate(12.5 11.5) scale(.96)"/>`;

/**
 * The image extends as far below the centre of the pin's head as above it. Maps put the number in the centre of the
 * image, so it is also in the centre of the head.
 */
const pin = (content: string) => svg(48, 66, shadow + content, '0 -10');

/** Several places in one building: a second pin is partly visible behind the first. */
const stack = (front: string, behind: string) =>
  pin(
    shape(behind, '#fff', 'transform="translate(5.6 1.4) scale(.94)"') +
      shape(front, '#fff', 'transform="translate(1.4 1.4) scale(.94)"'),
  );

export const mapPins = {
  search: pin(shape(orange, '#fff')),
  search_selected: pin(shape(dark, '#fff')),
  search_dot: svg(
    20,
    20,
    `<circle cx="10" cy="11" r="8.4" opacity=".18"/><circle cx="10" cy="10" r="7" fill="${orange}" stroke="#fff" stroke-width="2.5"/>`,
  ),
  pinned: pin(shape('#fff', orange) + symbol('keep', orange)),
  pinned_selected: pin(shape(orange, '#fff') + symbol('keep', '#fff')),
  rated: pin(shape('#fff', gold) + symbol('star', gold)),
  rated_selected: pin(shape(gold, '#fff') + symbol('star', '#fff')),
  post: pin(shape('#fff', orange) + symbol('edit', orange)),
  post_selected: pin(shape(orange, '#fff') + symbol('edit', '#fff')),
  several: stack(orange, '#FFC39C'),
  several_selected: stack(dark, '#A8A7A6'),
  preview: pin(`<g transform="translate(-4.6 1.2) scale(.596)">${drawMark(orange, '#fff')}</g>`),
  // Many places that are too close together at this zoom level: a tap zooms in.
  bubble: svg(
    48,
    48,
    `<circle cx="24" cy="24" r="23" fill="${orange}" opacity=".25"/><circle cx="24" cy="24" r="18" fill="${orange}" stroke="#fff" stroke-width="2"/>`,
  ),
};
