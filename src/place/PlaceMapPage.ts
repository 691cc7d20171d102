/*
 * Describes one place for `mapPage`: its name, location, two address texts, and the handlers for
 * closing the page and opening map apps. The same `place_eid` parameters go to the page and with
 * the back event.
 */
import { nodeIndex } from '../core/nodeIndex';
import { showMapApps } from '../ui/popups/mapApps';
import type { PlaceRecord } from '../util/records';
import { mapPage } from './mapPage';

interface Props {
  place: PlaceRecord;
}

/** Shows a place on a map, with a button for directions. */
export const PlaceMapPage = mapPage('PlaceMapPage', ({ place }: Props) => {
  const { actions, routes } = nodeIndex;
  const eventParams = { place_eid: place.eid };
  return {
    name: place.name,
    location: place.location,
    addressText: place.customAddressText,
    lotAddressText: place.altAddressText,
    header: { onPressClose: () => actions.do(routes.rootBack, 'button_pressed:back', eventParams) },
    eventParams,
    openMapApps: () => showMapApps(place),
  };
});
