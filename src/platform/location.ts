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

const TIMEOUT = 15_000;

/** In the background, phones show no permission dialog, and the request would never resolve. */
async function getPermission() {
  const known = await getForegroundPermissionsAsync();
  if (known.granted || getAppState() === 'background') return known;
  return requestForegroundPermissionsAsync();
}

async function findPosition(status: string): Promise<Coordinate> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeout = new Promise<never>((_, reject) => {
    const error = new LocationError(locationErrorCode.timeout, status);
    timer = setTimeout(() => reject(error), TIMEOUT);
  });
  try {
    const position = getCurrentPositionAsync({
      accuracy: Accuracy.High,
      // Otherwise Android first suggests Google's location accuracy, and gives no location if the user declines it.
      mayShowUserSettingsDialog: false,
    });
    const { latitude, longitude } = (await Promise.race([position, timeout])).coords;
    return { latitude, longitude };
  } finally {
    clearTimeout(timer);
  }
}

/** The phone's current location. Only ever rejects with a `LocationError`. */
export async function getCurrentLocation(): Promise<{ location: Coordinate; status: string }> {
  let known = 'unknown';
  try {
    const { status, granted } = await getPermission();
    known = status;
    if (!(await hasServicesEnabledAsync())) {
      throw new LocationError(locationErrorCode.servicesOff, 'services_off');
    }
    if (!granted) throw new LocationError(locationErrorCode.notAllowed, status);
    // The phone determines no new location for an app in the background: the request would only time out.
    const isInBackground = getAppState() === 'background';
    const location = isInBackground ? await getLastKnownLocation() : await findPosition(status);
    if (!location) throw new LocationError(locationErrorCode.failed, status);
    return { location, status };
  } catch (error) {
    throw error instanceof LocationError
      ? error
      : new LocationError(locationErrorCode.failed, known);
  }
}

/** Whether the app can read the phone's location. Never shows a permission dialog. */
export async function isLocationOn(): Promise<boolean> {
  try {
    return (await getForegroundPermissionsAsync()).granted && (await hasServicesEnabledAsync());
  } catch {
    return false;
  }
}

/** The phone's last known location. Never shows a permission dialog. */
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
    openAppSettings(); // iOS lets apps open no other page of its settings
  }
}

export function openAppSettings(): void {
  void Linking.openSettings();
}
