import { memo } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle } from 'react-native-reanimated';
import type { SharedValue } from 'react-native-reanimated';
import { screen } from '../../platform/screen';
import type { PhotoRecord } from '../../util/records';
import { color } from '../theme';
import { Photo } from './Photo';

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

const WHOLE_SCREEN: OriginRectangle = {
  x: 0,
  y: MARGIN,
  width: screen.width,
  height: screen.height - 2 * MARGIN,
};

/** In the middle of the area, and as large as all of the photo has room there. */
export function fitPhoto({ width, height }: PhotoRecord, area = WHOLE_SCREEN): OriginRectangle {
  const shape = width > 0 && height > 0 ? height / width : 1;
  const isWide = area.height / area.width >= shape;
  const size = isWide
    ? { width: area.width, height: area.width * shape }
    : { width: area.height / shape, height: area.height };
  return {
    x: area.x + (area.width - size.width) / 2,
    y: area.y + (area.height - size.height) / 2,
    ...size,
  };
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
  /** Without it the whole screen. */
  area?: OriginRectangle;
}

/** One photo of a viewer that fills the screen. */
export const SlidePhoto = memo(function SlidePhoto(props: Props) {
  const { photo, label, openVal, origin, onReady } = props;
  const { x: left, y: top, width, height } = fitPhoto(photo, props.area);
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
        full={props.area === undefined} // nobody zooms into an area, and Android draws no 50 megapixels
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

/** Hides the thumbnail below while its photo is away from it. */
export function ThumbnailCover({ origin, openVal, color: backgroundColor }: CoverProps) {
  const isAway = useAnimatedStyle(() => ({
    opacity: openVal.get() > 0 && openVal.get() < 1 ? 1 : 0,
  }));
  const { x: left, y: top, width, height } = origin;
  return (
    <Animated.View style={[styles.place, { left, top, width, height, backgroundColor }, isAway]} />
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute' },
  photo: { width: '100%', height: '100%' },
});
