import { useImperativeHandle, useState } from 'react';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AccessibilityActionEvent, StyleProp, ViewStyle } from 'react-native';
import { Gesture, GestureDetector } from 'react-native-gesture-handler';
import type { GestureType } from 'react-native-gesture-handler';
import { requireLogin } from '../../core/requireLogin';
import { acceptsTap } from '../../platform/doubleTaps';
import { selectionHaptic } from '../../platform/haptics';
import { Star } from './Star';

interface StarRatingProps {
  /** 0 for no rating, or 1 to 5 in steps of 0.5. */
  rating: number;
  /** Must update `rating`. Otherwise the stars return to the previous value. */
  rate: (value: number) => void;
  cancelRating: () => void;
  style?: StyleProp<ViewStyle>;
  /** The pan gesture, for other gestures that must wait for it. */
  ref?: Ref<GestureType | undefined>;
}

const STAR_WIDTH = 52;
const ROW_WIDTH = 5 * STAR_WIDTH;

/** The rating at a touch position. The first star counts only as a whole, the others in halves. */
function ratingAt(x: number, width: number): number {
  const inRow = x - (width - ROW_WIDTH) / 2;
  if (inRow < 0) return 0;
  return Math.min(5, Math.max(1, (Math.floor((2 * inRow) / STAR_WIDTH) + 1) / 2));
}

/** Asks guests to log in. They still get the haptic feedback of a rating. */
function mayRate(): boolean {
  const isUser = requireLogin();
  if (!isUser) selectionHaptic();
  return isUser;
}

/** Five large stars for rating by dragging or tapping. */
export function StarRating({ rating, rate, cancelRating, style, ref }: StarRatingProps) {
  const [width, setWidth] = useState(0);
  // The rating during a drag: a new `rating` from outside must not move the stars under the finger.
  const [draggedRating, setDraggedRating] = useState<number | null>(null);
  const shown = draggedRating ?? rating;

  function dragged(x: number) {
    const value = ratingAt(x, width);
    if (value !== shown) selectionHaptic();
    setDraggedRating(value);
  }
  function dragEnded(x: number, completed: boolean) {
    if (completed && mayRate()) commit(ratingAt(x, width));
    setDraggedRating(null);
  }
  function commit(value: number) {
    if (value === 0) cancelRating();
    else rate(value);
  }
  function choose(value: number) {
    if (!mayRate()) return;
    selectionHaptic();
    commit(value);
  }
  function tapped(x: number) {
    const value = ratingAt(x, width);
    // A quick double tap must not remove the rating that it has just set.
    if (!acceptsTap(value === shown ? 'no stars' : 'stars')) return;
    if (value > 0 || shown > 0) choose(value === shown ? 0 : value);
  }
  function adjusted({ nativeEvent }: AccessibilityActionEvent) {
    const up = nativeEvent.actionName === 'increment';
    const next = up ? Math.max(1, shown + 0.5) : shown - 0.5;
    choose(next < 1 ? 0 : Math.min(5, next));
  }

  const pan = Gesture.Pan()
    .runOnJS(true)
    // Vertical movement scrolls the page.
    .activeOffsetX([-10, 10])
    .failOffsetY([-10, 10])
    .onStart(event => dragged(event.x))
    .onUpdate(event => dragged(event.x))
    .onEnd((event, completed) => dragEnded(event.x, completed));
  useImperativeHandle(ref, () => pan);
  const tap = Gesture.Tap()
    .runOnJS(true)
    .onEnd((event, completed) => {
      if (completed) tapped(event.x);
    });

  return (
    <View style={style}>
      <GestureDetector gesture={Gesture.Race(pan, tap)} touchAction="pan-y">
        <View
          style={styles.touchArea}
          collapsable={false}
          onLayout={event => setWidth(event.nativeEvent.layout.width)}
          accessible
          accessibilityRole="adjustable" // VoiceOver cannot adjust the `slider` role
          aria-label="별점"
          // No `aria-valuenow`, because TalkBack would first read it as whole stars.
          aria-valuetext={shown > 0 ? `${shown}점` : '평가 안 함'}
          accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
          onAccessibilityAction={adjusted}
        >
          {[1, 2, 3, 4, 5].map(star => (
            <View key={star} style={styles.star}>
              <Star filled={shown >= star ? 1 : shown >= star - 0.5 ? 0.5 : 0} size={36} />
            </View>
          ))}
        </View>
      </GestureDetector>
    </View>
  );
}

const styles = StyleSheet.create({
  touchArea: { flexDirection: 'row', justifyContent: 'center' },
  star: { width: STAR_WIDTH, paddingHorizontal: 8, paddingVertical: 24 },
});
