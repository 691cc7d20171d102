import { settings } from '../platform/settings';
import type { SearchQueries } from '../util/apiTypes';
import { openQuery, runQuery } from './apiClient';
import type { Query, RunQuery } from './graphqlText';

/** The search host: the same queries and answers as the API, in its own place. */
export const searchClient = {
  /** The newest request. A search text that changes aborts it. */
  lastXhr: null as XMLHttpRequest | null,

  query: (async (query: Query, options?: { timeout?: number }) => {
    const open = () => (searchClient.lastXhr = openQuery(settings.servers.search, options));
    return runQuery(open, query, xhr => xhr.getResponseHeader('Set-Session-Token'));
  }) as RunQuery<SearchQueries, { timeout?: number }>,
};
