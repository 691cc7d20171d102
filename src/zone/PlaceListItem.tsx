import { placeIconImages, placeIconImagesBackground } from '../img/placeTypePictures';
import type { KeywordRecord, PlaceRecord } from '../util/records';
import { Tile } from './Tile';

interface Props {
  item: PlaceRecord & { keywords?: KeywordRecord[] };
  /** From 0; the tile counts from 1. */
  index: number;
  showNo?: boolean;
  onPress: () => void;
}

/** The tile of a place. */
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
