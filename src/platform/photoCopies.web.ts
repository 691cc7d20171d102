/** The sample photos need no copies. */
export const copyPhoto = (from: string): Promise<string> => Promise.resolve(from);

export const findCopies = (stored: string): string => stored;

export async function keepCopies(_uris: string[]): Promise<void> {}
