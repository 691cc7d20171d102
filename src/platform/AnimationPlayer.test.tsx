import { fireEvent, render } from '@testing-library/react-native';
import LottieView from 'lottie-react-native';
import { AnimationPlayer } from './AnimationPlayer';

test('an animation that is cancelled to start again does not call onEnd', () => {
  const onEnd = jest.fn();
  const player = render(<AnimationPlayer data={{}} onEnd={onEnd} />).UNSAFE_getByType(LottieView);

  fireEvent(player, 'animationFinish', true);
  expect(onEnd).not.toHaveBeenCalled();

  fireEvent(player, 'animationFinish', false);
  expect(onEnd).toHaveBeenCalledTimes(1);
});
