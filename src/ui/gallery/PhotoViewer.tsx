/*
 * Lays a close button, a title, a position and an optional bottom bar over a PhotosSlideView, and
 * decides how the viewer ends. The slide view reports page changes and zoom, which become the
 * state `index` and `magnified`, and `index` goes back down to it as a prop. One shared value,
 * `openVal`, fades the bars together with the slide view's backdrop. There are two ways out:
 * `close` first lets the slide view run its closing, while `leave` calls the owner's `close` at
 * once. Both bring the status bar back first.
 */
import { useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from 'react';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { nodeIndex } from '../../core/nodeIndex';
import { screen } from '../../platform/screen';
import { useAccessibilityFocus } from '../../platform/screenReader';
import { hideStatusBar, showStatusBar } from '../../platform/statusBar';
import type { PhotoRecord } from '../../util/records';
import { Avatar } from '../Avatar';
import { Icon } from '../Icon';
import { hairline } from '../measures';
import { useCloseOnce } from '../popups/BottomSheet';
import { photoNavigation } from '../styles/photoNavigation';
import { Text } from '../Text';
import { color, size } from '../theme';
import { Touchable } from '../Touchable';
import { PhotosSlideView } from './PhotosSlideView';
import type { PhotosSlideHandle } from './PhotosSlideView';
import type { OriginRectangle } from './SlidePhoto';

export interface PhotoViewerHandle {
  /** Moves the photo back to its thumbnail, then removes the viewer. */
  close(): void;
  /** Removes the viewer without an animation. */
  leave(): void;
}

interface PhotoViewerProps {
  photos: readonly PhotoRecord[];
  /**
   * Read for the first render only. Afterwards the viewer keeps its own index, so a new value has
   * no effect.
   */
  initialIndex: number;
  /**
   * Must answer for every index in `photos`, not just the first one shown, because it is asked
   * again after each page change.
   */
  getBaseOrigin: (index: number) => OriginRectangle;
  /** The background colour behind the thumbnails. */
  coverColor: string;
  title?: string | undefined;
  /** Shows the position at the top, such as "2 / 5". */
  showsPosition?: boolean;
  /** The bar at the bottom, for the current photo. */
  renderBottomBar?: (index: number) => ReactNode;
  updateIndex?: ((index: number) => void) | undefined;
  indexWillUpdate?: ((index: number) => void) | undefined;
  onClosePressed?: (event: GestureResponderEvent) => void;
  /** Called on a single tap, unless the photo is zoomed in. */
  onPress?: (index: number) => void;
  /** Removes the popup. */
  close: () => void;
  ref?: Ref<PhotoViewerHandle>;
}

/** The base of all full-screen photo viewers: opening, closing and the bars. */
export function PhotoViewer(props: PhotoViewerProps) {
  const { photos, showsPosition = false, onPress } = props;
  const [index, setIndex] = useState(props.initialIndex);
  // While this is true, the bars are not rendered and single taps are ignored.
  const [magnified, setMagnified] = useState(false);
  // Starts at 0, so the bars are transparent at first. As a shared value it can fade them without
  // a render.
  const openVal = useSharedValue(0);
  const slide = useRef<PhotosSlideHandle>(null);
  const focusRef = useAccessibilityFocus();

  // Fits the swipe, which has already taken the photo off the screen, and owners that go straight
  // on to another page.
  function leave() {
    showStatusBar();
    props.close();
  }
  // The owner's `close` is passed on as the callback for the end of the closing, so the viewer
  // stays mounted until the photo has arrived. Calling it here directly would cut the movement
  // off.
  const close = useCloseOnce(() => {
    showStatusBar();
    slide.current?.close(props.close);
  });
  useImperativeHandle(props.ref, () => ({ close, leave }));

  // The effect below runs once and would keep the `close` of the first render. The effect event
  // calls that of the latest render instead.
  const backButtonPressed = useEffectEvent(close);
  useEffect(() => {
    hideStatusBar();
    nodeIndex.modal.registerMountedComponent({ close: () => backButtonPressed() });
    return showStatusBar; // another popup may have replaced the viewer
  }, []);

  const barStyle = useAnimatedStyle(() => ({ opacity: openVal.get() }));

  return (
    <View ref={focusRef} style={StyleSheet.absoluteFill} collapsable={false}>
      <PhotosSlideView
        ref={slide}
        photos={photos}
        index={index}
        getBaseOrigin={props.getBaseOrigin}
        openVal={openVal}
        updateIndex={target => {
          // The slide view needs the index back as a prop: it decides which page gets the zoom and
          // the position of the thumbnail.
          setIndex(target);
          props.updateIndex?.(target);
        }}
        indexWillUpdate={props.indexWillUpdate}
        setPhotoMagnified={setMagnified}
        closeBySwiping={leave}
        onPress={() => {
          if (!magnified) onPress?.(index);
        }}
        basePhotoCoverColor={props.coverColor}
      />
      {!magnified && (
        <>
          <Animated.View style={[photoNavigation.container, styles.top, barStyle]}>
            <Touchable
              style={photoNavigation.closeButton}
              onPress={event => {
                // Runs before the closing starts, and for this button only: a swipe or the back
                // button doesn't reach it.
                props.onClosePressed?.(event);
                close();
              }}
            >
              <Text style={photoNavigation.closeButtonText} allowFontScaling={false}>
                닫기
              </Text>
            </Touchable>
            <Text
              style={[photoNavigation.title, styles.title]}
              allowFontScaling={false}
              numberOfLines={1}
            >
              {props.title}
            </Text>
            <View style={photoNavigation.indexContainer}>
              {showsPosition && (
                // Changes the photo for screen readers, which handle all swipes themselves.
                <View
                  accessible
                  accessibilityRole="adjustable"
                  aria-label="사진"
                  aria-valuetext={`${index + 1}/${photos.length}`}
                  accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
                  onAccessibilityAction={({ nativeEvent }) =>
                    slide.current?.turn(nativeEvent.actionName === 'increment' ? 1 : -1)
                  }
                >
                  <Text style={photoNavigation.index} allowFontScaling={false}>
                    {index + 1}
                    <Text style={styles.total}> / {photos.length}</Text>
                  </Text>
                </View>
              )}
            </View>
          </Animated.View>
          {props.renderBottomBar && (
            <Animated.View style={[styles.bottom, barStyle]}>
              {props.renderBottomBar(index)}
            </Animated.View>
          )}
        </>
      )}
    </View>
  );
}

interface AuthorProps {
  photoUrl: string | null;
  children: ReactNode;
}

/** The author of a photo. */
export function PhotoAuthor({ photoUrl, children }: AuthorProps) {
  return (
    <View style={styles.author}>
      <Avatar uri={photoUrl} style={styles.authorPhoto} />
      {children}
    </View>
  );
}

/**
 * Calls `onPress` without the press event, so a handler with optional parameters doesn't receive
 * it by mistake.
 */
export function PhotoMoreButton({ onPress }: { onPress: () => void }) {
  return (
    <Touchable
      aria-label="더보기"
      style={styles.more}
      pressedStyle={styles.morePressed}
      onPress={() => onPress()}
    >
      <Icon name="navigation/more_horizontal" size={24} color={color.background} />
    </Touchable>
  );
}

/**
 * `top` and `bottom` add the heights of the system bars, so that these don't cover the buttons.
 * With a `bottomBarHeight` of 34 the lower bar ends 44 above the edge of the screen.
 */
const styles = StyleSheet.create({
  top: { top: screen.statusBarHeight },
  title: { marginHorizontal: 8 },
  total: { color: 'rgba(255, 255, 255, 0.8)' },
  bottom: {
    position: 'absolute',
    right: 0,
    bottom: 10 + screen.bottomBarHeight,
    left: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: size.pageHorizontalPadding,
  },
  author: { flexDirection: 'row', alignItems: 'center', gap: 8, flexShrink: 1 },
  authorPhoto: {
    width: 32,
    height: 32,
    borderRadius: 16,
    borderWidth: hairline,
    borderColor: color.gray700,
  },
  more: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 4,
  },
  morePressed: { backgroundColor: '#111' },
});
