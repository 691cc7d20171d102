import { server } from '../../core/testing';
import { showAlert } from '../../platform/alert';
import { alertTexts, open } from '../../shell/routes/testPages';
import { startStacks } from '../../shell/routes/testStacks';
import { makeDraggableRows } from '../../ui/lists/draggableRows';
import type { MenuEntry } from '../../util/records';
import { makeEditMenuPage } from './EditMenuPage';
import { makeMenuEditPage } from './MenuEditPage';

const noodles: MenuEntry = {
  name: '칼국수',
  priceType: 'range',
  price: 500, // from another price type
  fromPrice: 9000,
  toPrice: 12_000,
};

function editNoodles() {
  const updateMenu = jest.fn();
  const page = makeMenuEditPage({ ...noodles, key_: 7, updateMenu, deleteMenu: jest.fn() });
  return { page, updateMenu };
}

test.each([
  ['10,000', 10_000],
  [' 7000원', 7000],
  ['1.5', 1],
  ['', 0],
  ['시가', 0],
])('the price "%s" is parsed as %i won, without changing the other fields', (typed, fromPrice) => {
  const { page, updateMenu } = editNoodles();
  page.setState({ fromPrice: typed });
  page.saveWithBack();
  expect(updateMenu).toHaveBeenCalledWith({ ...noodles, fromPrice, key: 7 });
});

test('selecting a price type clears the prices, even if it is the same', () => {
  jest.useFakeTimers(); // the keyboard would open later
  const { page, updateMenu } = editNoodles();
  page.updatePriceType('range');
  page.saveWithBack();
  const noPrices = { price: 0, fromPrice: 0, toPrice: 0 };
  expect(updateMenu).toHaveBeenCalledWith({ ...noodles, ...noPrices, key: 7 });
  jest.useRealTimers();
});

test('a menu is sent once per press, and stays open until the server has accepted it', async () => {
  const stacks = await startStacks();
  server.requests = [];
  jest.mocked(showAlert).mockClear();
  const refreshPlacePage = jest.fn();
  const menu = [{ ...noodles, no: 1 }];
  const page = open(stacks, makeEditMenuPage({ placeEid: 'p1', menu, refreshPlacePage }));
  page.list.current = makeDraggableRows<MenuEntry>(menu);

  void page.submit();
  void page.submit();
  const request = server.take('updateMenu');
  expect(server.waiting()).toBe(0);
  expect(request.text).toContain(
    'menu: [{name:"칼국수", priceType:"range", price:500, fromPrice:9000, toPrice:12000}]',
  );
  await request.respondWith({ places: { updateMenu: false } });
  expect(alertTexts()).toBe(' / 에러가 발생했습니다.');
  expect(refreshPlacePage).not.toHaveBeenCalled();

  void page.submit();
  await server.take('updateMenu').respondWith({ places: { updateMenu: true } });
  expect(refreshPlacePage).toHaveBeenCalledTimes(1);
});

test('a menu that is opened again before its place has reloaded has the changes, unless they were refused', async () => {
  const stacks = await startStacks();
  const props = { placeEid: 'p1', menu: [noodles], refreshPlacePage: jest.fn() };
  const page = open(stacks, makeEditMenuPage(props));
  page.list.current = makeDraggableRows<MenuEntry>([]);
  void page.submit();
  expect(makeEditMenuPage(props).menu).toEqual([]);
  await server.take('updateMenu').respondWith({ places: { updateMenu: false } });
  expect(makeEditMenuPage(props).menu).toEqual([noodles]);
  void page.submit();
  await server.take('updateMenu').respondWith({ places: { updateMenu: true } });
  expect(makeEditMenuPage(props).menu).toEqual([]);
});
