import { definePage } from '../../core/definePage';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { isOnTop } from '../../shell/routes/isOnTop';
import { FormButton } from '../../ui/form/FormButton';
import type { MenuEntry } from '../../util/records';
import { makeMenuEntryForm } from './makeMenuEntryForm';
import { MenuEntryForm } from './MenuEntryForm';

interface Props {
  addMenu: (entry: MenuEntry) => void;
}

const newEntry: MenuEntry = { name: '', priceType: 'single', price: 0, fromPrice: 0, toPrice: 0 };

/** Adds a dish to the end of a menu. */
export const MenuAddPage = definePage(
  'MenuAddPage',
  (_props: Props) => makeMenuEntryForm(newEntry),
  ({ page, addMenu }) => {
    const { name } = useNode(page);
    const { actions, routes } = nodeIndex;
    function add() {
      if (!isOnTop(page)) return; // otherwise a double tap would add it twice
      addMenu(page.entry());
      routes.rootBack();
    }
    return (
      <MenuEntryForm page={page} title="메뉴 추가">
        <FormButton
          text="추가하기"
          icon="action/plus"
          isMain
          enabled={name.trim() !== ''}
          onPress={() => actions.do(add, 'button_pressed:done')}
        />
      </MenuEntryForm>
    );
  },
);
