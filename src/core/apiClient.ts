import { readSessionToken } from '../platform/request';
import { settings } from '../platform/settings';
import { changes } from '../util/apiTypes';
import type { ApiQueries } from '../util/apiTypes';
import type { ErrorType } from '../util/errorTexts';
import { device } from './deviceNode';
import { queryBody } from './graphqlText';
import type { Query, RunQuery } from './graphqlText';
import { QueryError, toQueryError } from './QueryError';
import { deviceHeaders, openRequest, positionHeader, readJson, sendRequest } from './request';
import { createPost, signup, updatePost, updateUserProfile } from './uploads';

interface QueryOptions {
  /** In seconds; 10 when nothing is said. */
  timeout?: number;
  /** A refresh that a push started while the app lay in the background. */
  background?: boolean;
}

interface Answer<Data> {
  data: Data;
  error?: { type: ErrorType; message?: string } | null;
}

export function openQuery(
  server: string,
  { timeout = 10, background }: QueryOptions = {},
): XMLHttpRequest {
  const headers = {
    ...deviceHeaders(),
    'Advertising-Id': device.state.advertisingId ?? '',
    'Location-Status': device.state.locationStatus,
    'Content-Type': 'application/json',
    Background: background ? '1' : '0',
    ...positionHeader(),
  };
  return openRequest(`${server}/graphql`, headers, timeout);
}

/** A request over a dead connection fails within this time (milliseconds). */
const AT_ONCE = 1000;

const changesSomething = ([text]: Query) => text.split(/\W+/).some(name => changes.has(name));

/**
 * Sends the query in a request that `open` makes. Every query is a POST, and an iPhone does not repeat a POST
 * whose connection was dead. So this does, once, unless the query changes something on the server.
 */
async function sendQuery(open: () => XMLHttpRequest, query: Query): Promise<XMLHttpRequest> {
  const body = queryBody(query);
  async function send() {
    const xhr = open();
    await sendRequest(xhr, body);
    return xhr;
  }
  const start = Date.now();
  try {
    return await send();
  } catch (error) {
    const isDead = toQueryError(error).type === 'NETWORK_ERROR' && Date.now() - start < AT_ONCE;
    if (!isDead || changesSomething(query)) throw error;
    return send();
  }
}

/** The caller gets the data once a new session token is kept. */
export async function runQuery<Data>(
  open: () => XMLHttpRequest,
  query: Query,
  readToken: (xhr: XMLHttpRequest) => string | null,
): Promise<Data> {
  const requestNumber = device.countRequest();
  const xhr = await sendQuery(open, query);
  await device.setSessionToken(readToken(xhr), requestNumber);
  const { data, error } = readJson(xhr) as Answer<Data>;
  if (error) throw new QueryError(error.type, error.message);
  return data;
}

/** The service's API. Changes go the same way as queries. */
export const apiClient = {
  query: (async (query: Query, options?: QueryOptions) =>
    runQuery(() => openQuery(settings.servers.api, options), query, readSessionToken)) as RunQuery<
    ApiQueries,
    QueryOptions
  >,
  signup,
  updateUserProfile,
  createPost,
  updatePost,
};
