/*
 * Sub-form for the address, floor and unit of a place, working on a copy of the given placement.
 * The address is edited on a pushed page that reports to `updateSpot`, the floor in a modal that
 * reports to `updateFloor`, and the unit directly in its row. Each merges its own fields into the
 * state, leaving the others alone. There is no submit button: `saveWithBack` hands the full state
 * to the caller.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { dismissKeyboard } from '../../platform/keyboard';
import { FieldRow } from '../../ui/form/FieldRow';
import { Form } from '../../ui/form/Form';
import { LinkRow } from '../../ui/form/LinkRow';
import { Section } from '../../ui/form/Section';
import { SelectModal } from '../../ui/popups/SelectModal';
import { floorText, formatAddressWithSpaceName } from '../../util/addressTexts';
import type { AddressRecord, Coordinate } from '../../util/records';
import { subForm } from '../subForm';
import { AddressAndSpaceOrLocationPage } from './AddressAndSpaceOrLocationPage';
import type { Placement, Spot } from './placement';

interface Props {
  countryNid: string;
  /** The current location of the place. */
  location: Coordinate;
  placement: Placement;
  /** Called with all values when the page closes. */
  update: (placement: Placement) => void;
}

const MAX_FLOOR = 100;
const MIN_FLOOR = -5;

/**
 * Floor 0 means that no floor is set. A custom floor text is cleared whichever floor is picked: 3
 * gives type 'number', number 3 and an empty `floorCustom`.
 */
const floorOf = (floorNo: number) =>
  ({ floorType: floorNo === 0 ? 'unknown' : 'number', floorNo, floorCustom: '' }) as const;

/**
 * Runs from the top down, with 100 - (-5) + 1 = 106 entries: index 0 is floor 100, index 100 is
 * floor 0 and index 105 is floor -5. A floor without a text of its own gets the label for 'not
 * set'.
 */
const floors = Array.from({ length: MAX_FLOOR - MIN_FLOOR + 1 }, (_, below) => {
  const value = MAX_FLOOR - below;
  return { value, label: floorText(floorOf(value)) || '미지정' };
});

/** The address of a place without a building, in the format of new addresses. */
function addressAt(countryNid: string, location: Coordinate, text: string): AddressRecord {
  const { longitude, latitude } = location;
  // Longitude comes first in this point format, the reverse of the usual spoken order. Swapping
  // the two would move the place.
  const point = `POINT (${longitude} ${latitude})`;
  const data = JSON.stringify({ country_nid: countryNid, location: point, text });
  return { type: 'location', countryNid, data, text, location };
}

function makeEditAddressPage({ countryNid, location, placement, update }: Props) {
  const { actions, modal, routes } = nodeIndex;
  return createNode({
    ...subForm,
    state: placement,
    // Only reports the values; it does not close the page itself.
    saveWithBack() {
      update(this.state);
    },

    showAddressPage() {
      const { address, addressText, space, spaceName } = this.state;
      // A place with a building needs no made-up address. Without one, the address is built from
      // the place's location and the shown text, and used only if the state has no address record.
      // The next page thus gets a building or an address, which it needs to centre its map.
      const currentAddress = space ? null : addressAt(countryNid, location, addressText);
      const spot = { address: address ?? currentAddress, addressText, space, spaceName };
      // `updateSpot` is passed as a bare function, so it depends on `createNode` binding methods
      // to the node.
      const props = { countryNid, spot, update: this.updateSpot };
      routes.rootRoute(AddressAndSpaceOrLocationPage, 'PushFromRight', props);
    },
    // The text is renamed only for the event. The spot holds no floor or unit, so those survive a
    // change of address.
    updateSpot(spot: Spot) {
      const { addressText: address_text, ...rest } = spot;
      actions.log('edit_place_info_page:address_updated', { ...rest, address_text });
      this.setState(spot);
    },

    showSelectFloor() {
      dismissKeyboard();
      modal.openModalWithComponent(SelectModal<number>, {
        title: '층',
        selected: this.state.floorNo,
        options: floors,
        select: this.updateFloor,
      });
    },
    // Stores type, number and custom text in one step, so they cannot disagree.
    updateFloor(floorNo: number) {
      const floor = floorOf(floorNo);
      const eventParams = { floor_type: floor.floorType, floor_no: floorNo };
      actions.log('edit_place_info_page:floor_updated', eventParams);
      this.setState(floor);
    },
  });
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeEditAddressPage>;
}

function EditAddressView({ page, countryNid }: ViewProps) {
  const { actions } = nodeIndex;
  const state = useNode(page);
  const { addressText, space, spaceName, number, floorType, floorNo } = state;
  // An empty text means no floor is set; the row then shows the fallback label and is marked as
  // empty.
  const floor = floorText(state);
  return (
    <Form title="주소" onPressBack={page.done}>
      <Section>
        <LinkRow
          label="주소"
          isMandatory
          text={
            space ? formatAddressWithSpaceName(countryNid, addressText, spaceName) : addressText
          }
          isWhole
          onPress={() => actions.do(page.showAddressPage, 'edit_place_info_page:address_pressed')}
        />
        <LinkRow
          label="층"
          text={floor || '미지정'}
          isEmpty={floor === ''}
          isSummary
          sign="navigation/more_down"
          onPress={() =>
            actions.do(page.showSelectFloor, 'edit_place_info_page:floor_pressed', {
              floor_type: floorType,
              floor_no: floorNo,
            })
          }
        />
        <FieldRow
          label="호수"
          value={number}
          onChangeText={text => page.setState({ number: text })}
          placeholder="호수 또는 상세위치를 입력하세요."
        />
      </Section>
    </Form>
  );
}

/** Edits the address, floor and unit of a place. Usage events use the name `EditPlaceNamesPage`. */
export const EditAddressPage = definePage(
  'EditPlaceNamesPage',
  makeEditAddressPage,
  EditAddressView,
);
