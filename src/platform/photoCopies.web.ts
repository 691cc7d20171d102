/** The sample photos need no copies. */
export const copyPhoto = (from: string): Promise<string> => Promise.resolve(from);

export const updateCopyPaths = (stored: string): string => stored;

export async function deleteOtherCopies(_uris: string[]): Promise<void> {}
