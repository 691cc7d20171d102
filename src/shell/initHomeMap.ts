import { CENTRAL_SEOUL } from '../core/mapNode';
import { nodeIndex } from '../core/nodeIndex';
import { getLastKnownLocation } from '../platform/location';
import { radiusHorizontalToZoomLevel } from '../util/mapMath';
import { withTimeout } from '../util/withTimeout';

/** The metres around the user that the home map shows first. */
const NEARBY = 500;
const WHOLE_CITY = 10;
/** How long the phone may look for its last location (milliseconds). */
const TIMEOUT = 300;

let lastLocation: ReturnType<typeof getLastKnownLocation> | undefined;

/** The phone looks for it while the server says who the user is. */
export const findLastLocation = () => (lastLocation ??= getLastKnownLocation());

/**
 * The map starts where the phone was last, and follows when it says where it is now. Only then is the
 * application drawn, so that the server looks for the places there meanwhile.
 */
export async function initHomeMap(): Promise<void> {
  const { map, device, home } = nodeIndex;
  const place = await withTimeout(findLastLocation(), TIMEOUT);
  if (!map.state.initialized) {
    const { latitude, longitude } = place ?? CENTRAL_SEOUL;
    const zoomLevel = place
      ? radiusHorizontalToZoomLevel(NEARBY, latitude, device.state.screenWidth)
      : WHOLE_CITY;
    map.setCenterCoordinateAndZoomLevelAndHeading({ latitude, longitude }, zoomLevel, 0);
  }
  home.askWhenNeeded();
}
