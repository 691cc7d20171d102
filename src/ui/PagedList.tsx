import type { ReactElement } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { PagedListNode } from '../core/pagedList';
import { useNode } from '../core/useNode';
import { ErrorViewHome } from './ErrorViewHome';
import type { ListProps } from './List';
import { color } from './theme';

interface Props<Entry> {
  node: PagedListNode<Entry>;
  /** Stands in place of the list when the server has nothing. */
  empty?: ReactElement;
  /** Draws the list itself. */
  children: (list: Pick<ListProps<Entry>, 'data' | 'id' | 'onEnd' | 'handle'>) => ReactElement;
}

/** A list from the server; before it the first load, or the failure of that. */
export function PagedList<Entry>({ node, empty, children }: Props<Entry>) {
  const { loadingStatus, errorMessage, entries } = useNode(node);
  if (entries.length > 0) {
    return children({ data: entries, id: node.id, onEnd: node.endReached, handle: node.list });
  }
  if (loadingStatus === 'LOADED') return empty ?? null;
  if (loadingStatus === 'LOADING') return <Busy />;
  return (
    <View style={styles.failed}>
      <ErrorViewHome
        errorType={loadingStatus}
        errorMessage={errorMessage}
        retry={() => void node.fetch()}
      />
    </View>
  );
}

/** Stands at the top of what is on its way. */
export function Busy() {
  return (
    <View style={styles.busy}>
      <ActivityIndicator color={color.gray600} aria-label="불러오는 중" />
    </View>
  );
}

const styles = StyleSheet.create({
  failed: { flex: 1, backgroundColor: color.background },
  busy: { alignItems: 'center', justifyContent: 'center', height: 80 },
});
