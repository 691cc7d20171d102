/*
 * Step before adding a place: shows what is already registered in the chosen building, so that an
 * existing place can be picked instead. The list is loaded when the page mounts. Picking an entry
 * passes it to `callback`, while the next button opens the form for a new place with the same
 * callbacks, the search text and any drafts.
 */
import { View } from 'react-native';
import { CompactRow } from '../../compose/CompactRow';
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { makePagedList } from '../../core/pagedList';
import { KeyboardScrollView } from '../../search/KeyboardScrollView';
import { PagedList } from '../../ui/lists/PagedList';
import { NavigationHeader } from '../../ui/navigation/NavigationHeader';
import { table } from '../../ui/styles/table';
import { Text } from '../../ui/Text';
import type { AddressRecord, FoundSpaceRecord, PlaceRecord } from '../../util/records';
import type { PlaceDrafts } from '../info/AddNewPlacePage';
import { loadPlacesInSpace } from './addressQueries';

interface Props {
  /** Null if the building was selected on the map. */
  address: AddressRecord | null;
  /**
   * Its type decides whether there is a list to load, and its country is used for the new place.
   */
  space: FoundSpaceRecord;
  /** The search text that led here. */
  placeName: string;
  /** Called with an existing place or the new one. */
  callback: (place: PlaceRecord) => void;
  /**
   * Only handed on to the form for the new place; the back button of this page does not call it.
   */
  cancelCallback: () => void;
  drafts?: PlaceDrafts | undefined;
}

function makeListPlacesInSpacePage(props: Props) {
  const { address, space, placeName, callback, cancelCallback, drafts } = props;
  const { actions, routes } = nodeIndex;
  return createNode({
    state: {},
    places: makePagedList({
      // Identifies entries by `eid`, which the view also uses as the key of each row.
      id: ({ eid }: PlaceRecord) => eid,
      // The server can only list places in buildings of its own.
      load: async () => (space.type === 'space' ? loadPlacesInSpace(space.id) : []),
      // One load returns the whole list, so there is no next page to ask for.
      isComplete: () => true,
    }),
    componentDidMount() {
      actions.log('page_loaded', { space_id: space.id });
      // Not awaited: the view follows the list node, which holds the result.
      void this.places.fetch();
    },
    // Available whether or not the list has loaded or has entries, since the check is only advice
    // to the user.
    next() {
      // Taken from the building, because the address is null after a selection on the map.
      const { countryNid } = space;
      routes.showAddNewPlace(
        countryNid,
        address,
        space,
        placeName,
        callback,
        cancelCallback,
        drafts,
      );
    },
  });
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeListPlacesInSpacePage>;
}

/**
 * Takes `callback` from the props. Pressing a row only calls it, and closing this page is left to
 * the caller.
 */
function ListPlacesInSpaceView({ page, callback }: ViewProps) {
  const { actions, routes } = nodeIndex;
  // Used twice: as the heading above the rows and as the content shown when the list is empty, for
  // example for a building that is not of type 'space'.
  const title = <Text style={table.sectionTitleText}>이 빌딩에 이미 등록된 장소</Text>;
  return (
    <View style={table.pageBackground}>
      <NavigationHeader
        title="장소 중복 확인"
        onPressBack={() => actions.do(routes.rootBack, 'button_pressed:back')}
        submitText="다음"
        submitButtonEnabled
        onPressSubmitText={page.next}
      />
      <PagedList node={page.places} empty={title}>
        {({ data }) => (
          <KeyboardScrollView>
            {title}
            {data.map(place => (
              <CompactRow
                key={place.eid}
                icon="attribute/place_stroke"
                name={`${place.name} ${place.branch}`.trim()}
                status={place.status}
                detail={place.addressWithSpaceText}
                onPress={() => callback(place)}
              />
            ))}
          </KeyboardScrollView>
        )}
      </PagedList>
    </View>
  );
}

/** Lists the places in a building, in case the new one already exists. */
export const ListPlacesInSpacePage = definePage(
  'ListPlacesInSpacePage',
  makeListPlacesInSpacePage,
  ListPlacesInSpaceView,
);
