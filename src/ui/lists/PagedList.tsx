import type { ReactElement } from 'react';
import type { PagedListNode } from '../../core/pagedList';
import { useNode } from '../../core/useNode';
import { LoadingOrError } from '../LoadingOrError';
import type { ListProps } from './List';

interface Props<Entry> {
  node: PagedListNode<Entry>;
  /** Shown instead of the list if the server has no entries. */
  empty?: ReactElement;
  /** Renders the list itself. */
  children: (list: Pick<ListProps<Entry>, 'data' | 'id' | 'onEnd' | 'handle'>) => ReactElement;
}

/** A paged list from the server. Until there are entries, it shows a spinner or the error of the first request. */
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
