import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { dismissKeyboard } from '../platform/keyboard';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import type { Coordinate, PlaceRecord } from '../util/records';

const OPTIONS = [
  '주소 검색',
  '지도에서 위치 등록',
  '네이버에서 찾기 (국내)',
  '구글에서 찾기 (해외)',
];

/** Where somebody has looked for a place without finding it. */
interface Search {
  query: string;
  /** The middle of the search: the new place will be near. */
  centerCoordinate: Coordinate | null;
  /** For usage events. */
  eventParams: object;
  /** Takes the pages of the way to the new place off again. */
  leave: () => void;
  /** `way` is the number of the chosen option. */
  cancel: (way: number) => void;
}

function homeSearch(): Search {
  const { home, map, routes } = nodeIndex;
  const { centerCoordinate, zoomLevel } = map.state;
  return {
    query: home.state.searchQuery.trim(),
    centerCoordinate,
    eventParams: { map_coordinate: centerCoordinate, map_zoom_level: zoomLevel },
    leave: () => routes.rootBackAll(),
    cancel: () => routes.rootBackAll(),
  };
}

/**
 * Asks how the user wants to add a place that the list does not have, and leads there. `show` gets the
 * place: a new one, or one that was there after all.
 */
export function offerNewPlace(show: (place: PlaceRecord) => void, search = homeSearch()): void {
  const { actions, routes } = nodeIndex;
  const { query, centerCoordinate, eventParams, leave, cancel } = search;

  function added(place: PlaceRecord) {
    show(place);
    leave();
  }
  actions.log('action_sheet_displayed:create_new_place', { query, ...eventParams });
  showActionSheetWithOptions({ options: OPTIONS }, index => {
    dismissKeyboard();
    const option = OPTIONS[index];
    if (option === undefined || !centerCoordinate) return;
    actions.log('action_sheet_option_selected:create_new_place', {
      option,
      query,
      ...(index > 0 && eventParams),
    });
    if (!requireLogin()) return;
    const rest = [query, added, () => cancel(index)] as const;
    if (index === 0) routes.startCreatingNewPlaceWithAddress(...rest);
    else if (index === 1)
      routes.startCreatingNewPlaceWithSpaceOrLocationSelection(centerCoordinate, ...rest);
    else if (index === 2)
      routes.startCreatingNewPlaceWithNaverPlaceSearch(centerCoordinate, ...rest);
    else routes.startCreatingNewPlaceWithGooglePlaceSearch(centerCoordinate, ...rest);
  });
}
