/**
 * Web pages name an Android app as "intent://…#Intent;scheme=…;end". What opens it is a link of that
 * scheme; a page can say which one to take where the app is missing.
 */
export function intentLink(url: string): { link: string; fallback: string | null } {
  const [, path = '', details = ''] = /^intent:(.*?)#Intent;(.*)$/i.exec(url) ?? [];
  if (details === '') return { link: url, fallback: null };
  const detail = (name: string) =>
    details
      .split(';')
      .find(part => part.startsWith(`${name}=`))
      ?.slice(name.length + 1);

  const scheme = detail('scheme');
  const page = detail('S.browser_fallback_url');
  const app = detail('package');
  return {
    link: scheme === undefined ? path : `${scheme}:${path}`,
    fallback:
      page !== undefined
        ? decodeURIComponent(page)
        : app !== undefined
          ? `market://details?id=${app}`
          : null,
  };
}
