/** A value that notifies its subscribers when it changes. */
export function makeObservable<T>(initialValue: T) {
  let value = initialValue;
  const listeners = new Set<(value: T) => void>();
  return {
    get: () => value,
    set(newValue: T) {
      if (newValue === value) return;
      value = newValue;
      for (const listener of listeners) listener(newValue);
    },
    subscribe(listener: (value: T) => void): () => void {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
