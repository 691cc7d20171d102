const lastTasks = new Map<string, Promise<unknown>>();

/** Runs the tasks for a key, such as one of the phone's store, one after the other: none overwrites another's change. */
export function withLock<T>(key: string, task: () => Promise<T>): Promise<T> {
  const result = (lastTasks.get(key) ?? Promise.resolve()).then(task);
  lastTasks.set(
    key,
    result.catch(() => undefined),
  );
  return result;
}
