/** A value that others can follow. */
export function makeValue<T>(first: T) {
  let value = first;
  const followers = new Set<(value: T) => void>();
  return {
    get: () => value,
    set(next: T) {
      if (next === value) return;
      value = next;
      for (const follower of followers) follower(next);
    },
    follow(changed: (value: T) => void): () => void {
      followers.add(changed);
      return () => {
        followers.delete(changed);
      };
    },
  };
}
