/** The server puts the token into the first cookie of its answer. */
export function sessionTokenInCookie(cookies: string | null): string | null {
  return /^_api_session_token=([^;]*);/.exec(cookies ?? '')?.[1] ?? null;
}
