import { nodeIndex } from '../../core/nodeIndex';
import { mapPage } from '../../place/mapPage';
import type { GooglePlaceRecord, NaverPlaceRecord } from './addressQueries';

const back = () => nodeIndex.actions.do(nodeIndex.routes.rootBack, 'button_pressed:close');

function targetOf({ name, addressText, location }: GooglePlaceRecord | NaverPlaceRecord) {
  return { name, addressText, location, header: { onPressBack: back } };
}

/** Shows a search result from Google on a map. */
export const GooglePlaceMapPage = mapPage(
  'GooglePlaceMapPage',
  ({ googlePlace }: { googlePlace: GooglePlaceRecord }) => ({
    ...targetOf(googlePlace),
    eventParams: { google_id: googlePlace.googleId },
  }),
);

/** Shows a search result from Naver on a map. */
export const NaverPlaceMapPage = mapPage(
  'NaverPlaceMapPage',
  ({ naverPlace }: { naverPlace: NaverPlaceRecord }) => targetOf(naverPlace),
);
