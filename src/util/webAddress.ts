/**
 * The address that a web page may load, or null for calls, scripts, other apps and the like. People
 * type addresses without "https://".
 */
export function webAddress(url: string): string | null {
  const address = url.trim();
  if (/^https?:/i.test(address)) return address;
  if (address === '' || /^([a-z][a-z0-9+-]*:|[^/?#]*:\/\/)/i.test(address)) return null;
  return `https://${address.replace(/^\/+/, '')}`;
}

/** A text as part of an address. Some end in half an emoji, cut off at a length limit: it has no code. */
export const encoded = (text: string): string => encodeURIComponent(text.toWellFormed());
