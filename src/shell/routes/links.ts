import { showFailureAlert } from '../../core/failureAlert';
import { openLink } from '../../platform/links';
import { os } from '../../platform/os';
import { settings } from '../../platform/settings';
import type { Referrer } from './openers';
import { routes } from './routesNode';

/** The data of a link that its handler may need besides the matched parts. */
interface Link {
  referrer: Referrer;
  parameters: URLSearchParams;
}

/** Patterns with the functions that open their pages. `parts` are the pattern's decoded groups. */
type LinkTable = [pattern: RegExp, open: (parts: string[], link: Link) => void][];

/** The paths of the service's site. The first match wins. */
const paths: LinkTable = [
  [/^\/place\/([0-9a-zA-Z]+)(?:\/.*)?$/, openPlace],
  [/^\/p\/([0-9a-zA-Z]+)$/, openPlace],
  [/^\/item\/([0-9a-zA-Z]+)(?:\/[^/]*)?$/, openItem],
  [/^\/i\/([0-9a-zA-Z]+)$/, openItem],
  [/^\/posts\/tag\/([^/]+)$/, ([tag], { referrer }) => routes.showTaggedPosts(tag!, { referrer })],
  [
    /^\/zone\/([0-9a-zA-Z]+)(?:\/([^/]*))?$/,
    ([gid, name = ''], { referrer, parameters }) => {
      const scrollToZoneSeasonMasters = parameters.has('zone_season_masters');
      routes.showZonePageWithGid(gid!, { name, scrollToZoneSeasonMasters }, referrer);
    },
  ],
  [
    /^\/theme\/([0-9a-zA-Z]+)(?:\/([^/]*))?$/,
    ([gid, name = ''], { referrer }) => routes.showThemePageWithGid(gid!, { name }, referrer),
  ],
  [
    /^\/rankings\/zone\/([a-z_]+)\/([0-9a-zA-Z]*)\/([0-9a-zA-Z]+)(?:\/[^/]*)?$/,
    ([country, zoneGid, keywordGid], { referrer }) =>
      routes.showZoneRankingPage(country!, zoneGid!, keywordGid!, referrer),
  ],
  [
    /^\/post\/([0-9a-zA-Z]+)$/,
    ([eid], { referrer }) => routes.showPostPage(eid!, null, { referrer }),
  ],
  [/^\/([0-9a-zA-Z_.]+)\/posts\/(\d+)$/, openPostOfUser],
  [/^\/([0-9a-zA-Z_.]+)$/, openUser],
];

/** The query strings of links in shared Kakao messages. */
const kakaoQueries: LinkTable = [
  [/^\?type=place&placeGid=([0-9a-zA-Z]+)$/, openPlace],
  [/^\?type=item&productGid=([0-9a-zA-Z]+)$/, openItem],
  [/^\?type=post&userLogin=([0-9a-zA-Z_]+)&postNo=(\d+)$/, openPostOfUser],
  [/^\?type=user&userLogin=([0-9a-zA-Z_]+)$/, openUser],
];

function openPlace([gid]: string[], { referrer }: Link) {
  routes.showPlacePageWithGid(gid!, null, referrer);
}
function openItem([gid]: string[], { referrer }: Link) {
  routes.showItemPageWithGid(gid!, null, referrer);
}
function openPostOfUser([login, no]: string[], { referrer }: Link) {
  routes.showPostPageWithUserLoginAndNo(login!, Number(no), referrer);
}
function openUser([login]: string[], { referrer }: Link) {
  routes.showUserPageWithLogin(login!, referrer);
}

/** Returns the function that opens the page for the text, or null if no pattern matches. */
function findInTable(table: LinkTable, text: string, link: Link): (() => void) | null {
  for (const [pattern, open] of table) {
    const match = pattern.exec(text);
    if (!match) continue;
    const parts = match.slice(1).map(part => part && decodeURIComponent(part));
    return () => open(parts, link);
  }
  return null;
}

/** Opens a web address that is not a page of the app. */
function openOutside(url: string, hostname: string) {
  const isOwnSite = hostname === settings.siteDomain;
  // Android would pass a link to the service's site back to this app.
  if (os === 'android' && isOwnSite) void routes.showWebView(url);
  else openLink(url).catch(showFailureAlert);
}

/** Returns the function that opens the link, or null for an unknown link. Throws if the URL is malformed. */
function findOpener(url: string): (() => void) | null {
  const { protocol, hostname, pathname, search, searchParams: parameters } = new URL(url);
  const link = (scheme: NonNullable<Referrer['protocol']>): Link => ({
    referrer: { page: null, type: 'external_link', protocol: scheme },
    parameters,
  });

  if (protocol === 'nuvik:') return findInTable(paths, pathname, link('nuvik'));
  if (/^kakao[0-9a-f]+:$/.test(protocol)) return findInTable(kakaoQueries, search, link('kakao'));
  if (protocol !== 'https:' && protocol !== 'http:') return null;
  const scheme = protocol === 'https:' ? 'https' : 'http';
  return findInTable(paths, pathname, link(scheme)) ?? (() => openOutside(url, hostname));
}

/** Opens links from outside the app: of the service's site, of the app's own scheme and of Kakao messages. */
export const links = {
  openUrl(url: string): void {
    let open: (() => void) | null = null;
    try {
      open = findOpener(url);
    } catch {
      // a malformed link opens nothing
    }
    open?.();
  },
};
