/*
 * Shows the memo and link that belong to the viewer's bookmark. If both are empty strings, there
 * is just the date with a label that invites to add them; otherwise a box shows whichever exists,
 * with a button to edit. Both buttons run `page.editMemo` and differ in the usage event, and the
 * component itself changes no data.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { formatDateSimple } from '../util/dateTexts';
import type { SubjectPageNode } from './makeSubjectPage';

interface Props {
  page: SubjectPageNode & { editMemo: () => void };
  /** The viewer's pin of the place or save of the item. */
  bookmark: { memo: string; linkUrl: string; createdAt: Date };
  /** What the viewer did on that date, such as "핀함". */
  actionLabel: string;
  /**
   * Stands next to the date while memo and link are both empty.
   */
  addLabel: string;
  /** Shown if there is a link, but no memo. */
  emptyText?: string;
}

/** The viewer's memo and link, or a button to add them. */
export function Memo({ page, bookmark, actionLabel, addLabel, emptyText }: Props) {
  const { actions, routes } = nodeIndex;
  const { memo, linkUrl, createdAt } = bookmark;
  const date = `${formatDateSimple(createdAt)} ${actionLabel}`;
  // Builds a handler for one usage event. `page.editMemo` is handed over detached from `page`, so
  // it can't rely on `this`, and `page.ids` is read at the press.
  const edit = (event: string) => () => actions.do(page.editMemo, event, page.ids);

  // The comparison is exact: a memo of a single space counts as content and leads to the box.
  if (memo === '' && linkUrl === '') {
    return (
      <Touchable style={styles.addButton} onPress={edit('link_pressed:add_memo')}>
        <Text style={styles.date}>{date}</Text>
        <Text style={styles.add}>{addLabel}</Text>
      </Touchable>
    );
  }
  // At least one of the two exists from here on. With a link alone, `emptyText` takes the place of
  // the memo, or nothing does if it was not passed. With a memo alone, the last line holds just
  // the date.
  return (
    <View style={styles.box}>
      <View style={styles.line}>
        <Text style={styles.title}>메모</Text>
        <Touchable style={styles.edit} hitSlop={8} onPress={edit('button_pressed:edit_memo')}>
          <Text style={styles.editText}>수정</Text>
        </Touchable>
      </View>
      {memo !== '' && <Text style={styles.memo}>{memo}</Text>}
      {memo === '' && emptyText !== undefined && <Text style={styles.emptyText}>{emptyText}</Text>}
      <View style={styles.line}>
        {linkUrl !== '' && (
          <Touchable
            role="link"
            style={styles.link}
            hitSlop={8}
            onPress={() => void routes.showWebView(linkUrl, 'FloatFromBottom')}
          >
            <Icon name="action/link" size={20} color={color.gray700} />
            <Text style={styles.linkText}>링크</Text>
          </Touchable>
        )}
        <Text style={[styles.date, styles.right]}>{date}</Text>
      </View>
    </View>
  );
}

/**
 * `right` matters when there is no link: `space-between` puts a single child at the start of the
 * line, and the automatic margin moves the date to the end.
 */
const styles = StyleSheet.create({
  addButton: { flexDirection: 'row', gap: 8, paddingVertical: 8, marginBottom: 8 },
  date: { ...typography.bodySecondary, color: color.gray700 },
  add: { ...typography.titleTertiary, color: color.orange600 },
  box: { gap: 8, marginBottom: 12, padding: 12, borderRadius: 8, backgroundColor: color.gray150 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...typography.titleTertiary, color: color.gray800 },
  edit: {
    paddingVertical: 2,
    paddingHorizontal: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: color.gray400,
  },
  editText: { ...typography.bodyTertiary, color: color.gray800 },
  memo: { ...typography.body, color: color.gray800 },
  emptyText: { ...typography.body, color: color.gray500 },
  link: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  linkText: {
    ...typography.bodySecondary,
    ...fixFontWeight('500'),
    color: color.gray800,
    textDecorationLine: 'underline',
  },
  right: { marginLeft: 'auto' },
});
