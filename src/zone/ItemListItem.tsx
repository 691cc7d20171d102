import { itemIconImages, itemIconImagesBackground } from '../img/itemTypePictures';
import type { ItemRecord, KeywordRecord } from '../util/records';
import { Tile } from './Tile';

interface Props {
  item: ItemRecord & { keywords?: KeywordRecord[] };
  /** Starts at 0; the tile shows it from 1. */
  index: number;
  onPress: () => void;
}

/** An item as a tile. */
export const ItemListItem = ({ item, index, onPress }: Props) => (
  <Tile
    name={item.name}
    photo={item.defaultPhoto}
    picture={itemIconImagesBackground[item.icon]}
    typeIcon={itemIconImages[item.icon]}
    no={index + 1}
    keywords={item.keywords}
    onPress={onPress}
  />
);
