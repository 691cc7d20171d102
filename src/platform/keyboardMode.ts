type Mode = 'resize' | 'cover';

let mode: Mode = 'resize';
const listeners = new Set<() => void>();

/** Android: whether the page shrinks to make room for the keyboard or is covered by it. */
export function setKeyboardMode(next: Mode): void {
  mode = next;
  for (const listener of listeners) listener();
}

export function getKeyboardMode(): Mode {
  return mode;
}

export function onKeyboardModeChange(changed: () => void): () => void {
  listeners.add(changed);
  return () => {
    listeners.delete(changed);
  };
}
