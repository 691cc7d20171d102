/*
 * Checks that a disabled `Touchable` inside another one still claims the touch, while screen
 * readers are told that it is disabled.
 */
import { render, screen } from '@testing-library/react-native';
import { Touchable } from './Touchable';

test('a disabled button takes the touch, which would otherwise press the row around it', () => {
  render(
    <Touchable onPress={jest.fn()}>
      <Touchable aria-label="핀하기" disabled onPress={jest.fn()} />
    </Touchable>,
  );
  const { props } = screen.getByLabelText('핀하기');
  const takesTouch = props['onStartShouldSetResponder'] as () => boolean;
  // True makes the inner button the responder, so the outer `onPress` gets nothing.
  expect(takesTouch()).toBe(true);
  expect(props['accessibilityState']).toMatchObject({ disabled: true });
});
