import { StyleSheet } from 'react-native';
import { placeMainInfoBlock as place } from './placeMainInfoBlock';

/** The top of an item's page, which looks like that of a place. */
export const itemMainInfoBlock = StyleSheet.create({
  ...place,
  animatedItemName: place.animatedPlaceName,
  animatedItemAltName: place.animatedPlaceAltName,
  itemNamesContainer: place.placeNamesContainer,
  itemName: place.placeName,
});
