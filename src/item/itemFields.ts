import type { NodeBase } from '../core/createNode';
import type { ItemForm } from '../core/itemsNode';
import { nodeIndex } from '../core/nodeIndex';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { ItemIcon } from '../util/apiTypes';
import type { MakerRecord } from './itemFormQueries';
import { SelectItemTypePage } from './SelectItemTypePage';
import { SelectMakerPage } from './SelectMakerPage';

/** The editable fields of an item. */
export interface ItemFields {
  name: string;
  altName: string;
  icon: ItemIcon;
  type: string;
  maker: MakerRecord | null;
  url: string;
}

/** The pages that choose the type and maker, for forms with these fields. */
export function makeItemChoices(page: NodeBase<ItemFields>) {
  function updateItemType(icon: string, type: string) {
    page.setState({ icon: icon as ItemIcon, type: type.trim() });
  }
  function updateMaker(maker: MakerRecord | null) {
    page.setState({ maker });
  }
  return {
    updateMaker,
    showSelectItemTypePage(): void {
      const props = { choose: updateItemType };
      nodeIndex.routes.rootRoute(SelectItemTypePage, 'PushFromRight', props);
    },
    showSelectMakerPage(): void {
      nodeIndex.routes.rootRoute(SelectMakerPage, 'PushFromRight', { updateMaker });
    },
  };
}

/** Checks the optional URL. Shows an alert if it is invalid. */
export function checkUrl(url: string): boolean {
  const isValid = url.trim() === '' || /^https?:\/\//.test(url);
  if (!isValid) showMessageAlert('URL 형식이 올바르지 않습니다.');
  return isValid;
}

/** Converts the fields to what the server expects. */
export const toItemForm = (fields: ItemFields): ItemForm => ({
  ...fields,
  makerEid: fields.maker?.eid ?? '',
});
