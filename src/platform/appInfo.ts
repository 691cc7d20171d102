import { nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { getCarrierNameAsync, getIsoCountryCodeAsync } from 'expo-cellular';
import { manufacturer, modelName, osVersion } from 'expo-device';
import { getLocales } from 'expo-localization';
import { os } from './os';
import type { AppInfo } from './types';

export type { AppInfo } from './types';

/** What is known without asking the phone anything. */
export function builtInAppInfo(): AppInfo {
  return {
    os,
    osVersion,
    version: nativeApplicationVersion,
    build: nativeBuildVersion,
    manufacturer,
    model: modelName,
    languageCode: null,
    countryCode: null,
    simCountryCode: null,
    carrierName: null,
    advertisingId: null,
  };
}

/** iPhones keep the SIM card to themselves and answer "--". */
function told(answer: string | null): string | null {
  return answer === '--' ? null : answer;
}

export async function getAppInfo(): Promise<AppInfo> {
  const [locale] = getLocales();
  const [simCountryCode, carrierName] = await Promise.all([
    getIsoCountryCodeAsync().then(told, () => null),
    getCarrierNameAsync().then(told, () => null),
  ]);
  return {
    ...builtInAppInfo(),
    languageCode: locale.languageCode,
    countryCode: locale.regionCode,
    simCountryCode: simCountryCode?.toLowerCase() ?? null,
    carrierName,
  };
}
