/*
 * Draws the fixed bar over the header photos, with back and share buttons and a press area that
 * scrolls up. Its look follows the page's shared scroll position: past the collapse distance the
 * blurred photo fades in while the name slides up into place. Both run in animated styles, so
 * scrolling needs no render; node state decides just which photo, name and buttons exist.
 */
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
import { COLLAPSE_DISTANCE, PHOTO_HEIGHT } from './photoPager';

/** The scroll position at which the photo behind the name is fully blurred. */
const BLUR_END = Math.max(186, COLLAPSE_DISTANCE + 22);
/**
 * Dividing by the pixel ratio keeps the blur constant in physical pixels: at a ratio of 3 the
 * radius is 8 on iOS and 3 elsewhere.
 */
const BLUR = (os === 'ios' ? 24 : 9) / screen.pixelRatio;

interface Props {
  page: SubjectPageNode;
  title: ReactNode;
}

/** The bar that stays at the top: the name between two buttons. */
export function SubjectBar({ page, title }: Props) {
  const { actions, routes } = nodeIndex;
  // The share button appears once the known subject has a gid.
  const hasLink = useNode(page, state => knownSubject(state)?.gid !== undefined);
  // Returns a handler rather than acting at once. The action and its event go to actions.do
  // together, for example as "button_pressed:back".
  const pressHandler = (action: () => void, name: string, eventParams: EventParams) => () =>
    actions.do(action, `button_pressed:${name}`, eventParams);
  // On item pages, the event of the back button includes the post that the page was opened from.
  const backParams = page.kind === 'item' ? page.eventParams : page.ids;
  return (
    <View id={SKIPPED_BY_FOCUS} style={styles.bar}>
      <BlurredPhoto page={page} />
      <Title page={page} title={title} />
      <Touchable
        aria-label="뒤로"
        style={placeMainInfoBlock.headerBackIcon}
        hitSlop={4}
        onPress={pressHandler(routes.back, 'back', backParams)}
      >
        <Icon name="navigation/back" size={24} color={color.background} />
      </Touchable>
      <Touchable
        aria-label="맨 위로"
        style={placeMainInfoBlock.headerScrollUpPressArea}
        onPress={pressHandler(page.scrollUp, 'scroll_up_press_area', page.ids)}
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

/** Keeps the name readable over any photo. */
function BlurredPhoto({ page }: { page: SubjectPageNode }) {
  // Follows the photo currently shown in the pager. Without one, the shade below is still drawn.
  const uri = useNode(page, ({ subject, photoIndex }) => subject?.headerPhotos[photoIndex]?.uri);
  const { scrollY } = page;
  // Opacity is 0 up to COLLAPSE_DISTANCE, 0.5 halfway to BLUR_END and 1 from there on. Clamping
  // stops it from leaving that range.
  const blurStyle = useAnimatedStyle(() => ({
    opacity: interpolate(scrollY.get(), [COLLAPSE_DISTANCE, BLUR_END], [0, 1], 'clamp'),
  }));
  return (
    <Animated.View style={[styles.blurred, blurStyle]}>
      {uri !== undefined && <Photo uri={uri} blur={BLUR} style={styles.photo} />}
      <View style={styles.shade} />
    </Animated.View>
  );
}

/** Moves up into the bar while the name on the page scrolls out under it. */
function Title({ page, title }: Props) {
  const isLoaded = useNode(page, ({ subject }) => subject !== null);
  const { scrollY, nameHeight } = page;
  // With a name height of 30, the title is shifted down by 30 until the scroll position reaches
  // COLLAPSE_DISTANCE, by 20 when it is 10 further, and by 0 from 30 further on. While the height
  // is still 0 the title is transparent, since its starting offset is not known yet.
  const titleStyle = useAnimatedStyle(() => {
    const height = nameHeight.get();
    const below = COLLAPSE_DISTANCE + height - scrollY.get();
    return {
      opacity: height > 0 ? 1 : 0,
      transform: [{ translateY: Math.min(height, Math.max(0, below)) }],
    };
  });
  return isLoaded && <Animated.View style={[styles.title, titleStyle]}>{title}</Animated.View>;
}

/**
 * The photo's top offset equals the parallax shift that the header photos have once fully
 * collapsed, so the blurred copy lines up with the photo behind it.
 */
const styles = StyleSheet.create({
  bar: { ...StyleSheet.absoluteFill, height: headerHeight, overflow: 'hidden' },
  blurred: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  photo: {
    position: 'absolute',
    top: -COLLAPSE_DISTANCE / 2,
    width: screen.width,
    height: PHOTO_HEIGHT,
    transform: [{ scale: 1.2 }], // hides the blurred edges
  },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: '#000', opacity: 0.25 },
  title: { position: 'absolute', right: 56, bottom: 9, left: 56 },
});
