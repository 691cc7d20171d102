import type { CreatedItem } from '../core/itemsNode';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';

/** Opens the form for an item that the search did not find, and then the page of the new item. */
export function createNewItem(query?: string): void {
  const { actions, routes } = nodeIndex;
  actions.log('button_pressed:create_new_item', { query });
  if (!requireLogin()) return;
  const close = () => routes.rootBackAll();
  function handleCreated(item: CreatedItem) {
    routes.showItemPage(item.eid, item);
    close();
  }
  routes.showAddNewItem(query ?? '', handleCreated, close);
}
