/*
 * Previews the photos of a place with up to one tile each for food, interior and exterior, plus a
 * last tile for all photos. The tiles open the photo page at their own kind. The layout depends on
 * how many kinds have photos, and without any the block is absent.
 */
import { nodeIndex } from '../core/nodeIndex';
import { PhotoTiles } from '../subject/PhotoTiles';
import type { Tile } from '../subject/PhotoTiles';
import type { PhotoRecord, PlacePageRecord } from '../util/records';
import type { PhotoKind } from './placeQueries';

const wide = (tile: Tile): Tile => ({ ...tile, isWide: true });

/** One photo of each kind, and a tile that opens all photos. */
export function PhotoGalleryBlock({ place }: { place: PlacePageRecord }) {
  const { photosFood, photosInterior, photosExterior } = place;
  const show = (kind: PhotoKind) => () => nodeIndex.routes.showPlacePhotos(place.eid, kind);
  const tileOf = (kind: PhotoKind, label: string, photo: PhotoRecord | undefined): Tile[] =>
    photo ? [{ uri: photo.uri, label, onPress: show(kind) }] : [];
  // Kinds without photos leave no gap. With food and exterior only, first is food, second is
  // exterior and third is undefined, which gives one row of three tiles.
  const [first, second, third] = [
    ...tileOf('food', '음식', photosFood[0]),
    ...tileOf('interior', '실내', photosInterior[0]),
    ...tileOf('exterior', '외부', photosExterior[0]),
  ];
  if (!first) return null;

  // The second food photo avoids repeating a picture. If there is none, the first tile's photo is
  // used again.
  const all = { uri: photosFood[1]?.uri ?? first.uri, isLast: true, onPress: show('all') };
  if (!second) return <PhotoTiles rows={[[wide(first), all]]} />;
  if (!third) return <PhotoTiles rows={[[first, second, all]]} />;
  return (
    <PhotoTiles
      rows={[
        [first, wide(second)],
        [wide(third), all],
      ]}
    />
  );
}
