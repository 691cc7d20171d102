import { settings } from '../settings';
import type { LibraryPhotoRecord, TakenPhoto } from '../types';

const dishes = [
  '평양냉면',
  '김치찌개',
  '떡볶이',
  '삼겹살',
  '초밥',
  '마르게리타 피자',
  '라떼',
  '치즈케이크',
];

/** A photo that the preview's phone might hold. The sandbox draws it. */
export function samplePhoto(no: number, side?: number): LibraryPhotoRecord {
  const dish = encodeURIComponent(dishes[no % dishes.length]!);
  const identifier = `${settings.servers.api}/pictures/food/phone${no}.jpg?dish=${dish}`;
  const uri = side === undefined ? identifier : `${identifier}&size=${side}`;
  return { identifier, image: { uri, width: 1080, height: 810 } };
}

/** What a camera sees of the dish before it, held upright. */
export function sampleView(no: number): TakenPhoto {
  const { identifier } = samplePhoto(no);
  return { uri: `${identifier}&height=1440`, width: 1080, height: 1440 };
}
