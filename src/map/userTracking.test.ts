import { settle } from '../core/testing';
import { getLastKnownLocation } from '../platform/location';
import { createUserTracking } from './userTracking';

function startTracking() {
  const modes: string[] = [];
  const tracking = createUserTracking();
  tracking.attach({ setLocationTrackingMode: mode => void modes.push(mode) });
  return { tracking, modes };
}

beforeEach(() => {
  jest.useFakeTimers({ doNotFake: ['setImmediate'] });
  jest.mocked(getLastKnownLocation).mockResolvedValue({ latitude: 37.5, longitude: 127 });
});

test('the map turns back to the north before it follows the user again', async () => {
  const { tracking, modes } = startTracking();
  tracking.show('followedWithHeading');
  await settle();
  tracking.mapMoves(400);
  tracking.show('followed');
  tracking.modeChanged('NoFollow');
  await settle();
  expect(modes).toEqual(['Face']);
  jest.advanceTimersByTime(400);
  await settle();
  expect(modes).toEqual(['Face', 'Follow']);
});

test('a map that is closed before the phone knows its location does not show the user', async () => {
  const { tracking, modes } = startTracking();
  tracking.show('shown');
  tracking.show('hidden');
  await settle();
  expect(modes).toEqual([]);
});

test('the user appears as soon as the app may read the location', async () => {
  jest.mocked(getLastKnownLocation).mockResolvedValue(null);
  const { tracking, modes } = startTracking();
  tracking.show('shown');
  await settle();
  expect(modes).toEqual([]);
  jest.mocked(getLastKnownLocation).mockResolvedValue({ latitude: 37.5, longitude: 127 });
  tracking.mapRested();
  await settle();
  expect(modes).toEqual(['NoFollow']);
});
