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

/** A search that did not find the place. */
interface FailedSearch {
  query: string;
  /** The centre of the search: the new place is expected to be nearby. */
  centerCoordinate: Coordinate | null;
  /** Added to the usage events. */
  eventParams: object;
  /** Closes the pages that were opened to add the place. */
  leave: () => void;
  /** Called when the user cancels. `option` is the index of the selected option. */
  cancel: (option: number) => void;
}

function homeSearch(): FailedSearch {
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
 * Asks how to add a missing place, and opens the page for it. `show` receives the new place, or an existing
 * one that was found on the way.
 */
export function offerNewPlace(show: (place: PlaceRecord) => void, search = homeSearch()): void {
  const { actions, routes } = nodeIndex;
  const { query, centerCoordinate, eventParams, leave, cancel } = search;

  function handleAdded(place: PlaceRecord) {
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
    const commonArguments = [query, handleAdded, () => cancel(index)] as const;
    if (index === 0) routes.startCreatingNewPlaceWithAddress(...commonArguments);
    else if (index === 1)
      routes.startCreatingNewPlaceWithSpaceOrLocationSelection(
        centerCoordinate,
        ...commonArguments,
      );
    else if (index === 2)
      routes.startCreatingNewPlaceWithNaverPlaceSearch(centerCoordinate, ...commonArguments);
    else routes.startCreatingNewPlaceWithGooglePlaceSearch(centerCoordinate, ...commonArguments);
  });
}
