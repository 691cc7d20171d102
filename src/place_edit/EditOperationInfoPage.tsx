/*
 * Form for changing how a place operates: service style, booking policy, remarks and a free text.
 * The node holds a working copy of the info built from the props. Tile presses and typed text
 * reach it through `change`, and the view renders again from the new state. The starting info
 * stays in the closure as the baseline that decides whether there is something to submit. Saving
 * sends the current info as a whole, and its success handler leaves the form, refreshes the place
 * page and shows a message.
 */
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { leaveForm, sendForm } from '../shell/sendForm';
import { FieldRow } from '../ui/form/FieldRow';
import { Form } from '../ui/form/Form';
import { Section } from '../ui/form/Section';
import { Icon } from '../ui/Icon';
import { contentWidth } from '../ui/measures';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { table } from '../ui/styles/table';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { PlaceIcon } from '../util/apiTypes';
import { isObjectsEqual } from '../util/lists';
import { operationInfo, operationInfoInput, operationTypeOf } from './operationInfo';
import type { OperationInfo, Service } from './operationInfo';
import {
  bookingTiles,
  isOn,
  remarkTiles,
  restaurantTiles,
  shopTiles,
  toggleTile,
} from './operationTiles';
import type { Tile } from './operationTiles';

interface Props extends Service {
  placeEid: string;
  icon: PlaceIcon;
  category: string;
  /** Called after the changes were saved. */
  refreshPlacePage: () => void;
}

export function makeEditOperationInfoPage(props: Props) {
  const { placeEid, operationType, refreshPlacePage } = props;
  const { actions, places, routes } = nodeIndex;
  // Built once per page and used both as the first state and as the baseline for `updated`, so it
  // must not be mutated.
  const info = operationInfo(props);
  return createNode({
    state: { info, isSending: false },
    componentDidMount() {
      actions.log('page_loaded');
    },
    cancel() {
      actions.do(routes.rootBack, 'button_pressed:back');
    },
    // Merges shallowly: `{ other: 'x' }` replaces that field and keeps the rest. It must build a
    // new object, because the first `state.info` is the baseline itself; writing into it would
    // make `updated` compare the object with itself and miss the edit.
    change(change: Partial<OperationInfo>) {
      this.setState({ info: { ...this.state.info, ...change } });
    },
    // `toggleTile` works out from the current info which fields a press changes, so one press may
    // set several fields. This node stays unaware of the rules between tiles.
    toggle(tile: Tile) {
      this.change(toggleTile(this.state.info, tile));
    },
    // The operation type derived from the current info is checked against the one in the props,
    // besides the comparison with the baseline. If the starting info already derives a different
    // type, the form can be submitted without an edit.
    updated(): boolean {
      const current = this.state.info;
      return operationTypeOf(current) !== operationType || !isObjectsEqual(current, info);
    },
    async save() {
      actions.log('button_pressed:done');
      // Taken before sending, so the request is built from the info as it was when the button was
      // pressed.
      const current = this.state.info;
      // `sendForm` gets the node itself next to the request and the success handler. No method
      // here writes `isSending`, although the view reads it from this node's state.
      await sendForm(
        this,
        () => places.updateOperationInfo(placeEid, ...operationInfoInput(current)),
        () => {
          leaveForm(this);
          refreshPlacePage();
          showMessageAlert('수정 요청이 접수됐습니다');
        },
      );
    },
  });
}

type OperationInfoPageNode = ReturnType<typeof makeEditOperationInfoPage>;

interface ViewProps extends Props {
  page: OperationInfoPageNode;
}

function EditOperationInfoView({ page, category, icon }: ViewProps) {
  // Subscribing here is also what keeps the submit button current: `page.updated()` is evaluated
  // again on each render.
  const { info, isSending } = useNode(page);
  return (
    <Form
      title="영업정보"
      onPressCancel={page.cancel}
      submitButtonEnabled={page.updated()}
      onPressSubmit={() => void page.save()}
      isSending={isSending}
    >
      <Section title="운영방식">
        <Tiles page={page} tiles={category === 'restaurant' ? restaurantTiles : shopTiles} />
      </Section>
      <Section title="예약정책">
        <Tiles page={page} tiles={bookingTiles} />
      </Section>
      <Section title="특이사항">
        <Tiles page={page} tiles={remarkTiles(icon)} />
      </Section>
      <Section title="추가정보">
        <FieldRow
          value={info.other ?? ''}
          onChangeText={other => page.change({ other })}
          placeholder="주차 팁, 콜키지 정책 등의 추가 정보를 적어주세요."
          enablesReturnKeyAutomatically
        />
      </Section>
      <Text style={table.sectionAdditionalText}>
        * 운영 방식 외 확인할 수 없는 정보는 삭제될 수 있습니다.
      </Text>
    </Form>
  );
}

/**
 * Subscribes to the page itself, so the parent passes only the tile list. Labels serve as React
 * keys and must be unique within one list.
 */
function Tiles({ page, tiles }: { page: OperationInfoPageNode; tiles: Tile[] }) {
  const { info } = useNode(page);
  return (
    <View style={styles.tiles}>
      {tiles.map(tile => {
        // The tint and `aria-checked` both come from `isOn`, so what is seen and what a screen
        // reader announces agree.
        const tint = isOn(info, tile) ? color.orange500 : color.gray600;
        return (
          <Touchable
            key={tile.label}
            role="checkbox"
            aria-checked={isOn(info, tile)}
            aria-label={tile.label}
            style={styles.tile}
            pressedStyle={null}
            onPress={() => page.toggle(tile)}
          >
            <Icon name={tile.icon} size={32} color={tint} />
            <Text
              style={[styles.label, { color: tint }]}
              numberOfLines={1}
              allowFontScaling={false}
            >
              {tile.label}
            </Text>
          </Touchable>
        );
      })}
    </View>
  );
}

export const EditOperationInfoPage = definePage(
  'EditOperationInfoPage',
  makeEditOperationInfoPage,
  EditOperationInfoView,
);

/**
 * Four tiles fit in a row, each at most 76 wide. With a content width of 320, a tile is min(76,
 * 80) = 76 and the gap is floor((320 - 304) / 3) = 5, which takes 319 in total. Rounding the gap
 * up to 6 would need 322 and wrap the fourth tile. With 280, tiles shrink to 70 and the gap is 0.
 */
const tileWidth = Math.min(76, contentWidth / 4);
const styles = StyleSheet.create({
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    rowGap: 24,
    columnGap: Math.floor((contentWidth - 4 * tileWidth) / 3),
    paddingVertical: size.cardVerticalPadding,
    paddingHorizontal: size.pageHorizontalPadding,
  },
  tile: { alignItems: 'center', gap: 6, width: tileWidth },
  label: typography.bodyTertiary,
});
