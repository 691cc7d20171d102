/** A parameter of the preview's address, such as `?os=ios`; null when it is not there. */
export function addressParameter(name: string): string | null {
  return new URLSearchParams(window.location.search).get(name);
}
