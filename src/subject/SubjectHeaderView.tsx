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
import { PHOTO_HEIGHT } from './photoPager';
import type { PhotoPager } from './photoPager';
import { SubjectBar } from './SubjectBar';

/** How far the list scrolls until only a bar is left of the photos. */
const WAY = PHOTO_HEIGHT - headerHeight;
const FAR = WAY + screen.height;

interface Props {
  page: SubjectPageNode;
  pager: PhotoPager;
  /** In place of a missing photo, by the subject's `icon`. */
  pictures: Readonly<Record<string, ImageSourcePropType>>;
  /** The name, as the bar has it. */
  title: ReactNode;
}

/**
 * The photos at the top. The list slides over them until a bar is left, into which the name rises.
 * Nothing here is drawn again meanwhile.
 */
export function SubjectHeaderView({ page, pager, pictures, title }: Props) {
  const { scrollY } = page;
  // An iPhone's list can be pulled down: the photos grow into the gap.
  const growing = useAnimatedStyle(() => ({
    transform: [{ scale: 1 + Math.max(0, -scrollY.get()) / PHOTO_HEIGHT }],
  }));
  // The middle of a photo stays in the middle of what is left of it.
  const sliding = useAnimatedStyle(() => ({
    transform: [{ translateY: -Math.min(WAY, Math.max(0, scrollY.get())) / 2 }],
  }));
  // Far below, where the list may be late with a row, no photo shows through the gap.
  const covering = useAnimatedStyle(() => ({ opacity: scrollY.get() > FAR ? 1 : 0 }));
  return (
    <View style={styles.header}>
      <Animated.View style={[styles.photos, growing]}>
        <Animated.View style={[StyleSheet.absoluteFill, sliding]}>
          <Ground page={page} pictures={pictures} />
          <Photos page={page} pager={pager} />
        </Animated.View>
      </Animated.View>
      <Image source={require('../img/bg_gradient.png')} style={styles.shade} />
      <Animated.View style={[styles.cover, covering]} />
      <SubjectBar page={page} title={title} />
    </View>
  );
}

/** Before its photo comes, a picture would only flash. */
const hasNoPhoto = ({ subject, preview }: SubjectPageNode['state']) =>
  subject
    ? subject.headerPhotos.length === 0 && !subject.defaultPhoto
    : preview?.defaultPhoto === null || preview?.defaultPhotos?.length === 0;

/** Shows at once, and for good where there is no photo. */
function Ground({ page, pictures }: Pick<Props, 'page' | 'pictures'>) {
  const icon = useNode(page, state => (hasNoPhoto(state) ? knownSubject(state)?.icon : undefined));
  const photo = useNode(page, state => knownSubject(state)?.defaultPhoto);
  const picture = icon === undefined ? undefined : (pictures[icon] ?? pictures['unknown']);
  const { scrollY } = page;
  const fading = useAnimatedStyle(() => ({ opacity: Math.max(0, 1 - scrollY.get() / (WAY / 2)) }));
  return (
    <>
      <Animated.View style={[styles.picture, fading]}>
        {picture !== undefined && <Image source={picture} style={styles.icon} />}
      </Animated.View>
      {photo && <Photo uri={photo.uri} style={styles.photo} />}
    </>
  );
}

function Photos({ page, pager: { offset, mark } }: Pick<Props, 'page' | 'pager'>) {
  const photos = useNode(page, ({ subject }) => subject?.headerPhotos);
  const paging = useAnimatedStyle(() => ({ transform: [{ translateX: offset.get() }] }));
  if (!photos || photos.length === 0) return null;
  return (
    <>
      <Animated.View style={[StyleSheet.absoluteFill, paging]}>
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
  /** The photo on show; between two while one takes the place of the other. */
  mark: SharedValue<number>;
  scrollY: SharedValue<number>;
}

function Dots({ count, mark, scrollY }: DotsProps) {
  const hiding = useAnimatedStyle(() => ({ opacity: scrollY.get() > 0 ? 0 : 1 }));
  return (
    <Animated.View style={[styles.dots, hiding]}>
      {Array.from({ length: count }, (_, index) => (
        <Dot key={index} index={index} mark={mark} />
      ))}
    </Animated.View>
  );
}

function Dot({ index, mark }: { index: number; mark: SharedValue<number> }) {
  const shining = useAnimatedStyle(() => ({
    opacity: interpolate(Math.abs(mark.get() - index), [0, 1], [1, 0.5], 'clamp'),
  }));
  return (
    <View style={placeMainInfoBlock.photoIndexDotContainer}>
      <Animated.View style={[placeMainInfoBlock.currentPhotoIndexDot, styles.dot, shining]} />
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
    height: WAY,
    backgroundColor: color.background,
  },
  /** Clock and buttons are white, whatever the photo is. */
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
