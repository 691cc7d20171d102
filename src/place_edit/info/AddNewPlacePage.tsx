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
 * The values entered for new places, by place. They are restored if the user goes back, for example to choose
 * another building, and returns to the form. Each search for a new place starts with an empty record.
 */
export type PlaceDrafts = Record<string, PlaceFields>;

interface Props {
  countryNid: string;
  /** Null if the building was selected on the map. */
  address: AddressRecord | null;
  /** Null if the place is not in a building. */
  space: SpaceRecord | null;
  /** The search text, or the name in another directory. */
  placeName: string;
  placeNameTranslationData?: Translations;
  placePhoneNumber?: string;
  /** Google's id, if the place was found there. */
  googleId?: string;
  /** Called with the new place. Closes all pages that led here. */
  callback: (place: PlaceRecord) => void;
  /** Closes those pages. */
  cancelCallback: () => void;
  drafts?: PlaceDrafts | undefined;
}

/** The maximum distance between an address and its building, in metres. */
const MAX_DISTANCE = 100;

export function makeAddNewPlacePage(props: Props) {
  const {
    countryNid,
    address,
    space,
    placeName,
    googleId,
    callback,
    cancelCallback,
    drafts = {},
  } = props;
  const { actions, places } = nodeIndex;
  /** The branches of a chain have the same name, but different Google ids. */
  const draftKey = [countryNid, googleId, placeName].join(' ');
  const type = countryDefaultPlaceTypeMappings[countryNid] ?? '';
  const state: PlaceFields & { isSending: boolean } = {
    ...noFields,
    name: placeName.trim(),
    nameTranslationData: props.placeNameTranslationData ?? {},
    icon: (countryDefaultPlaceIconMappings[countryNid] ?? 'unknown') as PlaceIcon,
    type,
    subtype: type,
    phoneNumber: props.placePhoneNumber ?? '',
    ...drafts[draftKey],
    isSending: false,
    address,
    addressText: address?.text ?? space?.addressText ?? '',
    space,
    spaceName: space?.name ?? '',
  };
  const page = createNode({
    state,
    saveWithBack() {
      drafts[draftKey] = this.state;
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
          createOnce(toPlaceForm(this.state, countryNid), form =>
            places.createPlace(form, googleId),
          ),
        place => {
          // The user may have left the page. Then the place is not used.
          if (isOnTop(this)) callback(place);
        },
      );
    },
  });
  const createOnce = makeCreateOnce(page, async () => {
    const { name, branch, ...spot } = page.state;
    const { location: here } = (spot.address ?? spot.space)!;
    const { places: found } = await findPlaces(here, name);
    return found.find(
      place =>
        place.name === name &&
        place.branch === branch &&
        wgs84Distance(place.location, here) < MAX_DISTANCE,
    );
  });
  const location = () => (address ?? space)!.location;
  const choices = makePlaceChoices(page, { countryNid, location, missingText: '입력안됨' });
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

export const AddNewPlacePage = definePage('AddNewPlacePage', makeAddNewPlacePage, AddNewPlaceView);
