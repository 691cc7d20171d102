/*
 * Edits the data of an existing item. Once the opening animation is over, the node loads the
 * current fields; the view shows them and writes edits back with `setState`. A submit checks the
 * URL, saves the fields, leaves the form and refreshes the item page. Type and maker are chosen
 * through `choices`, which is built on the node and which the node's methods reach through their
 * closure.
 */
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { dismissKeyboard } from '../platform/keyboard';
import { loadForm, loading } from '../shell/loadForm';
import type { Loading } from '../shell/loadForm';
import { leaveForm, sendForm } from '../shell/sendForm';
import { Form } from '../ui/form/Form';
import { Navigator } from '../ui/navigation/Navigator';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import { table } from '../ui/styles/table';
import { Text } from '../ui/Text';
import { checkUrl, makeItemChoices, toItemForm } from './itemFields';
import type { ItemFields } from './itemFields';
import { ItemFieldsView } from './ItemFieldsView';
import { loadItemFields } from './itemFormQueries';

interface Props {
  itemEid: string;
  /** Called after the changes were saved. */
  refreshItemPage: () => void;
}

/**
 * One flat object for the fields, the loading state and the sending flag; the view takes them
 * apart again.
 */
type State = ItemFields & Loading & { isSending: boolean };

function makeEditItemInfoPage({ itemEid, refreshItemPage }: Props) {
  const { actions, items, routes } = nodeIndex;
  // Goes along with each event of this page, so that the events can be assigned to the item.
  const eventParams = { item_eid: itemEid };
  // The blank fields only fill the state until `load` has fetched the item's own values.
  const state: State = {
    ...loading,
    isSending: false,
    name: '',
    altName: '',
    icon: 'other',
    type: '',
    maker: null,
    url: '',
  };
  const page = createNode({
    state,
    componentDidMount() {
      actions.log('page_loaded', eventParams);
      // Waiting keeps the loading work out of the page's opening animation. `this.load` is passed
      // without its object, so it relies on the node's methods being bound, as `retry` in the view
      // does.
      Navigator.runAfterAnimations(this.load);
    },
    // Serves both the first load and the form's retry, so a retry repeats the whole request.
    load() {
      void loadForm(this, () => loadItemFields(itemEid));
    },

    cancel() {
      actions.do(routes.rootBack, 'button_pressed:cancel', eventParams);
    },
    // The analytics events of this form are named after the one for places.
    chooseType() {
      const event = 'edit_place_info_page:icon_and_type_pressed';
      actions.do(choices.showSelectItemTypePage, event, eventParams);
    },
    chooseMaker() {
      actions.do(this.showMakerChangeActions, 'edit_place_info_page:maker_pressed', eventParams);
    },
    /** Opens the search for a maker. If one is selected, it can also be removed. */
    showMakerChangeActions() {
      dismissKeyboard();
      if (!this.state.maker) {
        choices.showSelectMakerPage();
        return;
      }
      // The index follows the order of `options`: 0 opens the search and 1 sets the maker to null.
      // Any other index leaves the maker as it is.
      showActionSheetWithOptions({ options: ['메이커 변경', '미지정'] }, index => {
        if (index === 0) choices.showSelectMakerPage();
        if (index === 1) choices.updateMaker(null);
      });
    },

    async submit() {
      actions.log('button_pressed:done', eventParams);
      if (!checkUrl(this.state.url)) return;
      await sendForm(
        this,
        () => items.updateItemInfo(itemEid, toItemForm(this.state)),
        () => {
          // The form is left first; only then is the item page refreshed.
          leaveForm(this);
          refreshItemPage();
        },
      );
    },
  });
  // Made last because it needs the node. The methods above may use `choices` only once this line
  // has run, so none of them may be called while the node is being built. It is not merged into
  // the node: the view calls `chooseType` and `chooseMaker`, which add the event.
  const choices = makeItemChoices(page);
  return page;
}

function EditItemInfoView({ page }: { page: ReturnType<typeof makeEditItemInfoPage> }) {
  // Takes the loading state and the sending flag out, so that `fields` holds only what
  // `ItemFieldsView` edits.
  const { loadingStatus, errorMessage, isSending, ...fields } = useNode(page);
  return (
    <Form
      title="상품정보 수정"
      onPressCancel={page.cancel}
      submitButtonEnabled
      onPressSubmit={() => void page.submit()}
      loadingStatus={loadingStatus}
      errorMessage={errorMessage}
      retry={page.load}
      isSending={isSending}
    >
      <ItemFieldsView
        fields={fields}
        update={page.setState}
        typeLabel="타입"
        chooseType={page.chooseType}
        chooseMaker={page.chooseMaker}
      />
      <Text style={table.sectionAdditionalText}>
        * 상품명, 메이커, URL의 변경은 확인 과정을 거친 후에 적용됩니다.
      </Text>
    </Form>
  );
}

export const EditItemInfoPage = definePage(
  'EditItemInfoPage',
  makeEditItemInfoPage,
  EditItemInfoView,
);
