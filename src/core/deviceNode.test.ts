import { settle } from './testing';
import { showAlert } from '../platform/alert';
import { getCurrentLocation } from '../platform/location';
import { LocationError } from '../platform/LocationError';
import { device } from './deviceNode';

test.each([
  [2, 'granted', true, 1],
  [2, 'granted', false, 0],
  [0, 'unknown', true, 0],
])('location error %i (%s), alerts %s', async (code, status, showAlerts, alerts) => {
  device.setState({ location: { latitude: 37.5, longitude: 127 }, locationEnabled: true });
  const error = new LocationError(code, status);
  jest.mocked(getCurrentLocation).mockRejectedValueOnce(error);
  const failed = jest.fn();
  device.updateLocation(showAlerts, undefined, failed);
  await settle();
  expect(failed).toHaveBeenCalledWith(error);
  expect(device.state).toMatchObject({ location: null, locationEnabled: false });
  expect(showAlert).toHaveBeenCalledTimes(alerts);
  jest.mocked(showAlert).mockClear();
});
