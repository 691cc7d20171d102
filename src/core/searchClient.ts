import { settings } from '../platform/settings';
import type { SearchQuestions } from '../util/questions';
import { ask, openQuery } from './apiClient';
import type { Ask, Query } from './graphqlText';

/** The search host: the same questions and answers as the API, in its own place. */
export const searchClient = {
  /** The newest request. A search text that changes aborts it. */
  lastXhr: null as XMLHttpRequest | null,

  query: (async (query: Query, options?: { timeout?: number }) => {
    const open = () => (searchClient.lastXhr = openQuery(settings.servers.search, options));
    return ask(open, query, xhr => xhr.getResponseHeader('Set-Session-Token'));
  }) as Ask<SearchQuestions, { timeout?: number }>,
};
