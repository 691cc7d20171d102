/**
 * The address to open in a web view; null for phone numbers, scripts, links to other apps and the like.
 * Users enter addresses without "https://", or paste them after the name of a place, as map apps copy them.
 */
export function webAddress(url: string): string | null {
  const address = url.trim();
  if (/^https?:/i.test(address)) return address;
  const pasted = /\s(https?:\S+)/i.exec(address)?.[1];
  if (pasted !== undefined) return pasted;
  if (address === '' || /^([a-z][a-z0-9+-]*:|[^/?#]*:\/\/)/i.test(address)) return null;
  return `https://${address.replace(/^\/+/, '')}`;
}

/**
 * Encodes a text for a URL. A text that was cut at a length limit may end in half an emoji, which
 * `encodeURIComponent` does not accept.
 */
export const encoded = (text: string): string => encodeURIComponent(text.toWellFormed());
