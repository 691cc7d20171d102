/*
 * Maps a place record to the shared tile, looking up both the background picture and the small
 * icon by the place's icon key.
 */
import { placeIconImages, placeIconImagesBackground } from '../img/placeTypePictures';
import type { KeywordRecord, PlaceRecord } from '../util/records';
import { Tile } from './Tile';

interface Props {
  item: PlaceRecord & { keywords?: KeywordRecord[] };
  /** Starts at 0; the tile shows it from 1. */
  index: number;
  /**
   * Without it the tile gets no number; with it, index 0 shows as 1.
   */
  showNo?: boolean;
  onPress: () => void;
}

/** A place as a tile. */
export const PlaceListItem = ({ item, index, showNo = false, onPress }: Props) => (
  <Tile
    name={item.name}
    photo={item.defaultPhoto}
    picture={placeIconImagesBackground[item.icon]}
    typeIcon={placeIconImages[item.icon]}
    no={showNo ? index + 1 : undefined}
    keywords={item.keywords}
    onPress={onPress}
  />
);
