import { DeviceEventEmitter } from 'react-native';
import { onKeyboardChange } from './keyboard';
import { os } from './os';

const endCoordinates = { screenX: 0, screenY: 1034, width: 750, height: 300 };
const emit = (...events: string[]) => {
  for (const event of events) DeviceEventEmitter.emit(event, { endCoordinates });
};

test('a page that opens while the keyboard closes leaves no room for it', () => {
  const heights: number[] = [];
  const open = () => onKeyboardChange((_, height) => heights.push(height))();
  emit(...(os === 'ios' ? ['keyboardWillShow', 'keyboardDidShow'] : ['keyboardDidShow']));
  open();
  emit(os === 'ios' ? 'keyboardWillHide' : 'keyboardDidHide');
  open();
  expect(heights).toEqual([300]);
});
