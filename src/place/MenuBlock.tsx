/*
 * Renders a menu as rows of dish and price, cut to the first few until it is opened, followed by
 * the photos of the menu. The caller owns the open state and changes it through toggle.
 */
import { View } from 'react-native';
import { placeMoreInfoBlock } from '../ui/styles/placeMoreInfoBlock';
import { Text } from '../ui/Text';
import { formatPrice } from '../util/numberTexts';
import type { PlacePageRecord } from '../util/records';
import { OutlinedButton } from './OutlinedButton';
import { PhotosBoxMenu } from './PhotosBoxMenu';

/** How many dishes are visible in the collapsed menu. */
const COLLAPSED_COUNT = 4;

interface Props extends Pick<PlacePageRecord, 'menu' | 'photosMenu'> {
  isOpen: boolean;
  toggle: () => void;
}

/** The menu of a place with its prices. */
export function MenuBlock({ menu, photosMenu, isOpen, toggle }: Props) {
  // Four dishes are all shown without a button. With five, the first four are shown and the button
  // reveals the last one.
  const hasMore = menu.length > COLLAPSED_COUNT;
  // The text for an empty menu needs both lists to be empty, so a place with menu photos but no
  // dishes shows just the photos.
  return (
    <>
      {menu.length + photosMenu.length === 0 && (
        <Text style={placeMoreInfoBlock.emptyInfoText}>아직 메뉴 정보가 없어요.</Text>
      )}
      {(isOpen ? menu : menu.slice(0, COLLAPSED_COUNT)).map(entry => (
        <View key={entry.no} style={placeMoreInfoBlock.menuItem}>
          <View style={placeMoreInfoBlock.menuTextContainer}>
            <Text style={placeMoreInfoBlock.menuText}>{entry.name}</Text>
          </View>
          <Text style={placeMoreInfoBlock.priceText}>{formatPrice(entry, '원')}</Text>
        </View>
      ))}
      {hasMore && <OutlinedButton text={isOpen ? '접기' : '더보기'} onPress={toggle} />}
      {photosMenu.length > 0 && <PhotosBoxMenu photos={photosMenu} />}
    </>
  );
}
