/** The preview keeps no photos; a photo that cannot be loaded fails as on a phone. */
async function load(url: string): Promise<boolean> {
  const photo = new Image();
  photo.src = url;
  await photo.decode();
  return true;
}

export const savePhoto = load;
export const sharePhoto = load;
