export { setKeyboardMode } from './keyboardMode';

export function dismissKeyboard(): void {
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}

/** Told whenever the keyboard opens, closes or changes its height. */
export function onKeyboardChange(_changed: (open: boolean, height: number) => void): () => void {
  return () => {};
}
