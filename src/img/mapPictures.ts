import type { ImageRequireSource } from 'react-native';

type MapPicture = {
  image: ImageRequireSource;
  width: number;
  height: number;
  /** The point of the picture that stands on the place, as a part of its width and height. */
  anchor: { x: number; y: number };
  /** The colour of a number, centred in the picture. */
  numberColor?: string;
};

const small = { width: 40, height: 55, anchor: { x: 0.5, y: 0.97 } };
const large = { width: 48, height: 66, anchor: { x: 0.5, y: 0.97 } };
const white = '#ffffff';
const lightOrange = '#FFA064';

const pictures = {
  search: { image: require('./map/search.png'), ...small, numberColor: white },
  searchSelected: {
    image: require('./map/search_selected.png'),
    ...large,
    numberColor: lightOrange,
  },
  // A place that has no room for its pin.
  searchDot: {
    image: require('./map/search_dot.png'),
    width: 17,
    height: 17,
    anchor: { x: 0.5, y: 0.5 },
  },
  pinned: { image: require('./map/pinned.png'), ...small },
  pinnedSelected: { image: require('./map/pinned_selected.png'), ...large },
  rated: { image: require('./map/rated.png'), ...small },
  ratedSelected: { image: require('./map/rated_selected.png'), ...large },
  post: { image: require('./map/post.png'), ...small },
  postSelected: { image: require('./map/post_selected.png'), ...large },
  several: { image: require('./map/several.png'), ...small, numberColor: white },
  severalSelected: {
    image: require('./map/several_selected.png'),
    ...large,
    numberColor: lightOrange,
  },
  preview: { image: require('./map/preview.png'), ...large },
  bubble: {
    image: require('./map/bubble.png'),
    width: 44,
    height: 44,
    anchor: { x: 0.5, y: 0.5 },
    numberColor: white,
  },
} satisfies Record<string, MapPicture>;

export type MapPictureName = keyof typeof pictures;

export const mapPictures: Readonly<Record<MapPictureName, MapPicture>> = pictures;
