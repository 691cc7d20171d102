import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import type { IconName } from '../img/icons';
import { Avatar } from '../ui/Avatar';
import { Icon } from '../ui/Icon';
import { headerTop } from '../ui/measures';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { startOf } from '../util/characters';
import type { PostMapNode } from './makePostMap';

export interface PostMapBarProps {
  view: PostMapNode;
  /** Shown in the bar above the list. */
  title: string;
  /** Undefined until the user is known. */
  name: string | undefined;
  profileImageUrl: string | null | undefined;
  /** Undefined on the first page of a tab. */
  back?: (() => void) | undefined;
  showActions?: (() => void) | undefined;
}

/** iOS sends no touches to views with an opacity below 0.01. */
const MIN_OPACITY = 0.011;

/** Truncates names longer than 8 characters to leave room for the rest of the text. */
const truncate = (name: string) => (name.length > 8 ? `${startOf(name, 7)}...` : name);

/** The buttons over the map. As the sheet moves up, they fade into the navigation bar of the list. */
export function PostMapBar(props: PostMapBarProps) {
  const { view, title, name, profileImageUrl = null, back, showActions } = props;
  const { resting, list, measures } = view.sheet;
  const { halfOpen, open } = measures.offsets;
  const mapButtonsStyle = useAnimatedStyle(() => {
    const shown = (resting.get() - halfOpen) / (open - halfOpen);
    return { opacity: Math.min(1, Math.max(0, shown)) };
  });
  const listBarStyle = useAnimatedStyle(() => {
    const shown = (halfOpen - resting.get()) / halfOpen;
    return { opacity: Math.min(1, Math.max(MIN_OPACITY, shown)) };
  });

  return (
    <>
      <View style={styles.floating} aria-hidden>
        {back ? <RoundIcon name="navigation/back" /> : <View style={styles.blank} />}
        {name !== undefined && (
          <Animated.View style={[styles.capsule, mapButtonsStyle]}>
            <Avatar uri={profileImageUrl} style={styles.avatar} />
            <Text numberOfLines={1} allowFontScaling={false} style={styles.text}>
              {truncate(name)}님의 포스트
            </Text>
          </Animated.View>
        )}
        {showActions ? (
          <RoundIcon name="navigation/more_horizontal" />
        ) : (
          <View style={styles.blank} />
        )}
      </View>
      <Animated.View style={[styles.bar, listBarStyle]}>
        <NavigationHeader
          style={styles.aboveList}
          title={title}
          onPressTitle={() => list.current?.scrollTo(0, true)}
          onPressBack={back}
          onPressMore={showActions}
        />
      </Animated.View>
    </>
  );
}

const RoundIcon = ({ name }: { name: IconName }) => (
  <View style={styles.round}>
    <Icon name={name} size={24} color={color.background} />
  </View>
);

const overlay = 'rgba(0, 0, 0, 0.5)';

const styles = StyleSheet.create({
  floating: {
    position: 'absolute',
    top: headerTop,
    right: size.pageHorizontalPadding - 8,
    left: size.pageHorizontalPadding - 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 6,
    pointerEvents: 'none',
  },
  round: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: overlay,
  },
  blank: { width: 40, height: 40 },
  capsule: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    paddingRight: 12,
    paddingLeft: 8,
    borderRadius: 20,
    backgroundColor: overlay,
  },
  avatar: {
    width: 24,
    height: 24,
    marginRight: 6,
    borderRadius: 12,
    backgroundColor: color.gray500,
  },
  text: { ...typography.titleTertiary, flexShrink: 1, color: color.background },
  bar: { position: 'absolute', top: 0, right: 0, left: 0 },
  // Reaches down to the top of the list when the sheet is fully open.
  aboveList: { paddingBottom: Math.max(4, headerTop - 40) },
});
