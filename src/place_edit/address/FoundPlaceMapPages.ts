import { nodeIndex } from '../../core/nodeIndex';
import { mapPage } from '../../place/mapPage';
import type { GooglePlaceRecord, NaverPlaceRecord } from './addressQueries';

const back = () => nodeIndex.actions.do(nodeIndex.routes.rootBack, 'button_pressed:close');

function shown({ name, addressText, location }: GooglePlaceRecord | NaverPlaceRecord) {
  return { name, addressText, location, header: { onPressBack: back } };
}

/** Where a place is that Google knows, before anybody chooses it. */
export const GooglePlaceMapPage = mapPage(
  'GooglePlaceMapPage',
  ({ googlePlace }: { googlePlace: GooglePlaceRecord }) => ({
    ...shown(googlePlace),
    eventParams: { google_id: googlePlace.googleId },
  }),
);

/** The same for one that Naver knows. */
export const NaverPlaceMapPage = mapPage(
  'NaverPlaceMapPage',
  ({ naverPlace }: { naverPlace: NaverPlaceRecord }) => shown(naverPlace),
);
