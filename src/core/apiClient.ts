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
  /** In seconds; 10 if it is missing or 0. */
  timeout?: number;
  /** A push notification has started this refresh while the app was in the background. */
  background?: boolean;
}

interface QueryResponse<Data> {
  data: Data;
  error?: { type: ErrorType; message?: string } | null;
}

export function openQuery(
  server: string,
  { timeout = 0, background }: QueryOptions = {},
): XMLHttpRequest {
  const headers = {
    ...deviceHeaders(),
    'Advertising-Id': device.state.advertisingId ?? '',
    'Location-Status': device.state.locationStatus,
    'Content-Type': 'application/json',
    Background: background ? '1' : '0',
    ...positionHeader(),
  };
  return openRequest(`${server}/graphql`, headers, timeout === 0 ? 10 : timeout);
}

/** A request over a dead connection fails within this time (milliseconds). */
const DEAD_CONNECTION_TIME = 1000;

const isMutation = ([text]: Query) => text.split(/\W+/).some(name => changes.has(name));

/**
 * Sends the query with the request that `open` creates. Every query is a POST, and iOS does not retry a POST
 * that was sent over a dead connection. This function retries it once, unless the query is a mutation.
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
    const isDeadConnection =
      toQueryError(error).type === 'NETWORK_ERROR' && Date.now() - start < DEAD_CONNECTION_TIME;
    if (!isDeadConnection || isMutation(query)) throw error;
    return send();
  }
}

/** Resolves with the data after a new session token has been stored. */
export async function runQuery<Data>(
  open: () => XMLHttpRequest,
  query: Query,
  readToken: (xhr: XMLHttpRequest) => string | null,
): Promise<Data> {
  const requestNumber = device.countRequest();
  const xhr = await sendQuery(open, query);
  await device.setSessionToken(readToken(xhr), requestNumber);
  const { data, error } = readJson(xhr) as QueryResponse<Data>;
  if (error) throw new QueryError(error.type, error.message);
  return data;
}

/** The client of the service's API. Mutations are sent with `query` too. */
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
