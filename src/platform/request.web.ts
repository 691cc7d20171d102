import { isUntouched } from './doubleTaps';

/** Adds a photo to an upload. */
export async function appendFile(form: FormData, field: string, uri: string): Promise<void> {
  const photo = await (await fetch(uri)).blob();
  form.append(field, new File([photo], `${field}.jpg`, { type: 'image/jpeg' }));
}

/** Browsers hide cookies from the page, so the sandbox sends the token in a header of its own. */
export function readSessionToken(answer: XMLHttpRequest): string | null {
  return answer.getResponseHeader('Set-Session-Token');
}

/**
 * Sending keeps a browser busy for a while. What the user has just done shows first; a start, for which
 * nobody has pressed anything, waits for its answers.
 */
export function send(request: XMLHttpRequest, body: string | FormData): void {
  if (isUntouched()) {
    request.send(body);
    return;
  }
  const leaving = setTimeout(() => request.send(body));
  const abort = request.abort.bind(request);
  // Chrome would still send it, without its headers: the server would take it for a new phone, and the user
  // would be logged out.
  request.abort = () => {
    clearTimeout(leaving);
    abort();
  };
}
