/** A page of the service's website that the app can show itself. The names are shown while it loads. */
type SitePage =
  | { type: 'place'; gid: string; name: string | null }
  | { type: 'item'; gid: string; name: string | null }
  | { type: 'post'; userLogin: string; no: number }
  | { type: 'user'; login: string };

/** The paths of these pages. The first match counts. */
const paths: [RegExp, (first: string, second: string) => SitePage][] = [
  [
    /^\/place\/([0-9a-zA-Z]+)\/(.*)$/,
    (gid, name) => ({ type: 'place', gid, name: decodeName(name) }),
  ],
  [/^\/(?:place|p)\/([0-9a-zA-Z]+)$/, gid => ({ type: 'place', gid, name: null })],
  [
    /^\/item\/([0-9a-zA-Z]+)\/(.*)$/,
    (gid, name) => ({ type: 'item', gid, name: decodeName(name) }),
  ],
  [/^\/(?:item|i)\/([0-9a-zA-Z]+)$/, gid => ({ type: 'item', gid, name: null })],
  [
    /^\/([0-9a-zA-Z_.]+)\/posts\/([0-9]+)$/,
    (userLogin, no) => ({ type: 'post', userLogin, no: Number(no) }),
  ],
  [/^\/([0-9a-zA-Z_.]+)$/, login => ({ type: 'user', login })],
];

/** The target of a link in a text: "web" is any other web page, null an invalid link. */
export function matchLink(link: string, siteDomain: string): SitePage | 'web' | null {
  let url: URL;
  try {
    url = new URL(link);
  } catch {
    return null;
  }
  if (url.host !== siteDomain) return 'web';

  for (const [path, toPage] of paths) {
    const [match, first = '', second = ''] = path.exec(url.pathname) ?? [];
    if (match) return toPage(first, second);
  }
  return 'web';
}

function decodeName(name: string): string {
  try {
    return decodeURI(name);
  } catch {
    return name;
  }
}
