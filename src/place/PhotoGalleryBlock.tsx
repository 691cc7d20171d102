import { nodeIndex } from '../core/nodeIndex';
import { PhotoTiles } from '../subject/PhotoTiles';
import type { Tile } from '../subject/PhotoTiles';
import type { PhotoRecord, PlacePageRecord } from '../util/records';
import type { PhotoKind } from './placeQueries';

/** Which tiles are wide, by how many kinds there are: so each row is full. */
const WIDE = [[], [0], [], [1, 2]];

/** One photo of each kind, and one that leads to all of them. */
export function PhotoGalleryBlock({ place }: { place: PlacePageRecord }) {
  const { photosFood, photosInterior, photosExterior } = place;
  const show = (kind: PhotoKind) => () => nodeIndex.routes.showPlacePhotos(place.eid, kind);
  const tileOf = (kind: PhotoKind, label: string, photo: PhotoRecord | undefined): Tile[] =>
    photo ? [{ uri: photo.uri, label, press: show(kind) }] : [];
  const kinds = [
    ...tileOf('food', '음식', photosFood[0]),
    ...tileOf('interior', '실내', photosInterior[0]),
    ...tileOf('exterior', '외부', photosExterior[0]),
  ];
  const cover = photosFood[1]?.uri ?? kinds[0]?.uri;
  if (cover === undefined) return null;

  const all = { uri: cover, isLast: true, press: show('all') };
  const tiles = [...kinds, all].map((tile, index) => ({
    ...tile,
    isWide: WIDE[kinds.length]!.includes(index),
  }));
  return <PhotoTiles rows={tiles.length > 3 ? [tiles.slice(0, 2), tiles.slice(2)] : [tiles]} />;
}
