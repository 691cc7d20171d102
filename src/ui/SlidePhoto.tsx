import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { screen } from '../platform/screen';
import type { PhotoRecord } from '../util/records';
import { Photo } from './Photo';
import { color } from './theme';

/** Where a photo's thumbnail lies in the window. */
export interface OriginRectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** How a photo opens, closes and goes back to its place. */
export const SETTLE = { duration: 320, easing: Easing.out(Easing.cubic) };
export const photoCentre = { x: screen.width / 2, y: screen.height / 2 };

/** What shows of a photo that has not come. */
const GREY = color.gray800;
const MARGIN = screen.bottomBarHeight + 16;

/** The largest size at which all of the photo is seen. */
function getPhotoSize(photo: PhotoRecord) {
  const height = screen.height - 2 * MARGIN;
  const shape = photo.width > 0 && photo.height > 0 ? photo.height / photo.width : 1;
  return height / screen.width >= shape
    ? { width: screen.width, height: screen.width * shape }
    : { width: height / shape, height };
}

interface Props {
  photo: PhotoRecord;
  label: string;
  /** 0 while the photo lies on its thumbnail, 1 while it is open. */
  openVal: SharedValue<number>;
  /** Given for the photo on show, which comes out of its thumbnail and goes back there. */
  origin: OriginRectangle | null;
  /** The photo has come, or will not come. */
  onReady: (() => void) | undefined;
}

/** One photo of a viewer that fills the screen. */
export const SlidePhoto = memo(function SlidePhoto(props: Props) {
  const { photo, label, openVal, origin, onReady } = props;
  const { width, height } = getPhotoSize(photo);
  const left = photoCentre.x - width / 2;
  const top = photoCentre.y - height / 2;
  const place = useAnimatedStyle(() => {
    const open = openVal.get();
    if (!origin || open === 1) return { left, top, width, height, backgroundColor: GREY };
    const between = (from: number, to: number) => from + (to - from) * open;
    return {
      left: between(origin.x, left),
      top: between(origin.y, top),
      width: between(origin.width, width),
      height: between(origin.height, height),
      backgroundColor: open === 0 ? 'transparent' : GREY,
    };
  });
  return (
    <Animated.View style={[styles.place, place]} accessible role="img" aria-label={label}>
      <Photo
        uri={photo.uri}
        style={styles.photo}
        full
        {...(onReady && { onLoad: onReady, onError: onReady })}
      />
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  place: { position: 'absolute' },
  photo: { width: '100%', height: '100%' },
});
