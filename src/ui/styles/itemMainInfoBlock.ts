import { StyleSheet } from 'react-native';
import { placeMainInfoBlock as place } from './placeMainInfoBlock';

/** An item's page looks like a place's. */
export const itemMainInfoBlock = StyleSheet.create({
  ...place,
  ratingAndStatusContainer: { ...place.ratingAndStatusContainer, justifyContent: 'flex-end' },
  animatedItemName: place.animatedPlaceName,
  animatedItemAltName: place.animatedPlaceAltName,
  itemNamesContainer: place.placeNamesContainer,
  itemNameContainer: place.placeNameContainer,
  itemName: place.placeName,
  itemPageDivider: place.placePageDivider,
});
