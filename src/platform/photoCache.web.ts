/** The preview's photos are in the browser's own cache. */
export async function clearPhotoCache(): Promise<void> {}
