import { settle } from '../core/testing';
import { getCurrentLocation } from '../platform/location';
import { LocationError } from '../platform/LocationError';
import { makeMapLayer } from './makeMapLayer';

const location = { latitude: 37.5, longitude: 127 };
const setHeading = jest.fn();
const movedByUser = jest.fn();

function makeLayer() {
  const layer = makeMapLayer({ movedByUser });
  layer.view.current = { setHeading, goToLocationAndZoom() {} } as never;
  return layer;
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  jest.clearAllMocks();
  jest.mocked(getCurrentLocation).mockResolvedValue({ location, status: 'granted' });
});

test('the location button follows the user, turns with the phone, and turns back north', async () => {
  const layer = makeLayer();
  layer.locationButtonPressed();
  layer.locationButtonPressed(); // an impatient thumb
  expect(layer.state).toMatchObject({ isLocating: true, tracksUser: false });
  await settle();
  expect(getCurrentLocation).toHaveBeenCalledTimes(1);
  expect(layer.state).toMatchObject({ isLocating: false, tracksUser: true });
  expect(movedByUser).toHaveBeenCalledTimes(1);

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

test('whoever has gone elsewhere by the time the location comes stays there', async () => {
  const layer = makeLayer();
  layer.locationButtonPressed();
  layer.goToLocationAndZoom(location, 15);
  await settle();
  expect(layer.state).toMatchObject({ isLocating: false, tracksUser: false });
  expect(movedByUser).not.toHaveBeenCalled();
});

test('a finger takes the map from the user; a command or their steps do not', async () => {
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
  layer.moved({ gesture: true }); // goes on: the cross stays
  jest.advanceTimersByTime(1000);
  expect(layer.state.isCrossVisible).toBe(true);
  layer.rested();
  jest.advanceTimersByTime(1000);
  expect(layer.state.isCrossVisible).toBe(false);
});
