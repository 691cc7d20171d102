import { isUntouched } from './doubleTaps';

/** Adds a photo to an upload. */
export async function appendFile(form: FormData, field: string, uri: string): Promise<void> {
  const photo = await (await fetch(uri)).blob();
  form.append(field, new File([photo], `${field}.jpg`, { type: 'image/jpeg' }));
}

/** Browsers hide cookies from scripts, so the sandbox sends the token in a separate header. */
export function readSessionToken(response: XMLHttpRequest): string | null {
  return response.getResponseHeader('Set-Session-Token');
}

/**
 * Sending blocks a browser for a moment, so it waits until the result of the user's tap is visible. During the app's
 * start, before the first tap, requests are sent immediately: the app is waiting for their responses.
 */
export function send(request: XMLHttpRequest, body: string | FormData): void {
  if (isUntouched()) {
    request.send(body);
    return;
  }
  const timer = setTimeout(() => request.send(body));
  const abort = request.abort.bind(request);
  // Otherwise Chrome would still send the request, but without its headers. The server would take it for one from a
  // new phone, and the user would be logged out.
  request.abort = () => {
    clearTimeout(timer);
    abort();
  };
}
