import { findPlaces } from '../../compose/chooseQueries';
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import type { Translations } from '../../core/placesNode';
import { useNode } from '../../core/useNode';
import { isOnTop } from '../../shell/routes/isOnTop';
import { makeCreateOnce, sendForm } from '../../shell/sendForm';
import { Form } from '../../ui/form/Form';
import type { PlaceIcon } from '../../util/apiTypes';
import {
  countryDefaultPlaceIconMappings,
  countryDefaultPlaceTypeMappings,
} from '../../util/countryMappings';
import { wgs84Distance } from '../../util/mapMath';
import type { AddressRecord, PlaceRecord, SpaceRecord } from '../../util/records';
import { checkPlace, makePlaceChoices, noFields, toPlaceForm } from './placeFields';
import type { PlaceFields } from './placeFields';
import { PlaceFieldsView } from './PlaceFieldsView';

/**
 * What somebody had told about new places before they went back, mostly to choose the right building: the form
 * of the same place finds it when they come on again. Each way to a new place begins with none.
 */
export type ToldPlaces = Record<string, PlaceFields>;

interface Props {
  countryNid: string;
  /** Null when a building was pointed at. */
  address: AddressRecord | null;
  /** Null for a place that is in none. */
  space: SpaceRecord | null;
  /** What was looked for in vain, or what another directory calls the place. */
  placeName: string;
  placeNameTranslationData?: Translations;
  placePhoneNumber?: string;
  /** Google's own, when the place was found there. */
  googleId?: string;
  /** Takes the new place, and the pages that led to it away. */
  callback: (place: PlaceRecord) => void;
  /** Takes those pages away. */
  cancelCallback: () => void;
  told?: ToldPlaces | undefined;
}

/** An address and its building lie no further apart (metres). */
const SAME_DOOR = 100;

export function makeAddNewPlacePage(props: Props) {
  const {
    countryNid,
    address,
    space,
    placeName,
    googleId,
    callback,
    cancelCallback,
    told = {},
  } = props;
  const { actions, places } = nodeIndex;
  /** The branches of a chain share their name, but not what Google knows of them. */
  const identity = [countryNid, googleId, placeName].join(' ');
  const type = countryDefaultPlaceTypeMappings[countryNid] ?? '';
  const state: PlaceFields & { isSending: boolean } = {
    ...noFields,
    name: placeName.trim(),
    nameTranslationData: props.placeNameTranslationData ?? {},
    icon: (countryDefaultPlaceIconMappings[countryNid] ?? 'unknown') as PlaceIcon,
    type,
    subtype: type,
    phoneNumber: props.placePhoneNumber ?? '',
    ...told[identity],
    isSending: false,
    address,
    addressText: address?.text ?? space?.addressText ?? '',
    space,
    spaceName: space?.name ?? '',
  };
  const page = createNode({
    state,
    saveWithBack() {
      told[identity] = this.state;
    },
    componentDidMount() {
      actions.log('page_loaded');
    },
    cancel() {
      actions.do(cancelCallback, 'button_pressed:back');
    },
    async submit() {
      actions.log('button_pressed:done');
      if (!checkPlace(this.state)) return;
      await sendForm(
        this,
        () =>
          createOnce(this.state.name, () =>
            places.createPlace(toPlaceForm(this.state, countryNid), googleId),
          ),
        place => {
          // Whoever has left meanwhile has done without it.
          if (isOnTop(this)) callback(place);
        },
      );
    },
  });
  const createOnce = makeCreateOnce(async () => {
    const { name, branch, ...spot } = page.state;
    const { location: here } = (spot.address ?? spot.space)!;
    const { places: found } = await findPlaces(here, name);
    return found.find(
      place =>
        place.name === name &&
        place.branch === branch &&
        wgs84Distance(place.location, here) < SAME_DOOR,
    );
  });
  const location = () => (address ?? space)!.location;
  const choices = makePlaceChoices(page, { countryNid, location, unnamed: '입력안됨' });
  return Object.assign(page, choices);
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeAddNewPlacePage>;
}

function AddNewPlaceView({ page, countryNid }: ViewProps) {
  const { isSending, ...fields } = useNode(page);
  return (
    <Form
      title="장소 등록"
      onPressCancel={page.cancel}
      submitButtonEnabled={fields.name.trim() !== ''}
      onPressSubmit={() => void page.submit()}
      isSending={isSending}
    >
      <PlaceFieldsView
        countryNid={countryNid}
        fields={fields}
        update={page.setState}
        isNew
        typeText={fields.type}
        chooseName={page.showNamePage}
        chooseType={page.showTypePage}
        chooseAddress={page.showAddressPage}
      />
    </Form>
  );
}

/** Adds a place that nobody has found. */
export const AddNewPlacePage = definePage('AddNewPlacePage', makeAddNewPlacePage, AddNewPlaceView);
