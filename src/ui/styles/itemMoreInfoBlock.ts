/*
 * Reuses the lower blocks of a place's page, without the bottom padding.
 */
import { StyleSheet } from 'react-native';
import { placeMoreInfoBlock as place } from './placeMoreInfoBlock';

export const itemMoreInfoBlock = StyleSheet.create({
  ...place,
  outerContainer: { ...place.outerContainer, paddingBottom: 0 },
});
