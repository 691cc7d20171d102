/*
 * Shows a form for changing the details of an existing place. The node loads the fields after the
 * page animation, and the view reads them from its state and writes edits back through `setState`.
 * Choosers for name, type and address are added to the same node and work on the same state.
 * Submitting validates the fields, sends them, and after a save leaves the form before refreshing
 * the place page.
 */
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { loadForm, loading } from '../../shell/loadForm';
import type { Loading } from '../../shell/loadForm';
import { leaveForm, sendForm } from '../../shell/sendForm';
import { Form } from '../../ui/form/Form';
import { Navigator } from '../../ui/navigation/Navigator';
import { table } from '../../ui/styles/table';
import { Text } from '../../ui/Text';
import { placeIconNameMappings } from '../../util/placeTypeMappings';
import type { Coordinate } from '../../util/records';
import { isAbroad, languagesIn } from './languages';
import { checkPlace, makePlaceChoices, noFields, toPlaceForm } from './placeFields';
import type { PlaceFields } from './placeFields';
import { PlaceFieldsView } from './PlaceFieldsView';
import { loadPlaceFields } from './placeInfoQueries';

interface Props {
  countryNid: string;
  placeEid: string;
  /** Called after the changes were saved. */
  refreshPlacePage: () => void;
}

/**
 * Entered values, loading status and sending status share one flat state, so the view has to
 * separate them again.
 */
type State = PlaceFields & Loading & { location: Coordinate; isSending: boolean };

export function makeEditPlaceInfoPage({ countryNid, placeEid, refreshPlacePage }: Props) {
  const { actions, places, routes } = nodeIndex;
  const eventParams = { place_eid: placeEid };
  // Placeholder values for the time before loading. The location of 0, 0 is no real position of
  // the place.
  const state: State = {
    ...noFields,
    ...loading,
    location: { latitude: 0, longitude: 0 },
    isSending: false,
  };
  const page = createNode({
    state,
    componentDidMount() {
      actions.log('page_loaded', {
        place_country_language_is_different_from_user: isAbroad(languagesIn(countryNid)),
        ...eventParams,
      });
      Navigator.runAfterAnimations(this.load);
    },
    // Also serves as the form's retry action, so it must be possible to run it more than once.
    load() {
      void loadForm(this, () => loadPlaceFields(placeEid, languagesIn(countryNid)));
    },

    cancel() {
      actions.do(routes.rootBack, 'button_pressed:cancel', eventParams);
    },
    async submit() {
      actions.log('button_pressed:done', eventParams);
      // `checkPlace` decides whether the fields can be sent. If it returns false, no request is
      // made and the form stays open.
      if (!checkPlace(this.state)) return;
      await sendForm(
        this,
        () => places.updatePlaceInfo(placeEid, toPlaceForm(this.state, countryNid)),
        () => {
          leaveForm(this);
          refreshPlacePage();
        },
      );
    },
  });
  // A function rather than a value, because the state still holds the placeholder location when
  // the choosers are made. Reading it on demand gives them the current one.
  const location = () => page.state.location;
  const choices = makePlaceChoices(page, { countryNid, placeEid, location, missingText: '' });
  return Object.assign(page, choices);
}

interface ViewProps extends Props {
  page: ReturnType<typeof makeEditPlaceInfoPage>;
}

function EditPlaceInfoView({ page, countryNid, placeEid }: ViewProps) {
  // Takes out the loading and sending status, so that `PlaceFieldsView` receives only what remains
  // of the state.
  const { loadingStatus, errorMessage, isSending, ...fields } = useNode(page);
  const { icon, type, name } = fields;
  // Wraps the chooser to log the press with the place's id before the type page is shown.
  const chooseType = () =>
    nodeIndex.actions.do(page.showTypePage, 'edit_place_info_page:icon_and_type_pressed', {
      place_eid: placeEid,
    });
  // Submitting is disabled while the name is empty or consists of spaces.
  return (
    <Form
      title="장소정보 수정"
      onPressCancel={page.cancel}
      submitButtonEnabled={name.trim() !== ''}
      onPressSubmit={() => void page.submit()}
      loadingStatus={loadingStatus}
      errorMessage={errorMessage}
      retry={page.load}
      isSending={isSending}
    >
      <PlaceFieldsView
        countryNid={countryNid}
        fields={fields}
        update={page.setState}
        // Unknown icons have no label.
        typeText={[placeIconNameMappings[icon], type].filter(Boolean).join(' - ')}
        chooseName={page.showNamePage}
        chooseType={chooseType}
        chooseAddress={page.showAddressPage}
      />
      <Text style={table.sectionAdditionalText}>
        * 장소명, 업종, 주소의 변경은 확인 과정을 거친 후에 적용됩니다.
      </Text>
    </Form>
  );
}

export const EditPlaceInfoPage = definePage(
  'EditPlaceInfoPage',
  makeEditPlaceInfoPage,
  EditPlaceInfoView,
);
