import { useState } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import type { IconName } from '../img/icons';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { makeBookmarking } from './bookmarking';
import type { SubjectPageNode } from './makeSubjectPage';

/** The button that keeps a place or item, while it is kept and while it is not. */
interface BookmarkButton {
  label: string;
  icon: IconName;
  /** Names the press in usage events. */
  event: string;
}

interface Props {
  page: SubjectPageNode & ReturnType<typeof makeBookmarking> & { showWritePage: () => void };
  eid: string;
  isBookmarked: boolean;
  bookmark: BookmarkButton;
  removeBookmark: BookmarkButton;
  /** What else there is to do, as `ActionButton`s. */
  children: ReactNode;
}

/** What people do with a place or item, each one tap away. What nobody can do yet is pale. */
export function ActionButtons({
  page,
  eid,
  isBookmarked,
  bookmark,
  removeBookmark,
  children,
}: Props) {
  const { actions } = nodeIndex;
  const isLoaded = useNode(page, ({ subject }) => subject !== null);
  const [isBookmarking, setBookmarking] = useState(false);
  const press = (event: string, action: () => void) => () =>
    actions.do(action, event, page.eventParamsOf(eid));

  function startBookmarking() {
    setBookmarking(true);
    void page.bookmark(eid).finally(() => setBookmarking(false));
  }
  return (
    <View style={styles.row}>
      {isBookmarked ? (
        <ActionButton
          key="let go"
          {...removeBookmark}
          isOn
          onPress={press(removeBookmark.event, page.confirmRemoval)}
        />
      ) : (
        <ActionButton
          key="keep"
          {...bookmark}
          onPress={isBookmarking ? null : press(bookmark.event, startBookmarking)}
        />
      )}
      <ActionButton
        label="리뷰쓰기"
        icon="action/write"
        onPress={isLoaded ? press('button:write_review', page.showWritePage) : null}
      />
      {children}
    </View>
  );
}

interface ActionButtonProps {
  label: string;
  icon: IconName;
  isOn?: boolean;
  /** Null while there is nothing to do. */
  onPress: (() => void) | null;
}

export function ActionButton({ label, icon, isOn = false, onPress }: ActionButtonProps) {
  const tint = !onPress ? color.gray400 : isOn ? color.orange600 : color.gray800;
  return (
    <Touchable style={styles.button} disabled={!onPress} onPress={onPress}>
      <Icon name={icon} size={24} color={tint} />
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.label, { color: tint }]}>
        {label}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 4 },
  button: { flex: 1, alignItems: 'center', gap: 4, paddingVertical: 8 },
  label: { ...typography.bodyTertiary, ...fixFontWeight('500') },
});
