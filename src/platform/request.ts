/** Adds a photo from the phone to an upload. */
export function appendFile(form: FormData, field: string, uri: string): Promise<void> {
  const file = { uri, type: 'image/jpeg', name: `${field}.jpg` };
  form.append(field, file as unknown as Blob); // React Native reads the file when it sends the form
  return Promise.resolve();
}

/** The new session token from the first cookie of an API response; null if there is none. */
export function readSessionToken(response: XMLHttpRequest): string | null {
  const cookies = response.getResponseHeader('Set-Cookie') ?? '';
  return /^_api_session_token=([^;]*);/.exec(cookies)?.[1] ?? null;
}

export function send(request: XMLHttpRequest, body: string | FormData): void {
  request.send(body);
}
