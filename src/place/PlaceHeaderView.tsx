/*
 * Draws the main photo of a place across the full width of the screen, with a back button on it.
 * The photo comes from whatever the page node knows about the place so far.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { Icon } from '../ui/Icon';
import { Photo } from '../ui/Photo';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { knownPlace } from './makePlacePage';
import type { PlacePageNode } from './makePlacePage';

/**
 * Used for both the header and the photo, so that they stay equally high.
 */
export const PHOTO_HEIGHT = 240;

/** The photos at the top, which shrink to a bar while the page scrolls. */
export function PlaceHeaderView({ page }: { page: PlacePageNode }) {
  const photo = useNode(page, state => knownPlace(state)?.defaultPhoto);
  // While no photo is known the uri is null, and the gray background of the style fills the area.
  return (
    <View style={styles.header}>
      <Photo uri={photo?.uri ?? null} style={styles.photo} />
      <Touchable
        aria-label="뒤로"
        style={placeMainInfoBlock.headerBackIcon}
        onPress={nodeIndex.routes.back}
      >
        <Icon name="navigation/back" size={24} color={color.background} />
      </Touchable>
    </View>
  );
}

/**
 * The absolute position takes the header out of the layout, so it reserves no space, and content
 * placed beside it starts underneath the photo.
 */
const styles = StyleSheet.create({
  header: { position: 'absolute', width: screen.width, height: PHOTO_HEIGHT },
  photo: { width: screen.width, height: PHOTO_HEIGHT, backgroundColor: color.gray300 },
});
