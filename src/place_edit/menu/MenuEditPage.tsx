import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { FormButton } from '../../ui/form/FormButton';
import type { DraggableRow } from '../../ui/lists/draggableRows';
import { color } from '../../ui/theme';
import type { MenuEntry } from '../../util/records';
import { makeMenuEntryForm } from './makeMenuEntryForm';
import { MenuEntryForm } from './MenuEntryForm';

interface Props extends MenuEntry {
  /** The key of the row in the list. */
  key_: number;
  /** Called with the dish when the page closes. */
  updateMenu: (row: DraggableRow<MenuEntry>) => void;
  deleteMenu: (key: number) => void;
}

export const makeMenuEditPage = ({ key_: key, updateMenu, ...entry }: Props) =>
  makeMenuEntryForm(entry, changed => updateMenu({ ...changed, key }));

/** Edits or deletes a dish. */
export const MenuEditPage = definePage(
  'MenuEditPage',
  makeMenuEditPage,
  ({ page, key_: key, deleteMenu }) => (
    <MenuEntryForm page={page} title="메뉴 수정">
      <FormButton
        text="삭제하기"
        icon="action/trash"
        tint={color.onDelete}
        onPress={() => {
          deleteMenu(key);
          nodeIndex.routes.rootBack();
        }}
      />
    </MenuEntryForm>
  ),
);
