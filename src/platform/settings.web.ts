import { addressParameter } from './preview/addressParameter';
import type { Settings } from './types';

const buildSettings = JSON.parse(String(process.env['EXPO_PUBLIC_SETTINGS'])) as Settings;

/** `?server=http://127.0.0.1:4100` selects another sandbox, but only one on this machine. */
const otherSandbox = /^http:\/\/(127\.0\.0\.1|localhost):\d+$/.exec(
  addressParameter('server') ?? '',
)?.[0];

/** Addresses without a host belong to the server of this page. */
function complete(address: string): string {
  if (otherSandbox !== undefined) return address.replace(/^(https?:\/\/[^/]+)?/, otherSandbox);
  return /^https?:/.test(address) ? address : window.location.origin + address;
}

const { servers } = buildSettings;

export const settings: Settings = {
  ...buildSettings,
  servers: {
    api: complete(servers.api),
    search: complete(servers.search),
    analytics: complete(servers.analytics),
    site: complete(servers.site),
  },
};
