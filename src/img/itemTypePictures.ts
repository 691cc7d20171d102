import type { ImageSourcePropType } from 'react-native';
import type { IconName } from './icons';

/** The symbol beside an item's name or type, by the item's `icon`. */
export const itemIconImages: Readonly<Record<string, IconName>> = {
  food: 'item/type/food',
  cafe: 'item/type/cafe',
  convenience_store: 'item/type/convenience_store',
  confectionery: 'item/type/confectionery',
  snack: 'item/type/snack',
  instant_cooking: 'item/type/instant_cooking',
  ramen: 'item/type/ramen',
  bakery: 'item/type/bakery',
  beverage: 'item/type/beverage',
  alcoholic_beverage: 'item/type/alcoholic_beverage',
  grocery: 'item/type/grocery',
  cooking: 'item/type/cooking',
  culture: 'item/type/culture',
  other: 'item/type/other',
};

const generic: ImageSourcePropType = require('./item/background/generic.png');

/** The picture in place of a missing photo, by the item's `icon`. */
export const itemIconImagesBackground: Readonly<Record<string, ImageSourcePropType>> = {
  food: generic,
  cafe: generic,
  convenience_store: generic,
  confectionery: generic,
  snack: generic,
  instant_cooking: generic,
  ramen: generic,
  bakery: generic,
  beverage: generic,
  alcoholic_beverage: generic,
  grocery: generic,
  cooking: generic,
  culture: generic,
  other: generic,
};
