import type { NodeBase } from '../core/createNode';
import type { ItemForm } from '../core/itemsNode';
import { nodeIndex } from '../core/nodeIndex';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { ItemIcon } from '../util/apiTypes';
import type { MakerRecord } from './itemFormQueries';
import { SelectItemTypePage } from './SelectItemTypePage';
import { SelectMakerPage } from './SelectMakerPage';

/** What people tell about an item. */
export interface ItemFields {
  name: string;
  altName: string;
  icon: ItemIcon;
  type: string;
  maker: MakerRecord | null;
  url: string;
}

/** Choosing what is not typed, for a page with these fields. */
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

/** An item needs no link, but one that leads nowhere is refused, and its writer told. */
export function checkUrl(url: string): boolean {
  const isSound = url.trim() === '' || /^https?:\/\//.test(url);
  if (!isSound) showMessageAlert('URL 형식이 올바르지 않습니다.');
  return isSound;
}

/** What the server takes of them. */
export const toItemForm = (fields: ItemFields): ItemForm => ({
  ...fields,
  makerEid: fields.maker?.eid ?? '',
});
