/** A part of the browser's `localStorage` that can be cleared separately. */
export function browserStore(name: string) {
  const prefix = `nuvico:${name}:`;
  return {
    async get(key: string): Promise<string | null> {
      return localStorage.getItem(prefix + key);
    },
    async set(key: string, value: string): Promise<void> {
      localStorage.setItem(prefix + key, value);
    },
    async remove(key: string): Promise<void> {
      localStorage.removeItem(prefix + key);
    },
    async clear(): Promise<void> {
      for (const key of Object.keys(localStorage)) {
        if (key.startsWith(prefix)) localStorage.removeItem(key);
      }
    },
  };
}
