import { StyleSheet } from 'react-native';
import { placeMainInfoBlock as place } from './placeMainInfoBlock';

/** An item's page looks like a place's. */
export const itemMainInfoBlock = StyleSheet.create({
  ...place,
  animatedItemName: place.animatedPlaceName,
  animatedItemAltName: place.animatedPlaceAltName,
  itemNamesContainer: place.placeNamesContainer,
  itemName: place.placeName,
});
