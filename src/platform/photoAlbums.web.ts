import { NotAllowedError } from './NotAllowedError';
import { isAllowed } from './preview/permissions';
import { samplePhoto } from './preview/samplePhotos';
import type { AlbumRecord, PhotosPage, PhotosQuery } from './types';

export type { AlbumRecord, LibraryPhotoRecord, PhotosPage, PhotosQuery } from './types';

/** The photos of each album, from the first number to the one before the last. */
const albums = [
  { identifier: 'camera', name: '카메라', from: 0, to: 40 },
  { identifier: 'noodles', name: '면 요리 모음', from: 40, to: 54 },
  { identifier: 'new', name: '새 앨범', from: 54, to: 54 },
];
const everything = { from: 0, to: 54 };

/** Never asks the user for anything. */
export function mayReadPhotos(): Promise<boolean> {
  return Promise.resolve(isAllowed('photos'));
}

function askToRead(): void {
  if (!isAllowed('photos')) throw new NotAllowedError('photos');
}

export async function getAlbums(): Promise<{ albums: AlbumRecord[] }> {
  askToRead();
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

async function getPage({ from, to }: typeof everything, query: PhotosQuery): Promise<PhotosPage> {
  askToRead();
  const start = Number(query.after ?? from);
  const end = Math.min(start + query.first, to);
  return {
    photos: Array.from({ length: end - start }, (_, index) => samplePhoto(start + index, 260)),
    pageInfo: { endCursor: String(end), hasNextPage: end < to },
  };
}
