import { settle } from './testing';
import { showAlert } from '../platform/alert';
import { getCurrentLocation } from '../platform/location';
import { LocationError } from '../platform/LocationError';
import { device } from './deviceNode';
import { photosBoxSizes } from './photosBox';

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

test('photo boxes fill the width of the page', () => {
  const sizes = photosBoxSizes(328, 0.5);
  const side = (name: keyof typeof sizes) => sizes[name].width;
  expect([side('one'), side('two')]).toEqual([327, 161]);
  expect(side('three_first') + 4 + side('three_rest') + 4 * 0.5).toBeCloseTo(328);
  expect(side('three_first')).toBeCloseTo(2 * side('three_rest') + 4 + 2 * 0.5);
  expect(side('five_rest')).toBeCloseTo(317 / 3);
});
