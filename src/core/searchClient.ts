import { settings } from '../platform/settings';
import type { SearchQueries } from '../util/apiTypes';
import { openQuery, runQuery } from './apiClient';
import type { Query, RunQuery } from './graphqlText';

/** The client of the search server, which works like the API but has its own queries. */
export const searchClient = {
  /** The last request. It is aborted when the search text changes. */
  lastXhr: null as XMLHttpRequest | null,

  query: (async (query: Query, options?: { timeout?: number }) => {
    const open = () => (searchClient.lastXhr = openQuery(settings.servers.search, options));
    return runQuery(open, query, xhr => xhr.getResponseHeader('Set-Session-Token'));
  }) as RunQuery<SearchQueries, { timeout?: number }>,
};
