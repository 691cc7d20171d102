import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import type { EventParams } from '../core/actionsNode';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { os } from '../platform/os';
import { screen } from '../platform/screen';
import { SKIPPED_BY_FOCUS } from '../platform/screenReader';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { headerHeight } from '../ui/measures';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { knownSubject } from './makeSubjectPage';
import type { SubjectPageNode } from './makeSubjectPage';
import { PHOTO_HEIGHT } from './photoPager';

const WAY = PHOTO_HEIGHT - headerHeight;
/** Where the photo behind the name is all blurred. */
const BLURRED = Math.max(186, WAY + 22);
const BLUR = (os === 'ios' ? 24 : 9) / screen.pixelRatio;

interface Props {
  page: SubjectPageNode;
  title: ReactNode;
}

/** What stays at the top while the page scrolls: the name between two buttons. */
export function SubjectBar({ page, title }: Props) {
  const { actions, routes } = nodeIndex;
  const hasLink = useNode(page, state => knownSubject(state)?.gid !== undefined);
  const press = (action: () => void, name: string, eventParams: EventParams) => () =>
    actions.do(action, `button_pressed:${name}`, eventParams);
  // Of an item, the way back also names the review that led there.
  const backParams = page.kind === 'item' ? page.eventParams : page.ids;
  return (
    <View id={SKIPPED_BY_FOCUS} style={styles.bar}>
      <BlurredPhoto page={page} />
      <Title page={page} title={title} />
      <Touchable
        aria-label="뒤로"
        style={placeMainInfoBlock.headerBackIcon}
        hitSlop={4}
        onPress={press(routes.back, 'back', backParams)}
      >
        <Icon name="navigation/back" size={24} color={color.background} />
      </Touchable>
      <Touchable
        aria-label="맨 위로"
        style={placeMainInfoBlock.headerScrollUpPressArea}
        onPress={press(page.scrollUp, 'scroll_up_press_area', page.ids)}
      />
      {hasLink && (
        <Touchable
          aria-label="공유"
          style={placeMainInfoBlock.headerShareIcon}
          hitSlop={4}
          onPress={page.showSharingActions}
        >
          <Icon name="action/share_ios" size={24} color={color.background} />
        </Touchable>
      )}
    </View>
  );
}

/** Lets the name be read over any photo. */
function BlurredPhoto({ page }: { page: SubjectPageNode }) {
  const uri = useNode(page, ({ subject, photoIndex }) => subject?.headerPhotos[photoIndex]?.uri);
  const { scrollY } = page;
  const appearing = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.get(), [WAY, BLURRED], [0, 1], 'clamp'),
  }));
  return (
    <Animated.View style={[styles.blurred, appearing]}>
      {uri !== undefined && <Photo uri={uri} blur={BLUR} style={styles.photo} />}
      <View style={styles.shade} />
    </Animated.View>
  );
}

/** Rises into the bar as the name on the page disappears under it. */
function Title({ page, title }: Props) {
  const isLoaded = useNode(page, ({ subject }) => subject !== null);
  const { scrollY, nameHeight } = page;
  const rising = useAnimatedStyle(() => {
    const height = nameHeight.get();
    const below = WAY + height - scrollY.get();
    return {
      opacity: height > 0 ? 1 : 0,
      transform: [{ translateY: Math.min(height, Math.max(0, below)) }],
    };
  });
  return isLoaded && <Animated.View style={[styles.title, rising]}>{title}</Animated.View>;
}

const styles = StyleSheet.create({
  bar: { ...StyleSheet.absoluteFill, height: headerHeight, overflow: 'hidden' },
  blurred: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  photo: {
    position: 'absolute',
    top: -WAY / 2,
    width: screen.width,
    height: PHOTO_HEIGHT,
    transform: [{ scale: 1.2 }], // its edges are blurred too
  },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: '#000', opacity: 0.25 },
  title: { position: 'absolute', right: 56, bottom: 9, left: 56 },
});
