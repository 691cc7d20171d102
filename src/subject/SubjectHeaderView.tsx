import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import type { ImageSourcePropType } from 'react-native';
import Animated, { interpolate, useAnimatedStyle } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { Photo } from '../ui/gallery/Photo';
import { headerHeight } from '../ui/measures';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { color } from '../ui/theme';
import { knownSubject } from './makeSubjectPage';
import type { SubjectPageNode } from './makeSubjectPage';
import { COLLAPSE_DISTANCE, PHOTO_HEIGHT } from './photoPager';
import type { PhotoPager } from './photoPager';
import { SubjectBar } from './SubjectBar';

const COVER_FROM = COLLAPSE_DISTANCE + screen.height;

interface Props {
  page: SubjectPageNode;
  pager: PhotoPager;
  /** Shown if there is no photo, by the subject's `icon`. */
  pictures: Readonly<Record<string, ImageSourcePropType>>;
  /** The name, as shown in the bar. */
  title: ReactNode;
}

/**
 * The photos at the top. The list scrolls over them until only a bar with the name is left. All animations
 * run without re-rendering.
 */
export function SubjectHeaderView({ page, pager, pictures, title }: Props) {
  const { scrollY } = page;
  // On iPhones the list can be pulled down. The photos grow to fill the gap.
  const stretchStyle = useAnimatedStyle(() => ({
    transform: [{ scale: 1 + Math.max(0, -scrollY.get()) / PHOTO_HEIGHT }],
  }));
  // Moves the photos at half the speed, so that they stay centred in the visible part.
  const parallaxStyle = useAnimatedStyle(() => ({
    transform: [{ translateY: -Math.min(COLLAPSE_DISTANCE, Math.max(0, scrollY.get())) / 2 }],
  }));
  // Far down, hides the photos: they would show through gaps where rows have not rendered yet.
  const coverStyle = useAnimatedStyle(() => ({ opacity: scrollY.get() > COVER_FROM ? 1 : 0 }));
  return (
    <View style={styles.header}>
      <Animated.View style={[styles.photos, stretchStyle]}>
        <Animated.View style={[StyleSheet.absoluteFill, parallaxStyle]}>
          <PhotoPlaceholder page={page} pictures={pictures} />
          <Photos page={page} pager={pager} />
        </Animated.View>
      </Animated.View>
      <Image source={require('../img/bg_gradient.png')} style={styles.shade} />
      <Animated.View style={[styles.cover, coverStyle]} />
      <SubjectBar page={page} title={title} />
    </View>
  );
}

/** True if the subject has no photo. While that is unknown, no icon is shown, as it would only flash. */
const hasNoPhoto = ({ subject, preview }: SubjectPageNode['state']) =>
  subject
    ? subject.headerPhotos.length === 0 && !subject.defaultPhoto
    : preview?.defaultPhoto === null || preview?.defaultPhotos?.length === 0;

/** The default photo or icon, shown until the photos have loaded, or if there are none. */
function PhotoPlaceholder({ page, pictures }: Pick<Props, 'page' | 'pictures'>) {
  const icon = useNode(page, state => (hasNoPhoto(state) ? knownSubject(state)?.icon : undefined));
  const photo = useNode(page, state => knownSubject(state)?.defaultPhoto);
  const picture = icon === undefined ? undefined : (pictures[icon] ?? pictures['unknown']);
  const { scrollY } = page;
  const fadeStyle = useAnimatedStyle(() => ({
    opacity: Math.max(0, 1 - scrollY.get() / (COLLAPSE_DISTANCE / 2)),
  }));
  return (
    <>
      <Animated.View style={[styles.picture, fadeStyle]}>
        {picture !== undefined && <Image source={picture} style={styles.icon} />}
      </Animated.View>
      {photo && <Photo uri={photo.uri} style={styles.photo} />}
    </>
  );
}

function Photos({ page, pager: { offset, mark } }: Pick<Props, 'page' | 'pager'>) {
  const photos = useNode(page, ({ subject }) => subject?.headerPhotos);
  const pagingStyle = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  if (!photos || photos.length === 0) return null;
  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, pagingStyle]}>
        {photos.map(({ uri }, index) => (
          <Photo key={uri} uri={uri} style={[styles.photo, { left: index * screen.width }]} />
        ))}
      </Animated.View>
      {photos.length > 1 && <Dots count={photos.length} mark={mark} scrollY={page.scrollY} />}
    </>
  );
}

interface DotsProps {
  count: number;
  /** The index of the current photo, with a fraction during a transition. */
  mark: SharedValue<number>;
  scrollY: SharedValue<number>;
}

function Dots({ count, mark, scrollY }: DotsProps) {
  const dotsStyle = useAnimatedStyle(() => ({ opacity: scrollY.get() > 0 ? 0 : 1 }));
  return (
    <Animated.View style={[styles.dots, dotsStyle]}>
      {Array.from({ length: count }, (_, index) => (
        <Dot key={index} index={index} mark={mark} />
      ))}
    </Animated.View>
  );
}

function Dot({ index, mark }: { index: number; mark: SharedValue<number> }) {
  const dotStyle = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(mark.get() - index), [0, 1], [1, 0.5], 'clamp'),
  }));
  return (
    <View style={placeMainInfoBlock.photoIndexDotContainer}>
      <Animated.View style={[placeMainInfoBlock.currentPhotoIndexDot, styles.dot, dotStyle]} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: { ...StyleSheet.absoluteFill, height: PHOTO_HEIGHT },
  photos: {
    height: PHOTO_HEIGHT,
    transformOrigin: 'top',
    backgroundColor: color.gray300,
    overflow: 'hidden',
  },
  picture: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 120, height: 120, resizeMode: 'contain' },
  photo: { position: 'absolute', width: screen.width, height: PHOTO_HEIGHT },
  dot: { boxShadow: '0 0 3px rgba(0, 0, 0, 0.5)' },
  cover: {
    position: 'absolute',
    top: headerHeight,
    width: screen.width,
    height: COLLAPSE_DISTANCE,
    backgroundColor: color.background,
  },
  /** Keeps the white status bar and buttons readable over any photo. */
  shade: {
    position: 'absolute',
    width: screen.width,
    height: headerHeight + 16,
    resizeMode: 'stretch',
  },
  dots: {
    position: 'absolute',
    right: 0,
    bottom: 12,
    left: 0,
    flexDirection: 'row',
    justifyContent: 'center',
  },
});
