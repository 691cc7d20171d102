import { settings } from '../settings';
import type { Coordinate } from '../types';

const cityHall = { latitude: 37.5665, longitude: 126.978 };
const usesSandbox = /^http:\/\/(127\.0\.0\.1|localhost)\b/.test(settings.servers.api);

/**
 * The sandbox has hardly any places outside Seoul. With it, the preview's phone stands in front of the city hall
 * unless the computer itself is in the city.
 */
export function toSeoul({ latitude, longitude }: Coordinate): Coordinate {
  const degrees = Math.hypot(latitude - cityHall.latitude, longitude - cityHall.longitude);
  return usesSandbox && degrees > 0.3 ? cityHall : { latitude, longitude };
}
