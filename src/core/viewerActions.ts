import type { Received } from '../util/convertRecords';
import { apiClient } from './apiClient';
import type { Query } from './graphqlText';
import { startQuestion } from './lateAnswers';

// Places and items are rated, kept and corrected in the same way.

/**
 * Sends what the viewer did with a place or item and gives back the fresh record. `taken` hears of the
 * record first, unless there was a login or logout meanwhile.
 */
export async function sendAction<R extends object>(
  [area, name]: ['places' | 'items', string],
  query: Query,
  convert: (received: Received<R>) => R,
  taken: (record: R) => void,
): Promise<R | null> {
  const isWanted = startQuestion();
  const answer =
    await apiClient.query<Record<typeof area, Record<string, Received<R> | null>>>(query);
  const received = answer[area][name];
  if (!received) return null;
  const record = convert(received);
  if (isWanted()) taken(record);
  return record;
}

/** Sends a correction of a place or item; meanwhile, and no longer, its node says so. */
export async function sendEdit<Data>(
  node: { setState(partial: { isFetching: boolean }): void },
  query: Query,
): Promise<Data> {
  const isWanted = startQuestion();
  node.setState({ isFetching: true });
  try {
    return await apiClient.query<Data>(query);
  } finally {
    if (isWanted()) node.setState({ isFetching: false });
  }
}
