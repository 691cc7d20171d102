/*
 * Pairs the path of each placeholder image with the name of a Noto drawing, and turns one such
 * drawing into a PNG. The drawing function reads the drawing's width and SVG body, wraps the body
 * in an svg element and has that rendered. It takes a drawing name, which is a value of the table,
 * and not the image path that is its key.
 */
import { readDrawing } from './iconSets';
import { svg, toPng } from './svg';

/** The images that replace missing photos: a Noto emoji for each type of place and item. */
export const typePictures = {
  'place/background/unknown': 'round-pushpin',
  'place/background/eastern_restaurant': 'pot-of-food',
  'place/background/western_restaurant': 'spaghetti',
  'place/background/chinese': 'takeout-box',
  'place/background/sushi': 'sushi',
  'place/background/seafood': 'lobster',
  'place/background/grill': 'cut-of-meat',
  'place/background/chicken': 'poultry-leg',
  'place/background/pizza': 'pizza',
  'place/background/fastfood': 'hamburger',
  'place/background/light_meal': 'green-salad',
  'place/background/snack': 'oden',
  'place/background/food_truck': 'minibus',
  'place/background/cafe': 'hot-beverage',
  'place/background/bakery': 'croissant',
  'place/background/dessert': 'shortcake',
  'place/background/eastern_pub': 'sake',
  'place/background/pub': 'beer-mug',
  'place/background/bar': 'wine-glass',
  'place/background/shop': 'shopping-bags',
  'place/background/gallery': 'artist-palette',
  'place/background/cultural_space': 'performing-arts',
  'place/background/entertainment': 'video-game',
  'place/background/attraction': 'ferris-wheel',
  'place/background/leisure': 'camping',
  'place/background/lodging': 'bed',
  'place/background/other': 'cityscape',
  'place/background/mart': 'shopping-cart',
  'place/background/hospital': 'hospital',
  'place/background/public_service': 'classical-building',
  'item/background/generic': 'bento-box',
};

export function drawTypePicture(drawing: string): Promise<Buffer> {
  const { width, body } = readDrawing('noto', drawing);
  // The width also serves as the height, so the picture is square: a drawing 128 units wide would
  // get the view box "0 0 128 128" and come out at 480 by 480 pixels.
  return toPng(svg(width, width, body), 480);
}
