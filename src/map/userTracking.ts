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
 * Keeps the phone's map at following the user. It gives up whenever the app moves it, and to follow
 * again too early would end that move halfway, such as the turn back to the north.
 */
export function createUserTracking() {
  let map: Pick<NaverMapViewRef, 'setLocationTrackingMode'> | null = null;
  let wanted: LocationTrackingMode = 'None';
  let mode: LocationTrackingMode = 'None';
  let movesUntil = 0;
  let timer: ReturnType<typeof setTimeout> | undefined;

  async function update(): Promise<void> {
    clearTimeout(timer);
    const rest = movesUntil - Date.now();
    if (rest > 0) {
      timer = setTimeout(() => void update(), rest);
      return;
    }
    // Without leave to know the position, the map itself would ask for it.
    if (mode === 'None' && wanted !== 'None' && (await getLastKnownLocation()) === null) return;
    if (mode === wanted) return;
    mode = wanted;
    map?.setLocationTrackingMode(mode);
  }

  return {
    attach(to: typeof map): void {
      map = to;
    },
    show(user: Scene['user']): void {
      wanted = modes[user];
      void update();
    },
    /** The app moves the map, which takes so many milliseconds. */
    mapMoves(length: number): void {
      movesUntil = Date.now() + length;
    },
    mapRested(): void {
      void update();
    },
    modeChanged(to: LocationTrackingMode): void {
      mode = to;
    },
  };
}
