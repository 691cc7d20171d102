import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  getLastKnownPositionAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';
import { Linking } from 'react-native';
import { getAppState } from './appState';
import { LocationError, locationErrorCode } from './LocationError';
import { os } from './os';
import type { Coordinate } from './types';

const timeLimit = 15_000;

/** In the background nobody can be asked, and the question would never end. */
async function getPermission() {
  const known = await getForegroundPermissionsAsync();
  if (known.granted || getAppState() === 'background') return known;
  return requestForegroundPermissionsAsync();
}

async function findPosition(status: string): Promise<Coordinate> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    const error = new LocationError(locationErrorCode.timeout, status);
    timer = setTimeout(() => reject(error), timeLimit);
  });
  try {
    const position = getCurrentPositionAsync({
      accuracy: Accuracy.High,
      // Android would ask for Google's help first, and give no location to whoever does not want it.
      mayShowUserSettingsDialog: false,
    });
    const { latitude, longitude } = (await Promise.race([position, tooLate])).coords;
    return { latitude, longitude };
  } finally {
    clearTimeout(timer);
  }
}

/** Rejects with a `LocationError` alone. */
export async function getCurrentLocation(): Promise<{ location: Coordinate; status: string }> {
  let known = 'unknown';
  try {
    const { status, granted } = await getPermission();
    known = status;
    if (!(await hasServicesEnabledAsync())) {
      throw new LocationError(locationErrorCode.servicesOff, 'services_off');
    }
    if (!granted) throw new LocationError(locationErrorCode.notAllowed, status);
    // The phone looks for nobody whose app is in the background: the search would only run out of time.
    const isAway = getAppState() === 'background';
    const location = isAway ? await getLastKnownLocation() : await findPosition(status);
    if (!location) throw new LocationError(locationErrorCode.failed, status);
    return { location, status };
  } catch (error) {
    throw error instanceof LocationError
      ? error
      : new LocationError(locationErrorCode.failed, known);
  }
}

/** Whether the phone tells where it is. Never asks the user for anything. */
export async function isLocationOn(): Promise<boolean> {
  try {
    return (await getForegroundPermissionsAsync()).granted && (await hasServicesEnabledAsync());
  } catch {
    return false;
  }
}

/** Where the phone was seen last. Never asks the user for anything. */
export async function getLastKnownLocation(): Promise<Coordinate | null> {
  try {
    const { granted } = await getForegroundPermissionsAsync();
    return granted ? ((await getLastKnownPositionAsync())?.coords ?? null) : null;
  } catch {
    return null;
  }
}

export function openLocationSettings(): void {
  if (os === 'android') {
    Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS').catch(openAppSettings);
  } else {
    openAppSettings(); // an iPhone opens no other page of its settings
  }
}

export function openAppSettings(): void {
  void Linking.openSettings();
}
