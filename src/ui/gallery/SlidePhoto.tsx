import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { screen } from '../../platform/screen';
import type { PhotoRecord } from '../../util/records';
import { color } from '../theme';
import { Photo } from './Photo';

/** The position and size of a photo's thumbnail in the window. */
export interface OriginRectangle {
  x: number;
  y: number;
  width: number;
  height: number;
}

/** The animation with which a photo opens, closes and moves back into place. */
export const SETTLE = { duration: 320, easing: Easing.out(Easing.cubic) };
export const photoCentre = { x: screen.width / 2, y: screen.height / 2 };

/** The background of a photo that has not loaded yet. */
const GREY = color.gray800;
const MARGIN = screen.bottomBarHeight + 16;

const WHOLE_SCREEN: OriginRectangle = {
  x: 0,
  y: MARGIN,
  width: screen.width,
  height: screen.height - 2 * MARGIN,
};

/** The largest rectangle in the middle of the area that shows the whole photo. */
export function fitPhoto({ width, height }: PhotoRecord, area = WHOLE_SCREEN): OriginRectangle {
  const ratio = width > 0 && height > 0 ? height / width : 1;
  const isWide = area.height / area.width >= ratio;
  const size = isWide
    ? { width: area.width, height: area.width * ratio }
    : { width: area.height / ratio, height: area.height };
  return {
    x: area.x + (area.width - size.width) / 2,
    y: area.y + (area.height - size.height) / 2,
    ...size,
  };
}

interface Props {
  photo: PhotoRecord;
  label: string;
  /** 0 while the photo covers its thumbnail, 1 while it is open. */
  openVal: SharedValue<number>;
  /** The thumbnail from which the current photo opens, and to which it moves back. Null for all other photos. */
  origin: OriginRectangle | null;
  /** Called when the photo has loaded or failed to load. */
  onReady: (() => void) | undefined;
  /** Defaults to the whole screen. */
  area?: OriginRectangle;
}

/** One photo of a viewer. */
export const SlidePhoto = memo(function SlidePhoto(props: Props) {
  const { photo, label, openVal, origin, onReady } = props;
  const { x: left, y: top, width, height } = fitPhoto(photo, props.area);
  const photoStyle = useAnimatedStyle(() => {
    const open = openVal.get();
    if (!origin || open === 1) return { left, top, width, height, backgroundColor: GREY };
    const interpolate = (from: number, to: number) => from + (to - from) * open;
    return {
      left: interpolate(origin.x, left),
      top: interpolate(origin.y, top),
      width: interpolate(origin.width, width),
      height: interpolate(origin.height, height),
      backgroundColor: open === 0 ? 'transparent' : GREY,
    };
  });
  return (
    <Animated.View style={[styles.place, photoStyle]} accessible role="img" aria-label={label}>
      <Photo
        uri={photo.uri}
        style={styles.photo}
        full={props.area === undefined} // an area has no zoom, and Android cannot draw 50 megapixels
        {...(onReady && { onLoad: onReady, onError: onReady })}
      />
    </Animated.View>
  );
});

interface CoverProps {
  origin: OriginRectangle;
  openVal: SharedValue<number>;
  color: string;
}

/** Hides the thumbnail while its photo is moving from or to it. */
export function ThumbnailCover({ origin, openVal, color: backgroundColor }: CoverProps) {
  const coverStyle = useAnimatedStyle(() => ({
    opacity: openVal.get() > 0 && openVal.get() < 1 ? 1 : 0,
  }));
  const { x: left, y: top, width, height } = origin;
  return (
    <Animated.View
      style={[styles.place, { left, top, width, height, backgroundColor }, coverStyle]}
    />
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute' },
  photo: { width: '100%', height: '100%' },
});
