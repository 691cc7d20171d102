import { settings } from '../platform/settings';
import { finishQuery, openQuery } from './apiClient';
import type { Query } from './graphqlText';

/** The search host: the same questions and answers as the API, in its own place. */
export const searchClient = {
  /** The newest request. A search text that changes aborts it. */
  lastXhr: null as XMLHttpRequest | null,

  async query<Data>(query: Query, { timeout = 0 }: { timeout?: number } = {}): Promise<Data> {
    const xhr = openQuery(settings.servers.search, { timeout });
    searchClient.lastXhr = xhr;
    return finishQuery(xhr, query, () => xhr.getResponseHeader('Set-Session-Token'));
  },
};
