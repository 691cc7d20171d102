import { CENTRAL_SEOUL } from '../core/mapNode';
import { nodeIndex } from '../core/nodeIndex';
import { getLastKnownLocation } from '../platform/location';
import { radiusHorizontalToZoomLevel } from '../util/mapMath';
import { withTimeout } from '../util/withTimeout';

/** The radius around the user that the home map shows first, in metres. */
const NEARBY_RADIUS = 500;
const CITY_ZOOM_LEVEL = 10;
/** The timeout for the phone's last known location (milliseconds). */
const TIMEOUT = 300;

let lastLocation: ReturnType<typeof getLastKnownLocation> | undefined;

/** Requests the last known location once. This runs in parallel with the login check. */
export const findLastLocation = () => (lastLocation ??= getLastKnownLocation());

/**
 * Centres the home map on the phone's last known location, until the current one is available. The places there are
 * requested immediately, so that they load while the application is being rendered.
 */
export async function initHomeMap(): Promise<void> {
  const { map, device, home } = nodeIndex;
  const location = await withTimeout(findLastLocation(), TIMEOUT);
  if (!map.state.initialized) {
    const { latitude, longitude } = location ?? CENTRAL_SEOUL;
    const zoomLevel = location
      ? radiusHorizontalToZoomLevel(NEARBY_RADIUS, latitude, device.state.screenWidth)
      : CITY_ZOOM_LEVEL;
    map.setCenterCoordinateAndZoomLevelAndHeading({ latitude, longitude }, zoomLevel, 0);
  }
  home.loadIfNeeded();
}
