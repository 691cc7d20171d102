import { addressParameter } from './preview/addressParameter';
import type { Settings } from './types';

const built = JSON.parse(String(process.env['EXPO_PUBLIC_SETTINGS'])) as Settings;

/** `?server=http://127.0.0.1:4100` chooses another sandbox, on this machine alone. */
const chosen = /^http:\/\/(127\.0\.0\.1|localhost):\d+$/.exec(
  addressParameter('server') ?? '',
)?.[0];

/** Addresses that are only paths belong to the server that the page came from. */
function complete(address: string): string {
  if (chosen !== undefined) return address.replace(/^(https?:\/\/[^/]+)?/, chosen);
  return /^https?:/.test(address) ? address : window.location.origin + address;
}

const { servers } = built;

export const settings: Settings = {
  ...built,
  servers: {
    api: complete(servers.api),
    search: complete(servers.search),
    analytics: complete(servers.analytics),
    site: complete(servers.site),
  },
};
