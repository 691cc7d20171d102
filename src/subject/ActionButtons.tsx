/*
 * Renders a row of icon buttons that share the width: one that adds or removes the viewer's
 * bookmark, one for writing a review, and those that the caller passes as children. The row reads
 * from the page's node whether the subject is there and whether bookmarking is under way, and
 * expresses both as a null `onPress`. `ActionButton` derives the disabled state and the gray tint
 * from that null, so no second flag can contradict it.
 */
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

/** The labels of the button that pins a place or saves an item, or undoes that. */
interface BookmarkButton {
  label: string;
  icon: IconName;
  /** The usage event for a press. */
  event: string;
}

interface Props {
  page: SubjectPageNode & ReturnType<typeof makeBookmarking> & { showWritePage: () => void };
  eid: string;
  isBookmarked: boolean;
  bookmark: BookmarkButton;
  removeBookmark: BookmarkButton;
  /** Further `ActionButton`s. */
  children: ReactNode;
}

/** The row of actions for a place or item. Those that are not available yet are disabled. */
export function ActionButtons({
  page,
  eid,
  isBookmarked,
  bookmark,
  removeBookmark,
  children,
}: Props) {
  const { actions } = nodeIndex;
  // Holds back the review button only. The bookmark button works before the subject is there, as
  // it needs just `eid`.
  const isLoaded = useNode(page, ({ subject }) => subject !== null);
  const isBookmarking = useNode(page, state => state.isBookmarking);
  // Returns a handler and runs nothing yet. The event parameters are computed at the press, not
  // while rendering. Actions such as `page.showWritePage` are handed over detached from `page`, so
  // they can't rely on `this`.
  const pressHandler = (event: string, action: () => void) => () =>
    actions.do(action, event, page.eventParamsOf(eid));

  // The different keys make React replace the bookmark button when `isBookmarked` changes, so no
  // press state carries over from adding to removing.
  return (
    <View style={styles.row}>
      {isBookmarked ? (
        <ActionButton
          key="remove"
          {...removeBookmark}
          isOn
          onPress={pressHandler(removeBookmark.event, page.confirmRemoval)}
        />
      ) : (
        <ActionButton
          key="add"
          {...bookmark}
          onPress={
            isBookmarking ? null : pressHandler(bookmark.event, () => void page.bookmark(eid))
          }
        />
      )}
      <ActionButton
        label="리뷰쓰기"
        icon="action/write"
        onPress={isLoaded ? pressHandler('button:write_review', page.showWritePage) : null}
      />
      {children}
    </View>
  );
}

interface ActionButtonProps {
  label: string;
  icon: IconName;
  isOn?: boolean;
  /** Null disables the button. */
  onPress: (() => void) | null;
}

export function ActionButton({ label, icon, isOn = false, onPress }: ActionButtonProps) {
  // Being disabled wins over `isOn`: a button that is on but has a null `onPress` is gray, not
  // orange.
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
