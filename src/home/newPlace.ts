import { nodeIndex } from '../core/nodeIndex';
import { dismissKeyboard } from '../platform/keyboard';
import { showActionSheetWithOptions } from '../ui/actionSheet';
import type { PlaceRecord } from '../util/records';

const OPTIONS = [
  '주소 검색',
  '지도에서 위치 등록',
  '네이버에서 찾기 (국내)',
  '구글에서 찾기 (해외)',
];

/**
 * Asks how the user wants to add a place that the list does not have, and leads there. `show` gets the
 * place: a new one, or one that was there after all.
 */
export function offerNewPlace(show: (place: PlaceRecord) => void): void {
  const { actions, home, map, login, routes } = nodeIndex;
  const query = home.state.searchQuery.trim();
  const { centerCoordinate, zoomLevel } = map.state;
  const camera = { map_coordinate: centerCoordinate, map_zoom_level: zoomLevel };

  function added(place: PlaceRecord) {
    show(place);
    routes.rootBackAll();
  }
  const cancelled = () => routes.rootBackAll();

  actions.log('action_sheet_displayed:create_new_place', { query, ...camera });
  showActionSheetWithOptions({ options: OPTIONS }, index => {
    dismissKeyboard();
    const option = OPTIONS[index];
    if (option === undefined || !centerCoordinate) return;
    actions.log('action_sheet_option_selected:create_new_place', {
      option,
      query,
      ...(index > 0 && camera),
    });
    if (!login.state.user) {
      routes.showLoginAlert();
      return;
    }
    const rest = [query, added, cancelled] as const;
    if (index === 0) routes.startCreatingNewPlaceWithAddress(...rest);
    else if (index === 1)
      routes.startCreatingNewPlaceWithSpaceOrLocationSelection(centerCoordinate, ...rest);
    else if (index === 2)
      routes.startCreatingNewPlaceWithNaverPlaceSearch(centerCoordinate, ...rest);
    else routes.startCreatingNewPlaceWithGooglePlaceSearch(centerCoordinate, ...rest);
  });
}
