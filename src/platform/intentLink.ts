/**
 * Converts an Android intent URL from a web page ("intent://…#Intent;scheme=…;end") into a link that opens the
 * app, and a fallback for phones without the app. Other URLs are returned as they are.
 */
export function intentLink(url: string): { link: string; fallback: string | null } {
  const [, path = '', parameters = ''] = /^intent:(.*?)#Intent;(.*)$/i.exec(url) ?? [];
  if (parameters === '') return { link: url, fallback: null };
  const parameter = (name: string) =>
    parameters
      .split(';')
      .find(part => part.startsWith(`${name}=`))
      ?.slice(name.length + 1);

  const scheme = parameter('scheme');
  const fallbackUrl = parameter('S.browser_fallback_url');
  const packageName = parameter('package');
  return {
    link: scheme === undefined ? path : `${scheme}:${path}`,
    fallback:
      fallbackUrl !== undefined
        ? decodeURIComponent(fallbackUrl)
        : packageName !== undefined
          ? `market://details?id=${packageName}`
          : null,
  };
}
