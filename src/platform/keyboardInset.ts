import { keyboardMode } from './appContainerState';
import { onKeyboardChange } from './keyboard';
import { os } from './os';

/**
 * Told how many points at the foot of the app lie under the keyboard. An iPhone's keyboard lies over
 * every app; Android's app ends above it, unless the page on top is to be covered.
 */
export function onKeyboardInsetChange(changed: (height: number) => void): () => void {
  let height = 0;
  const tell = () => changed(os === 'ios' || keyboardMode.get() === 'cover' ? height : 0);
  const stops = [
    onKeyboardChange((_, newHeight) => {
      height = newHeight;
      tell();
    }),
    keyboardMode.subscribe(tell),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
