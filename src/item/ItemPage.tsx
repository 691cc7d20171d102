/*
 * Assembles the item page: `makeItemPage` builds the node, and `ItemView` hands that one node to
 * each section. The sections subscribe to it themselves, so they share its state instead of
 * passing item data to each other.
 */
import { definePage } from '../core/definePage';
import { useNode } from '../core/useNode';
import { itemIconImagesBackground } from '../img/itemTypePictures';
import { SubjectView } from '../subject/SubjectView';
import { itemMainInfoBlock } from '../ui/styles/itemMainInfoBlock';
import { Text } from '../ui/Text';
import { ItemBasicInfoView } from './ItemBasicInfoView';
import { ItemHeadline } from './ItemHeadline';
import { ItemMoreInfoView } from './ItemMoreInfoView';
import { makeItemPage } from './makeItemPage';
import type { ItemPageNode } from './makeItemPage';

/** An item with the friends' ratings, the viewer's rating and memo, and all reviews. */
const ItemView = ({ page }: { page: ItemPageNode }) => (
  <SubjectView
    page={page}
    pictures={itemIconImagesBackground}
    title={<Title page={page} />}
    headline={<ItemHeadline page={page} />}
  >
    <ItemBasicInfoView page={page} />
    <ItemMoreInfoView page={page} />
  </SubjectView>
);

/**
 * Each name is cut to one line, and an empty `altName` adds no second line. It renders nothing
 * until `subject` is set, whereas the headline draws from `knownSubject`.
 */
function Title({ page }: { page: ItemPageNode }) {
  const item = useNode(page, ({ subject }) => subject);
  if (!item) return null;
  return (
    <>
      <Text numberOfLines={1} style={itemMainInfoBlock.animatedItemName}>
        {item.name}
      </Text>
      {item.altName !== '' && (
        <Text numberOfLines={1} style={itemMainInfoBlock.animatedItemAltName}>
          {item.altName}
        </Text>
      )}
    </>
  );
}

export const ItemPage = definePage('ItemPage', makeItemPage, ItemView, {
  hasLightStatusBar: true,
  staysUnderKeyboard: true,
});
