import type { ReactElement } from 'react';
import type { PagedListNode } from '../../core/pagedList';
import { useNode } from '../../core/useNode';
import { LoadingOrError } from '../LoadingOrError';
import type { ListProps } from './List';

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
  return (
    <LoadingOrError
      status={loadingStatus}
      errorMessage={errorMessage}
      retry={() => void node.fetch()}
    />
  );
}
