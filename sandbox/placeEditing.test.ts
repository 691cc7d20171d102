/*
 * Checks a round trip through a running sandbox. It loads all places, turns their hours, operation
 * info and menus into mutation arguments with the app's own input functions, sends these back and
 * loads again. Any difference means that the app's conversion and the sandbox's resolvers disagree
 * about a field.
 */
import { businessHoursInput } from '../src/place_edit/hours/businessHoursInput';
import { menuInput } from '../src/place_edit/menu/menuInput';
import { noRemarks, operationInfo, operationInfoInput } from '../src/place_edit/operationInfo';
import { PLACE_DEFAULT_FIELDS } from '../src/util/fieldSets';
import type { PlacePageRecord, PlaceRecord } from '../src/util/records';
import { startSandbox } from './server';
import { createPhone, literal } from './testPhone';

test('saving hours, services and menus unchanged changes nothing', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const sandbox = await startSandbox(0);
  const phone = createPhone(sandbox);
  await phone.logIn();

  async function load() {
    // Each place gets its eid as an alias, so that one request can load them all.
    const queries = [...sandbox.world.places.keys()].map(
      eid =>
        `${eid}: place(placeEid: "${eid}") {${PLACE_DEFAULT_FIELDS} menu {no name priceType price fromPrice toPrice}}`,
    );
    const { data } = await phone.query(`places {${queries.join(' ')}}`);
    const { places } = data as {
      places: Record<string, PlaceRecord & Pick<PlacePageRecord, 'menu'>>;
    };
    return Object.values(places).map(
      ({ eid, businessHours, operationType, bookingType, remarks, menu }) => ({
        eid,
        businessHours,
        operationType,
        bookingType,
        remarks: remarks ?? noRemarks, // null comes back as a record of nulls
        menu,
      }),
    );
  }
  const before = await load();
  // The suffixes a, b and c keep the aliases of the three mutations of a place distinct within the
  // single request.
  const changes = before.flatMap(place => {
    const hours = literal(businessHoursInput(place.businessHours));
    const [type, booking, remarks] = operationInfoInput(operationInfo(place)).map(literal);
    const placeArgument = `placeEid: "${place.eid}"`;
    return [
      `${place.eid}a: updateBusinessHours(${placeArgument}, businessHours: ${hours})`,
      `${place.eid}b: updateOperationInfo(${placeArgument}, operationType: ${type}, bookingType: ${booking}, remarks: ${remarks})`,
      `${place.eid}c: updateMenu(${placeArgument}, menu: ${literal(menuInput(place.menu))})`,
    ];
  });
  // A rejected request would leave the data as it was, and the comparison below would then pass
  // without having tested anything.
  expect(await phone.query(`places {${changes.join(' ')}}`)).not.toHaveProperty('error');
  expect(await load()).toEqual(before);
  sandbox.close();
});
