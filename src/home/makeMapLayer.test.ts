import { settle } from '../core/testing';
import { getCurrentLocation } from '../platform/location';
import { LocationError } from '../platform/LocationError';
import { makeMapLayer } from './makeMapLayer';

const location = { latitude: 37.5, longitude: 127 };
const setHeading = jest.fn();
const onMovedByUser = jest.fn();

function makeLayer() {
  const layer = makeMapLayer({ onMovedByUser });
  layer.view.current = { setHeading, goToLocationAndZoom() {} } as never;
  return layer;
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  jest.clearAllMocks();
  jest.mocked(getCurrentLocation).mockResolvedValue({ location, status: 'granted' });
});

test('the location button tracks the user, then the heading, then turns the map back north', async () => {
  const layer = makeLayer();
  layer.locationButtonPressed();
  layer.locationButtonPressed(); // a second press while the first one is locating
  expect(layer.state).toMatchObject({ isLocating: true, tracksUser: false });
  await settle();
  expect(getCurrentLocation).toHaveBeenCalledTimes(1);
  expect(layer.state).toMatchObject({ isLocating: false, tracksUser: true });
  expect(onMovedByUser).toHaveBeenCalledTimes(1);

  layer.locationButtonPressed();
  expect(layer.state).toMatchObject({ tracksUser: true, tracksUserHeading: true });
  layer.locationButtonPressed();
  expect(layer.state).toMatchObject({ tracksUser: true, tracksUserHeading: false });
  expect(setHeading).toHaveBeenCalledWith(0);
});

test('without a location the button can be pressed again', async () => {
  jest.mocked(getCurrentLocation).mockRejectedValue(new LocationError(2, 'denied'));
  const layer = makeLayer();
  layer.locationButtonPressed();
  await settle();
  expect(layer.state).toMatchObject({ isLocating: false, tracksUser: false });
});

test('a location that arrives after the map was moved elsewhere is ignored', async () => {
  const layer = makeLayer();
  layer.locationButtonPressed();
  layer.goToLocationAndZoom(location, 15);
  await settle();
  expect(layer.state).toMatchObject({ isLocating: false, tracksUser: false });
  expect(onMovedByUser).not.toHaveBeenCalled();
});

test('a gesture stops tracking the user; other movements of the map do not', async () => {
  const layer = makeLayer();
  layer.locationButtonPressed();
  await settle();
  layer.moved({ gesture: false });
  layer.rested();
  expect(layer.state.tracksUser).toBe(true);

  layer.moved({ gesture: true });
  expect(layer.state).toMatchObject({ tracksUser: false, isCrossVisible: true });
  layer.rested();
  jest.advanceTimersByTime(200);
  layer.moved({ gesture: true }); // the gesture continues, so the cross stays
  jest.advanceTimersByTime(1000);
  expect(layer.state.isCrossVisible).toBe(true);
  layer.rested();
  jest.advanceTimersByTime(1000);
  expect(layer.state.isCrossVisible).toBe(false);
});
