import { LocationError, locationErrorCode } from './LocationError';
import { openLink } from './links';
import { toSeoul } from './preview/toSeoul';
import type { Coordinate } from './types';

function getBrowserPosition(options: PositionOptions): Promise<Coordinate> {
  return new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => resolve(toSeoul(coords)),
      ({ code, PERMISSION_DENIED, TIMEOUT }) => {
        if (code === PERMISSION_DENIED) {
          reject(new LocationError(locationErrorCode.notAllowed, 'denied'));
        } else {
          const { timeout, failed } = locationErrorCode;
          reject(new LocationError(code === TIMEOUT ? timeout : failed, 'granted'));
        }
      },
      options,
    );
  });
}

/**
 * While a map watches the position, browsers resolve a request only once the position changes. If that does not
 * happen within a second, the last known position is still correct.
 */
async function findPosition(): Promise<Coordinate> {
  try {
    return await getBrowserPosition({ timeout: 1000 });
  } catch (error) {
    if ((error as LocationError).code !== locationErrorCode.timeout) throw error;
    return getBrowserPosition({ maximumAge: Infinity, timeout: 15_000 });
  }
}

export async function getCurrentLocation(): Promise<{ location: Coordinate; status: string }> {
  return { location: await findPosition(), status: 'granted' };
}

/** Whether the app can read the location. Never shows a permission dialog. */
export async function isLocationOn(): Promise<boolean> {
  return (await navigator.permissions.query({ name: 'geolocation' })).state === 'granted';
}

/** The last known location. Never shows a permission dialog. */
export async function getLastKnownLocation(): Promise<Coordinate | null> {
  try {
    return (await isLocationOn())
      ? await getBrowserPosition({ maximumAge: Infinity, timeout: 300 })
      : null;
  } catch {
    return null;
  }
}

export function openLocationSettings(): void {
  void openLink('설정 > 위치');
}

export function openAppSettings(): void {
  void openLink('설정 > 애플리케이션 > 누비코');
}
