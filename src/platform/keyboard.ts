import { Keyboard } from 'react-native';

export { setKeyboardMode } from './keyboardMode';

export function dismissKeyboard(): void {
  Keyboard.dismiss();
}

/** Told whenever the keyboard opens, closes or changes its height. */
export function onKeyboardChange(changed: (open: boolean, height: number) => void): () => void {
  const subscriptions = [
    Keyboard.addListener('keyboardDidShow', event => changed(true, event.endCoordinates.height)),
    Keyboard.addListener('keyboardDidHide', () => changed(false, 0)),
  ];
  return () => {
    for (const subscription of subscriptions) subscription.remove();
  };
}
