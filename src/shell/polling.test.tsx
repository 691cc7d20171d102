import { settle } from '../core/testing';
import { act, render, screen } from '@testing-library/react-native';
import { samplePlace, samplePost } from '../../sandbox/samples';
import { PlaceSummary } from '../home/PlaceSummary';
import { makePlacePage } from '../place/makePlacePage';
import { PlaceHeadline } from '../place/PlaceHeadline';
import type { AppState } from '../platform/appState';
import { PostRow } from '../post/PostRow';
import { startPolling } from './polling';

const mockPhone = { changeState: (_state: AppState) => {} };
jest.mock('../platform/appState', () => ({
  onAppStateChange(changed: (state: AppState) => void) {
    mockPhone.changeState = changed;
    return () => {};
  },
}));

test("updates a place's opening status every minute, and when the app returns to the foreground", async () => {
  jest.useFakeTimers({
    now: new Date('2024-05-08T20:58:30+09:00'),
    doNotFake: ['setImmediate'],
  });
  const place = samplePlace(); // open from 11 to 21 o'clock
  const stop = startPolling();
  render(
    <>
      <PlaceSummary place={place} />
      <PlaceHeadline page={makePlacePage({ place })} />
    </>,
  );
  expect(screen.getAllByText('영업중')).toHaveLength(2);
  act(() => jest.advanceTimersByTime(3 * 60_000));
  screen.getByText('영업종료');
  screen.getByText('금일 영업종료');

  act(() => mockPhone.changeState('background'));
  jest.setSystemTime(new Date('2024-05-09T12:00:00+09:00'));
  act(() => mockPhone.changeState('active'));
  await act(settle);
  expect(screen.getAllByText('영업중')).toHaveLength(2);
  stop();
});

test("updates a review's age every minute", () => {
  jest.useFakeTimers();
  const stop = startPolling();
  render(<PostRow post={samplePost({ createdAt: new Date() })} />);
  screen.getByText('방금');
  act(() => jest.advanceTimersByTime(3 * 60_000));
  screen.getByText('3분');
  stop();
});
