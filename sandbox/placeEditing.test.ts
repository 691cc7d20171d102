import { businessHoursInput } from '../src/place_edit/hours/businessHoursInput';
import { menuInput } from '../src/place_edit/menu/menuInput';
import { noRemarks, operationInfo, operationInfoInput } from '../src/place_edit/operationInfo';
import { PLACE_DEFAULT_FIELDS } from '../src/util/fieldSets';
import type { PlacePageRecord, PlaceRecord } from '../src/util/records';
import { startSandbox } from './server';
import { createPhone, literal } from './testPhone';

test('hours, services and menus that are sent back as they were loaded stay the same', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  const sandbox = await startSandbox(0);
  const phone = createPhone(sandbox);
  await phone.logIn();

  async function load() {
    const questions = [...sandbox.world.places.keys()].map(
      eid =>
        `${eid}: place(placeEid: "${eid}") {${PLACE_DEFAULT_FIELDS} menu {no name priceType price fromPrice toPrice}}`,
    );
    const { data } = await phone.ask(`places {${questions.join(' ')}}`);
    const { places } = data as {
      places: Record<string, PlaceRecord & Pick<PlacePageRecord, 'menu'>>;
    };
    return Object.values(places).map(
      ({ eid, businessHours, operationType, bookingType, remarks, menu }) => ({
        eid,
        businessHours,
        operationType,
        bookingType,
        remarks: remarks ?? noRemarks, // they come back one by one, each as unknown as before
        menu,
      }),
    );
  }
  const before = await load();
  const changes = before.flatMap(place => {
    const hours = literal(businessHoursInput(place.businessHours));
    const [type, booking, remarks] = operationInfoInput(operationInfo(place)).map(literal);
    const named = `placeEid: "${place.eid}"`;
    return [
      `${place.eid}a: updateBusinessHours(${named}, businessHours: ${hours})`,
      `${place.eid}b: updateOperationInfo(${named}, operationType: ${type}, bookingType: ${booking}, remarks: ${remarks})`,
      `${place.eid}c: updateMenu(${named}, menu: ${literal(menuInput(place.menu))})`,
    ];
  });
  expect(await phone.ask(`places {${changes.join(' ')}}`)).not.toHaveProperty('error');
  expect(await load()).toEqual(before);
  sandbox.close();
});
