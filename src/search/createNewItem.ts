import type { CreatedItem } from '../core/itemsNode';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';

/** Lets somebody add an item that the search does not have, and shows it. */
export function createNewItem(query?: string): void {
  const { actions, routes } = nodeIndex;
  actions.log('button_pressed:create_new_item', { query });
  if (!requireLogin()) return;
  const close = () => routes.rootBackAll();
  function created(item: CreatedItem) {
    routes.showItemPage(item.eid, item);
    close();
  }
  routes.showAddNewItem(query ?? '', created, close);
}
