import { NotAllowedError } from './NotAllowedError';
import { isAllowed } from './preview/permissions';
import { hasLocation, samplePhoto } from './preview/samplePhotos';
import type { AlbumRecord, Coordinate, LibraryPhotoRecord, PhotosPage, PhotosQuery } from './types';

export type { AlbumRecord, LibraryPhotoRecord, PhotosPage, PhotosQuery } from './types';

/** The sample photos of each album, by their numbers; `to` is exclusive. */
const albums = [
  { identifier: 'camera', name: '카메라', from: 0, to: 486 },
  { identifier: 'noodles', name: '면 요리 모음', from: 486, to: 500 },
  { identifier: 'new', name: '새 앨범', from: 500, to: 500 },
];
const everything = { from: 0, to: 500 };
/** These count as taken near the place of the review, wherever that is. */
const nearby = { from: 20, to: 31 };

/** Whether the app can read photos. Never shows a permission dialog. */
export function mayReadPhotos(): Promise<boolean> {
  return Promise.resolve(isAllowed('photos'));
}

function requireAccess(): void {
  if (!isAllowed('photos')) throw new NotAllowedError('photos');
}

/** The preview never has limited access. */
export const askForNewerPhotos = (): Promise<boolean> => Promise.resolve(false);

export function onChosenPhotosChange(_changed: () => void): () => void {
  return () => {};
}

export async function getAlbums(): Promise<{ albums: AlbumRecord[] }> {
  requireAccess();
  return { albums: albums.map(({ identifier, name }) => ({ identifier, name })) };
}

export function getAllPhotos(query: PhotosQuery): Promise<PhotosPage> {
  return getPage(everything, query);
}

export function getAlbumPhotos({
  albumIdentifier,
  ...query
}: PhotosQuery & { albumIdentifier: string }): Promise<PhotosPage> {
  return getPage(
    albums.find(({ identifier }) => identifier === albumIdentifier)!,
    query,
  );
}

export function getNearbyPhotos(query: PhotosQuery & Coordinate): Promise<PhotosPage> {
  return getPage(nearby, query);
}

/** Adds the details that a phone reads from the photo's file. */
export function describePhoto(photo: LibraryPhotoRecord): Promise<LibraryPhotoRecord> {
  const location = hasLocation(photo) ? { latitude: 37.5796, longitude: 126.977 } : null;
  return Promise.resolve({ ...photo, location });
}

async function getPage({ from, to }: typeof everything, query: PhotosQuery): Promise<PhotosPage> {
  requireAccess();
  const start = Number(query.after ?? from);
  const end = Math.min(start + query.first, to);
  return {
    photos: Array.from({ length: end - start }, (_, index) =>
      samplePhoto(start + index, 260),
    ).filter(({ mediaType }) => query.withVideos === true || mediaType === 'image'),
    pageInfo: { endCursor: String(end), hasNextPage: end < to },
  };
}
