/** The preview's photos lie with the browser's own files. */
export async function clearPhotoCache(): Promise<void> {}
