/*
 * Lets the user register a new item and hands the created one to `callback`. The node holds the
 * fields and the sending flag; the view renders them and writes edits back with `setState`. A
 * submit checks the URL and then creates the item through `createOnce`, which also gets a lookup
 * for an item that already matches.
 */
import { findItems } from '../compose/chooseQueries';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { CreatedItem } from '../core/itemsNode';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { isOnTop } from '../shell/routes/isOnTop';
import { makeCreateOnce, sendForm } from '../shell/sendForm';
import { Form } from '../ui/form/Form';
import { checkUrl, makeItemChoices, toItemForm } from './itemFields';
import type { ItemFields } from './itemFields';
import { ItemFieldsView } from './ItemFieldsView';

interface Props {
  /** The search text that led here. */
  itemName: string;
  /** Called with the new item. Closes the page. */
  callback: (item: CreatedItem) => void;
  /** Closes the page. */
  cancelCallback: () => void;
}

export function makeAddNewItemPage({ itemName, callback, cancelCallback }: Props) {
  const { actions, items } = nodeIndex;
  // The name starts as the trimmed search text, and icon and type start with a usable pair, so a
  // non-blank search text is enough to enable the submit button.
  const state: ItemFields & { isSending: boolean } = {
    isSending: false,
    name: itemName.trim(),
    altName: '',
    icon: 'confectionery',
    type: '과자',
    maker: null,
    url: '',
  };
  const page = createNode({
    state,
    componentDidMount() {
      actions.log('page_loaded');
    },
    cancel() {
      actions.do(cancelCallback, 'button_pressed:back');
    },
    async submit() {
      actions.log('button_pressed:done');
      // A rejected URL ends the submit before anything is sent, and the page stays open with its
      // fields.
      if (!checkUrl(this.state.url)) return;
      await sendForm(
        this,
        () => createOnce(toItemForm(this.state), items.createItem),
        item => {
          // The user may have left the page. Then the item is not used.
          if (isOnTop(this)) callback(item);
        },
      );
    },
  });
  // Needs the finished node, so it is made after it. `submit` refers to it all the same, which
  // works because `submit` runs only after this function has returned.
  const createOnce = makeCreateOnce<CreatedItem>(page, async () => {
    const { name, type, maker } = page.state;
    // The search only supplies candidates; name, type and maker's name must all be equal. Two
    // items without a maker match as well, as both sides are then undefined.
    const found = await findItems(name, 'newest');
    return found.find(
      item => item.name === name && item.type === type && item.maker?.name === maker?.name,
    );
  });
  // Adds the choice methods to the node itself and returns the same object, so `page` above and
  // the view's `page` are one node.
  return Object.assign(page, makeItemChoices(page));
}

function AddNewItemView({
  page,
  itemName,
}: Props & { page: ReturnType<typeof makeAddNewItemPage> }) {
  // Splits off the sending flag, so that `fields` holds only the item's fields.
  const { isSending, ...fields } = useNode(page);
  return (
    <Form
      title="상품 등록"
      onPressCancel={page.cancel}
      submitButtonEnabled={fields.name.trim() !== ''}
      onPressSubmit={() => void page.submit()}
      isSending={isSending}
    >
      <ItemFieldsView
        fields={fields}
        update={page.setState}
        typeLabel="종류"
        chooseType={page.showSelectItemTypePage}
        chooseMaker={page.showSelectMakerPage}
        autoFocus={itemName.trim() === ''}
      />
    </Form>
  );
}

export const AddNewItemPage = definePage('AddNewItemPage', makeAddNewItemPage, AddNewItemView);
