import type { LocationTrackingMode, NaverMapViewRef } from '@mj-studio/react-native-naver-map';
import { getLastKnownLocation } from '../platform/location';
import type { Scene } from './MapEngine';

const modes = {
  hidden: 'None',
  shown: 'NoFollow',
  followed: 'Follow',
  followedWithHeading: 'Face',
} as const satisfies Record<Scene['user'], LocationTrackingMode>;

/**
 * Makes the phone's map follow the user. The map stops following whenever the app moves it. Following again too early
 * would interrupt that move, such as the rotation back to the north.
 */
export function createUserTracking() {
  let map: Pick<NaverMapViewRef, 'setLocationTrackingMode'> | null = null;
  let wantedMode: LocationTrackingMode = 'None';
  let mode: LocationTrackingMode = 'None';
  let movesUntil = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function update(): Promise<void> {
    clearTimeout(timer);
    const remainingTime = movesUntil - Date.now();
    if (remainingTime > 0) {
      timer = setTimeout(() => void update(), remainingTime);
      return;
    }
    // Without the permission to read the location, the map itself would ask for it.
    if (mode === 'None' && wantedMode !== 'None' && (await getLastKnownLocation()) === null) return;
    if (mode === wantedMode) return;
    mode = wantedMode;
    map?.setLocationTrackingMode(mode);
  }

  return {
    attach(newMap: typeof map): void {
      map = newMap;
    },
    show(user: Scene['user']): void {
      wantedMode = modes[user];
      void update();
    },
    /** Call it when the app moves the map, with the duration of that move (milliseconds). */
    mapMoves(duration: number): void {
      movesUntil = Date.now() + duration;
    },
    mapRested(): void {
      void update();
    },
    modeChanged(newMode: LocationTrackingMode): void {
      mode = newMode;
    },
  };
}
