import { fireEvent, render } from '@testing-library/react-native';
import LottieView from 'lottie-react-native';
import { AnimationPlayer } from './AnimationPlayer';

test('an animation that was broken off to begin anew has not ended', () => {
  const ended = jest.fn();
  const player = render(<AnimationPlayer data={{}} onEnd={ended} />).UNSAFE_getByType(LottieView);

  fireEvent(player, 'animationFinish', true);
  expect(ended).not.toHaveBeenCalled();

  fireEvent(player, 'animationFinish', false);
  expect(ended).toHaveBeenCalledTimes(1);
});
