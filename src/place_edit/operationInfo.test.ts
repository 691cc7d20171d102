// oxlint-disable-next-line import/no-unassigned-import -- replaces the native modules
import '../core/testing';
import { makeEditOperationInfoPage } from './EditOperationInfoPage';
import { bookingTiles, remarkTiles, restaurantTiles } from './operationTiles';

const tiles = [...restaurantTiles, ...bookingTiles, ...remarkTiles('pub')];

test.each([
  ['nothing', 'dinein,store', [], false],
  ['only the stored order of the services', 'takeout,dinein', [], true],
  ['an option', 'dinein', ['예약제'], true],
  ['an option and back', 'dinein,store', ['포장', '포장', '예약제', '예약불가'], false],
  ['an unknown option and back, which now is a no', 'dinein', ['룸있음', '룸있음'], true],
] as const)(
  'detects whether there is something to send after changing %s',
  (_, operationType, pressed, isSent) => {
    const page = makeEditOperationInfoPage({
      placeEid: 'p1',
      icon: 'pub',
      category: 'restaurant',
      operationType,
      bookingType: 'not_bookable',
      remarks: {},
      refreshPlacePage: jest.fn(),
    });
    for (const label of pressed) page.toggle(tiles.find(tile => tile.label === label)!);
    expect(page.updated()).toBe(isSent);
  },
);
