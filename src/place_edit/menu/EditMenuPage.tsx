/*
 * Lets the user add, edit, delete and reorder the entries of a menu and sends the whole menu at
 * once. The list component owns the rows: the page only gives it the initial ones, changes them
 * through a ref and reads them back on submit. The pages for adding and editing an entry get
 * callbacks that reach the list in this way. After a successful save, the form is left and the
 * place page refreshed.
 */
import { createRef, memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../../core/createNode';
import { definePage } from '../../core/definePage';
import { lastSent, rememberSent } from '../../core/lastSent';
import { nodeIndex } from '../../core/nodeIndex';
import { useNode } from '../../core/useNode';
import { screen } from '../../platform/screen';
import { leaveForm, sendForm } from '../../shell/sendForm';
import { BusyOverlay } from '../../ui/form/BusyOverlay';
import { FormButton } from '../../ui/form/FormButton';
import { Icon } from '../../ui/Icon';
import { DraggableFlatList } from '../../ui/lists/DraggableFlatList';
import type { DraggableFlatListHandle } from '../../ui/lists/DraggableFlatList';
import type { DraggableRow } from '../../ui/lists/draggableRows';
import { hairline } from '../../ui/measures';
import { NavigationHeader } from '../../ui/navigation/NavigationHeader';
import { table } from '../../ui/styles/table';
import { Text } from '../../ui/Text';
import { color, size } from '../../ui/theme';
import { Touchable } from '../../ui/Touchable';
import { formatPrice } from '../../util/numberTexts';
import type { MenuEntry } from '../../util/records';
import { MenuAddPage } from './MenuAddPage';
import { MenuEditPage } from './MenuEditPage';
import { menuInput } from './menuInput';

type Row = DraggableRow<MenuEntry>;

interface Props {
  placeEid: string;
  menu: readonly MenuEntry[];
  /** Called after the changes were saved. */
  refreshPlacePage: () => void;
}

/**
 * `old` is passed to both `lastSent` and `rememberSent`, which ties the rows that were sent to the
 * menu this page was opened with. Use the same array for both calls.
 */
export function makeEditMenuPage({ placeEid, menu: old, refreshPlacePage }: Props) {
  const { actions, places, routes } = nodeIndex;
  return createNode({
    state: { isSending: false },
    /** The initial rows. */
    menu: lastSent(old),
    /** The list stores the rows. */
    list: createRef<DraggableFlatListHandle<MenuEntry>>(),
    componentDidMount() {
      actions.log('page_loaded', { place_eid: placeEid });
    },
    cancel() {
      actions.do(routes.rootBack, 'button_pressed:cancel');
    },

    showMenuAddPage() {
      // Changes only the list. Nothing reaches the server until the menu is submitted.
      const addMenu = (entry: MenuEntry) => this.list.current?.appendItem(entry);
      routes.rootRoute(MenuAddPage, 'PushFromRight', { addMenu });
    },
    // React does not hand a prop called `key` to a component, so the row's key travels as `key_`.
    // The view passes this method on by itself, so it relies on `createNode` to keep `this` bound.
    showMenuEditPage({ key, ...entry }: Row) {
      routes.rootRoute(MenuEditPage, 'PushFromRight', {
        ...entry,
        key_: key,
        updateMenu: row => this.list.current?.updateItem(row),
        deleteMenu: deleted => this.list.current?.deleteItem(deleted),
      });
    },

    async submit() {
      // The rows are read once, before sending, so the menu that is sent is also the one
      // remembered. The ref is set as long as the list is mounted.
      const menu = menuInput(this.list.current!.getItems());
      await sendForm(
        this,
        () => rememberSent(old, menu, places.updateMenu(placeEid, menu)),
        () => {
          leaveForm(this);
          refreshPlacePage();
        },
      );
    },
  });
}

function EditMenuView({ page }: { page: ReturnType<typeof makeEditMenuPage> }) {
  // The rows are not part of this state, so editing or moving one does not re-render the page
  // through the node.
  const { isSending } = useNode(page);
  const bottom = <Bottom add={page.showMenuAddPage} />;
  // While sending, the list is hidden from screen readers and covered, but stays mounted. It holds
  // the only copy of the edited rows, which would be lost if the overlay replaced it.
  return (
    <View style={table.pageBackground}>
      <NavigationHeader
        title="메뉴"
        onPressCancel={page.cancel}
        onPressSubmit={() => void page.submit()}
        submitButtonEnabled={!isSending}
      />
      <View style={styles.body}>
        <View style={styles.body} aria-hidden={isSending}>
          <DraggableFlatList
            ref={page.list}
            data={page.menu}
            renderItem={row => <MenuRow row={row} edit={page.showMenuEditPage} />}
            ListHeaderComponent={Top}
            EmptyComponent={NoMenu}
            ListFooterComponent={() => bottom}
          />
        </View>
        {isSending && <BusyOverlay />}
      </View>
    </View>
  );
}

interface RowProps {
  row: Row;
  /**
   * Must be the same function on each render, as the page's method is. A new arrow function here
   * would make the memo useless.
   */
  edit: (row: Row) => void;
}

/** Memoized, so that dragging another row does not re-render it. */
const MenuRow = memo(function MenuRow({ row, edit }: RowProps) {
  return (
    <Touchable style={styles.row} onPress={() => edit(row)}>
      <View style={[table.rowContainer, styles.content]}>
        <Icon name="navigation/more_vertical" size={20} color={color.gray500} />
        <Text style={[table.plainText, styles.name]}>{row.name}</Text>
        <Text style={[table.plainText, styles.price]}>{formatPrice(row)}</Text>
        <Icon name="navigation/more_right" size={20} color={color.gray500} />
      </View>
    </Touchable>
  );
});

/**
 * Draws the line above the first row.
 */
const Top = () => <View style={styles.top} />;

/**
 * Looks like a row of the list, but cannot be pressed.
 */
const NoMenu = () => (
  <View style={styles.row}>
    <View style={table.rowContainer}>
      <Text style={[table.plainText, styles.none]}>등록된 메뉴가 없습니다.</Text>
    </View>
  </View>
);

const Bottom = ({ add }: { add: () => void }) => (
  <View style={styles.bottom}>
    <Text style={table.sectionAdditionalText}>
      * 메뉴판 사진은 리뷰로 업로드 해주세요. 검수 후 식당 페이지에 반영됩니다.
    </Text>
    <FormButton text="메뉴 추가" icon="action/plus" onPress={add} />
  </View>
);

/** Edits the dishes on a menu, their prices and their order. */
export const EditMenuPage = definePage('EditMenuPage', makeEditMenuPage, EditMenuView);

/**
 * A long name shrinks and takes at most 70% of the width, so there is room for the price, which
 * fills the rest and is aligned to the right. The padding at the bottom includes the height of the
 * system bar, to keep the button clear of it.
 */
const styles = StyleSheet.create({
  body: { flex: 1 },
  top: {
    height: size.cardVerticalPadding + size.componentVerticalPadding,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
  },
  row: { backgroundColor: color.background },
  content: { gap: 8 },
  name: { flexShrink: 1, maxWidth: '70%' },
  price: { flexGrow: 1, textAlign: 'right' },
  none: { color: color.gray500 },
  bottom: {
    // Overlaps the border of the last row, which would double this one.
    marginTop: -1,
    paddingBottom: 20 + screen.bottomBarHeight,
    borderTopWidth: hairline,
    borderTopColor: color.gray300,
    backgroundColor: color.gray100,
  },
});
