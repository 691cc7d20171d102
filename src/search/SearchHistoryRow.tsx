import { StyleSheet, View } from 'react-native';
import type { RecentUser } from '../core/recentlyUsed';
import type { IconName } from '../img/icons';
import { dismissKeyboard } from '../platform/keyboard';
import { Icon } from '../ui/Icon';
import { hairline } from '../ui/measures';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { UserLine } from './UserLine';

interface Props {
  icon: IconName;
  text: string;
  /** Shown instead of the icon and the text. */
  user?: RecentUser | undefined;
  onPress: () => void;
  /** Removes the entry from the history; without it the row has no button for that. */
  onDelete?: () => void;
}

/** A recent search, or a user, tag, place or item that was opened recently. */
export function SearchHistoryRow({ icon, text, user, onPress, onDelete }: Props) {
  function press() {
    onPress();
    dismissKeyboard();
  }
  return (
    <View style={styles.row}>
      <Touchable style={styles.entry} pressedStyle={styles.pressed} onPress={press}>
        {user ? (
          <UserLine user={user} />
        ) : (
          <>
            <Icon name={icon} size={20} color={color.gray600} />
            <Text numberOfLines={1} style={styles.text}>
              {text}
            </Text>
          </>
        )}
      </Touchable>
      {onDelete && (
        <Touchable
          aria-label={`${text} 삭제`}
          series="delete"
          style={styles.delete}
          onPress={onDelete}
        >
          <Icon name="navigation/close" size={16} color={color.gray500} />
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    minHeight: 52,
    // Neighbouring rows share one line. A browser rounds to whole points: a smaller margin shows two.
    marginTop: -1,
    borderTopWidth: hairline,
    borderBottomWidth: hairline,
    borderColor: color.gray300,
    backgroundColor: color.background,
  },
  entry: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 10,
    paddingLeft: size.pageHorizontalPadding,
  },
  pressed: { backgroundColor: color.gray300 },
  text: { ...typography.body, flex: 1, marginLeft: 12 },
  // Large enough to press without opening the row.
  delete: { alignItems: 'center', justifyContent: 'center', width: 52 },
});
