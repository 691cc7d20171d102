import { os } from './os';
import type { AppInfo } from './types';

const phones = {
  android: { osVersion: '16', manufacturer: 'samsung', model: 'SM-S931N' },
  ios: { osVersion: '26.1', manufacturer: 'Apple', model: 'iPhone 17' },
};

/** The preview reports itself as a phone that is common in Korea. */
export function builtInAppInfo(): AppInfo {
  return {
    os,
    ...phones[os],
    version: '1.0.0',
    build: '1',
    languageCode: 'ko',
    countryCode: 'KR',
    simCountryCode: 'kr',
    carrierName: 'SKTelecom',
    advertisingId: null,
  };
}

export function getAppInfo(): Promise<AppInfo> {
  return Promise.resolve(builtInAppInfo());
}
