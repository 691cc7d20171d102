/**
 * The address that a web page may load, or null for calls, scripts, other apps and the like. People
 * type addresses without "https://", and paste them with the name of a place as map apps copy it.
 */
export function webAddress(url: string): string | null {
  const address = url.trim();
  if (/^https?:/i.test(address)) return address;
  const copied = /\s(https?:\S+)/i.exec(address)?.[1];
  if (copied !== undefined) return copied;
  if (address === '' || /^([a-z][a-z0-9+-]*:|[^/?#]*:\/\/)/i.test(address)) return null;
  return `https://${address.replace(/^\/+/, '')}`;
}

/** A text as part of an address. Some end in half an emoji, cut off at a length limit: it has no code. */
export const encoded = (text: string): string => encodeURIComponent(text.toWellFormed());
