/** A value that others can follow. */
export function makeObservable<T>(first: T) {
  let value = first;
  const listeners = new Set<(value: T) => void>();
  return {
    get: () => value,
    set(next: T) {
      if (next === value) return;
      value = next;
      for (const listener of listeners) listener(next);
    },
    subscribe(changed: (value: T) => void): () => void {
      listeners.add(changed);
      return () => {
        listeners.delete(changed);
      };
    },
  };
}
