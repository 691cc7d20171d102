const last = new Map<string, Promise<unknown>>();

/** Each read and change of one entry of the phone's store waits for the one before, or one would undo the other. */
export function withLock<T>(key: string, task: () => Promise<T>): Promise<T> {
  const result = (last.get(key) ?? Promise.resolve()).then(task);
  last.set(
    key,
    result.catch(() => undefined),
  );
  return result;
}
