/*
 * Tests reordering, deleting and adding rows without a user interface, by feeding in the row
 * heights and finger positions that a real list would report.
 */
import { makeDraggableRows } from './draggableRows';

const HEIGHT = 50;

function menuOf(...names: string[]) {
  const menu = makeDraggableRows(names.map(name => ({ name })));
  const measure = () => menu.getItems().forEach(({ key }) => menu.rowMeasured(key, HEIGHT));
  /** Drags the row at one index to another. */
  const drag = (from: number, to: number) => {
    // Without heights `findRow` matches no row, and no drag would start.
    measure();
    // Aims at the middle of a row: index 1 is at 75.
    menu.startDrag((from + 0.5) * HEIGHT);
    menu.moveDrag((to + 0.5) * HEIGHT);
    menu.endDrag();
    return menu
      .getItems()
      .map(({ name }) => name)
      .join('');
  };
  return { menu, drag };
}

// Index 9 is at 475, below the four rows, which end at 200. No row is found there, so the order
// stays.
test.each([
  ['down', 0, 2, '나다가라'],
  ['up', 3, 1, '가라나다'],
  ['to the end', 1, 3, '가다라나'],
  ['nowhere', 2, 2, '가나다라'],
  ['over the footer', 1, 9, '가나다라'],
  ['from the footer', 9, 1, '가나다라'],
])('a row dragged %s', (_way, from, to, order) => {
  expect(menuOf('가', '나', '다', '라').drag(from, to)).toBe(order);
});

test('a new row gets neither the key nor the position of a deleted one', () => {
  const { menu, drag } = menuOf('가', '나', '다');
  menu.deleteItem(2);
  menu.deleteItem(0);
  menu.appendItem({ name: '라' });
  // Keys are counted up and not reused: 0 and 2 are gone, and the new row gets 3.
  expect(menu.getItems().map(({ key }) => key)).toEqual([1, 3]);
  expect(drag(0, 1)).toBe('라나');
});
