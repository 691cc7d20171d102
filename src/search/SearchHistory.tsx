import { useCallback, useEffect, useState } from 'react';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import type { QueryEntry, RecentUser } from '../core/recentlyUsed';
import type { IconName } from '../img/icons';
import { ActivityIndicatorLarge } from '../ui/ActivityIndicatorLarge';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { KeyboardScrollView } from './KeyboardScrollView';
import { SearchHistoryRow } from './SearchHistoryRow';

export interface HistoryEntry {
  key: string;
  icon: IconName;
  text: string;
  user?: RecentUser;
  open: () => void;
  remove: () => void;
}

interface Props<Recent> {
  /** The name of the list in usage events. */
  name: 'places' | 'users' | 'posts' | 'items';
  heading: string;
  read: () => Promise<Recent>;
  entries: (recent: Recent) => HistoryEntry[];
  footer?: ReactElement;
}

/** The recent searches, shown while the search field is empty. */
export function SearchHistory<Recent>(props: Props<Recent>) {
  const { name, heading, read, entries, footer } = props;
  const [recent, setRecent] = useState<Recent | null>(null);
  const refresh = useCallback(() => void read().then(setRecent), [read]);
  useEffect(() => nodeIndex.actions.log(`component_loaded:search_history_${name}`), [name]);
  useEffect(refresh, [refresh]);
  const listed = recent === null ? null : entries(recent);
  return (
    <KeyboardScrollView style={[styles.history, footer && styles.background]}>
      <Text role="heading" style={styles.heading}>
        {heading}
      </Text>
      {!listed && <ActivityIndicatorLarge color={color.orange500} />}
      {listed?.length === 0 && <Text style={styles.nothing}>검색 기록이 없습니다.</Text>}
      {listed?.map(({ open, remove, ...entry }) => (
        <SearchHistoryRow
          {...entry}
          key={entry.key}
          onPress={() => {
            open();
            refresh();
          }}
          onDelete={() => {
            remove();
            refresh();
          }}
        />
      ))}
      {footer}
    </KeyboardScrollView>
  );
}

/** Entries for the recent search texts. */
export const queryEntries = (
  queries: QueryEntry[],
  search: (text: string) => void,
  remove: (query: QueryEntry) => void,
): HistoryEntry[] =>
  queries.map(query => ({
    key: `query ${query.eid}`,
    icon: 'navigation/search',
    text: query.text,
    open: () => search(query.text),
    remove: () => remove(query),
  }));

/** Treats a list that cannot be read as empty. */
export const orEmpty = <Entry,>(list: Promise<Entry[]>): Promise<Entry[]> => list.catch(() => []);

const styles = StyleSheet.create({
  history: { flex: 1 },
  background: { backgroundColor: color.gray150 },
  heading: {
    ...typography.body,
    ...fixFontWeight('700'),
    paddingTop: 16,
    paddingBottom: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    color: color.gray800,
    backgroundColor: color.background,
  },
  nothing: {
    ...typography.body,
    paddingVertical: 32,
    color: color.gray700,
    textAlign: 'center',
    backgroundColor: color.background,
  },
});
