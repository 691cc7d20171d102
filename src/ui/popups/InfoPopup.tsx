/*
 * Draws a dimmed layer with a centred card on it and fades both in and out with a single opacity
 * value. The two exported popups differ only in the `isLong` they pass to `Card`. A tap on the
 * dimmed layer runs `cancel` at once and starts the fade to 0. `close` follows only when that fade
 * ends, so the popup has to stay mounted until then.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { screen } from '../../platform/screen';
import { useAccessibilityFocus } from '../../platform/screenReader';
import { easeOutCubic } from '../../util/easing';
import { ScrollView } from '../lists/ScrollView';
import { Text } from '../Text';
import { color, elevation, size, typography } from '../theme';
import { Touchable } from '../Touchable';
import { useCloseOnce } from './BottomSheet';

type Props = {
  title: string;
  description: string;
  /** Called on a tap outside the card. */
  cancel?: (() => void) | undefined;
  close: () => void;
};

const timing = { duration: 200, easing: easeOutCubic };

/** A short explanation in the middle of the window. A tap outside the card closes it. */
export function InfoPopup(props: Props) {
  return <Card {...props} isLong={false} />;
}

/** Like `InfoPopup`, but for long texts. */
export function InfoLongPopup(props: Props) {
  return <Card {...props} isLong />;
}

/**
 * `isLong` changes styles alone: a lower height limit, left-aligned text, and vertical padding on
 * the title and description instead of around the content.
 */
function Card({ title, description, cancel, close, isLong }: Props & { isLong: boolean }) {
  const focusRef = useAccessibilityFocus();
  const opacity = useSharedValue(0);
  useEffect(() => {
    opacity.set(withTiming(1, timing));
  }, [opacity]);
  const fadeStyle = useAnimatedStyle(() => ({ opacity: opacity.get() }));

  // The guard wraps the fade, not just `close`. A second tap during the 200 ms therefore neither
  // restarts the fade nor runs `cancel` again.
  const closeOnce = useCloseOnce(() => {
    // The callback of `withTiming` runs on the UI thread, so `close` has to be scheduled back on
    // the JS thread. A tap during the fade-in starts from the opacity reached so far, for example
    // from 0.4 down to 0.
    opacity.set(withTiming(0, timing, () => scheduleOnRN(close)));
  });

  return (
    <View role="dialog" aria-modal aria-label={title} style={styles.window}>
      <Animated.View style={[StyleSheet.absoluteFill, fadeStyle]}>
        <Touchable
          aria-label="닫기"
          style={styles.dim}
          pressedStyle={null}
          onPress={() => closeOnce(cancel)}
        />
      </Animated.View>
      <Animated.View ref={focusRef} style={[styles.card, isLong && styles.longCard, fadeStyle]}>
        <ScrollView contentContainerStyle={[styles.content, !isLong && styles.shortContent]}>
          <Text role="heading" style={[styles.title, isLong && styles.longTitle]}>
            {title}
          </Text>
          <Text style={[styles.description, isLong && styles.longDescription]}>{description}</Text>
        </ScrollView>
      </Animated.View>
    </View>
  );
}

/**
 * At a screen height of 800, a card grows to at most 640 and a long one to 560, because `longCard`
 * comes after `card` in the style array. Text beyond that scrolls.
 */
const styles = StyleSheet.create({
  window: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  dim: { flex: 1, backgroundColor: 'rgba(0, 0, 0, 0.3)' },
  card: {
    ...elevation.elevation4,
    width: 320,
    maxHeight: 0.8 * screen.height,
    borderRadius: size.cardBorderRadius,
  },
  longCard: { maxHeight: 0.7 * screen.height },
  content: { alignItems: 'center', paddingHorizontal: size.pageHorizontalPadding },
  shortContent: { paddingVertical: size.componentVerticalPadding },
  title: {
    ...typography.titleSecondary,
    paddingBottom: size.componentVerticalPadding - 4,
    color: color.orange500,
    textAlign: 'center',
  },
  longTitle: { paddingTop: size.componentVerticalPadding },
  description: {
    ...typography.subPrimary,
    width: 260,
    color: color.gray800,
    textAlign: 'center',
  },
  longDescription: { paddingBottom: size.componentVerticalPadding, textAlign: 'left' },
});
