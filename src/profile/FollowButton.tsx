import { StyleSheet } from 'react-native';
import { userBlock } from '../ui/styles/userBlock';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';

interface Props {
  followed: boolean;
  follow: () => void;
  unfollow: () => void;
  /** Beside a text that needs the room. */
  small?: boolean;
}

/** Says whether the viewer follows somebody, and changes it. */
export function FollowButton({ followed, follow, unfollow, small = false }: Props) {
  const font = small ? typography.titleTertiary : typography.titleSecondary;
  return (
    <Touchable
      key={String(followed)}
      style={[userBlock.followButton, followed ? styles.outlined : styles.filled]}
      onPress={followed ? unfollow : follow}
    >
      <Text
        allowFontScaling={false}
        style={[font, { color: followed ? color.gray800 : color.background }]}
      >
        {followed ? '팔로잉' : '팔로우'}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  filled: { backgroundColor: color.orange500 },
  outlined: { borderWidth: 1, borderColor: color.gray400, backgroundColor: color.background },
});
