/*
 * Defines the values that a place form holds and the steps they go through, from empty defaults to
 * the form sent to the server. The functions from `makePlaceChoices` open pages for the name, type
 * and address, and what is chosen there is written back into the state of the form. Before
 * sending, `checkPlace` refuses invalid input with an alert, and `toPlaceForm` adds the values
 * derived from the country, address and building.
 */
import type { NodeBase } from '../../core/createNode';
import { nodeIndex } from '../../core/nodeIndex';
import type { PlaceForm } from '../../core/placesNode';
import { showMessageAlert } from '../../ui/popups/messageAlert';
import type { PlaceIcon } from '../../util/apiTypes';
import { countryNidCallingCodeMappings } from '../../util/countryMappings';
import type { Coordinate } from '../../util/records';
import { EditAddressPage } from '../address/EditAddressPage';
import type { Placement } from '../address/placement';
import { EditPlaceNamePage } from './EditPlaceNamePage';
import { EditPlaceNameWithTranslationPage } from './EditPlaceNameWithTranslationPage';
import { isAbroad, languagesIn } from './languages';
import type { PlaceNames } from './nameTexts';
import { SelectPlaceTypePage } from './SelectPlaceTypePage';

/** The editable fields of a place. */
export interface PlaceFields extends PlaceNames, Placement {
  icon: PlaceIcon;
  type: string;
  /** The detailed type, entered as text. */
  subtype: string;
  /** Without hyphens. */
  phoneNumber: string;
  snsUrl: string;
}

/**
 * Type and subtype start out equal, so the first type chosen also fills in the subtype. An empty
 * `snsUrl` passes `checkPlace`, but an empty subtype does not. The two translation objects are
 * shared by every form that starts from these defaults, so replace them instead of changing them
 * in place.
 */
export const noFields: PlaceFields = {
  name: '',
  branch: '',
  altName: '',
  nameTranslationData: {},
  branchTranslationData: {},
  icon: 'unknown',
  type: '',
  subtype: '',
  address: null,
  addressText: '',
  space: null,
  spaceName: '',
  floorType: 'unknown',
  floorNo: 0,
  floorCustom: '',
  number: '',
  phoneNumber: '',
  snsUrl: '',
};

interface PlaceFormOptions {
  countryNid: string;
  /** Undefined for a new place. */
  placeEid?: string;
  /** The original location of the place. */
  location: () => Coordinate;
  /** Shown for missing translations. */
  missingText: string;
}

type Form = NodeBase<PlaceFields> & { readonly state: PlaceFields };

/** The pages that edit the name, type and address, for forms with these fields. */
export function makePlaceChoices(form: Form, options: PlaceFormOptions) {
  const { countryNid, placeEid, location, missingText } = options;
  const { actions, routes } = nodeIndex;
  const eventParams = { place_eid: placeEid };
  // Changes are logged for existing places only. The "pressed" events below are also logged for
  // new places, with an undefined `place_eid`.
  const logChange = (event: string, change: object) => {
    if (placeEid) actions.log(`edit_place_info_page:${event}`, { ...change, ...eventParams });
  };

  // The subtype follows the type until the two differ. With both at "한식", choosing "일식" sets both
  // to "일식"; with the subtype at "우동", only the type changes. The previous type must therefore be
  // read before `setState`.
  function updateType(icon: string, typed: string) {
    logChange('icon_and_type_updated', { icon, type: typed });
    const { type: previousType, subtype } = form.state;
    const type = typed.trim();
    form.setState({
      icon: icon as PlaceIcon,
      type,
      subtype: subtype === previousType ? type : subtype, // it has not been edited separately
    });
  }
  function updatePlacement(placement: Placement) {
    const { address, addressText, space, spaceName, floorType, floorNo } = placement;
    logChange('address_updated', { address, address_text: addressText, space, spaceName });
    logChange('floor_updated', { floor_type: floorType, floor_no: floorNo });
    form.setState(placement);
  }

  return {
    showNamePage(): void {
      actions.log('edit_place_info_page:name_pressed', eventParams);
      const languages = languagesIn(countryNid);
      const props = { names: form.state, update: form.setState };
      if (isAbroad(languages)) {
        const abroad = { ...props, languages, missingText, placeEid };
        routes.rootRoute(EditPlaceNameWithTranslationPage, 'PushFromRight', abroad);
      } else routes.rootRoute(EditPlaceNamePage, 'PushFromRight', props);
    },
    showTypePage(): void {
      routes.rootRoute(SelectPlaceTypePage, 'PushFromRight', { choose: updateType });
    },
    showAddressPage(): void {
      actions.log('edit_place_info_page:address_pressed', eventParams);
      const { address, addressText, space, spaceName } = form.state;
      const { floorType, floorNo, floorCustom, number } = form.state;
      const spot = { address, addressText, space, spaceName };
      // Picks only the keys of a placement. Had the whole state been passed and come back through
      // `updatePlacement`, it would also write unrelated fields.
      const placement = { ...spot, floorType, floorNo, floorCustom, number };
      // The location is read when the page opens, not when these functions are made.
      const props = { countryNid, location: location(), placement, update: updatePlacement };
      routes.rootRoute(EditAddressPage, 'PushFromRight', props);
    },
  };
}

/** Validates the fields before sending. Shows an alert if one is invalid. */
export function checkPlace({ subtype, snsUrl }: Pick<PlaceFields, 'subtype' | 'snsUrl'>): boolean {
  // Spaces alone count as empty. Returning here means that at most one alert is shown, even if the
  // URL is invalid too.
  if (subtype.trim() === '') {
    showMessageAlert('상세업종을 입력하세요');
    return false;
  }
  const isValid = snsUrl === '' || /^https?:\/\/.+/.test(snsUrl);
  if (!isValid) showMessageAlert('SNS/홈페이지 주소 형식이 올바르지 않습니다');
  return isValid;
}

/** Converts the fields to what the server expects. */
export function toPlaceForm(fields: PlaceFields, countryNid: string): PlaceForm {
  // Both may be null. Without an address, or with empty data, "{}" is sent; without a building,
  // the type is "location" and the id 0. A building with id 12 is sent with its own type and 12.
  const { address, space } = fields;
  return {
    ...fields,
    countryCallingCode: countryNidCallingCodeMappings[countryNid] ?? '',
    addressDataJson: address?.data || '{}',
    spaceType: space?.type ?? 'location',
    spaceId: space?.id ?? 0,
  };
}
