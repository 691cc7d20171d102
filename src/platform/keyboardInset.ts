import { keyboardMode } from './appContainerState';
import { onKeyboardChange } from './keyboard';
import { os } from './os';

/**
 * Emits how many points at the bottom of the app are covered by the keyboard. On iOS, the keyboard always covers
 * the app. On Android, the app ends above the keyboard, unless the keyboard mode is "cover".
 */
export function onKeyboardInsetChange(listener: (height: number) => void): () => void {
  let height = 0;
  const notify = () => listener(os === 'ios' || keyboardMode.get() === 'cover' ? height : 0);
  const subscriptions = [
    onKeyboardChange((_, newHeight) => {
      height = newHeight;
      notify();
    }),
    keyboardMode.subscribe(notify),
  ];
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
  };
}
