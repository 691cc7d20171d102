/** Adds a photo of the phone to an upload. */
export function appendFile(form: FormData, field: string, uri: string): Promise<void> {
  const file = { uri, type: 'image/jpeg', name: `${field}.jpg` };
  form.append(field, file as unknown as Blob); // React Native reads the file when it sends the form
  return Promise.resolve();
}

/**
 * The new session token that an answer of the API brings, in the first of its cookies; null when it
 * brings none.
 */
export function readSessionToken(answer: XMLHttpRequest): string | null {
  const cookies = answer.getResponseHeader('Set-Cookie') ?? '';
  return /^_api_session_token=([^;]*);/.exec(cookies)?.[1] ?? null;
}

export function send(request: XMLHttpRequest, body: string | FormData): void {
  request.send(body);
}
