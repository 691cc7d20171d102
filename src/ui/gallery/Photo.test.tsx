/*
 * Runs Photo on fake timers: after one error the reload must come within three seconds, and after
 * a second error a new `uri` must drop the retry, so the count stays at 1.
 */
import { fireEvent, render } from '@testing-library/react-native';
import { Image } from 'expo-image';
import { Photo } from './Photo';

test('a photo that failed to load is loaded again, unless its row shows another one by then', () => {
  jest.useFakeTimers();
  const reload = jest.spyOn(Image.prototype, 'reloadAsync').mockResolvedValue();
  const row = render(<Photo uri="noodles.jpg" />);
  const failToLoad = () => fireEvent(row.UNSAFE_getByType(Image), 'error');

  failToLoad();
  jest.advanceTimersByTime(3000);
  expect(reload).toHaveBeenCalledTimes(1);

  failToLoad();
  row.rerender(<Photo uri="soup.jpg" />);
  jest.advanceTimersByTime(60_000);
  expect(reload).toHaveBeenCalledTimes(1);
});
