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
  const file = no === UNREADABLE ? 'lost' : 'food';
  const identifier = `${settings.servers.api}/pictures/${file}/phone${no}.jpg?dish=${dish}`;
  const shown = identifier.replace('/lost/', '/food/');
  const uri = side === undefined ? shown : `${shown}&size=${side}`;
  return {
    identifier,
    image: { uri, width: 1080, height: 810 },
    mediaType: no % 50 === VIDEO ? 'video' : 'image',
    takenAt: new Date(Date.now() - no * 7_200_000).toISOString(),
    location: null,
    isScreenShot: no % 50 === SCREENSHOT,
  };
}

/** Some photos are special, so that everything can be tried: their numbers, all but one in each fifty. */
const VIDEO = 7;
const SCREENSHOT = 9;
/** It shows, but cannot be prepared for an upload. */
const UNREADABLE = 11;

/** Every third photo knows where it was taken. */
export function hasPlace({ identifier }: LibraryPhotoRecord): boolean {
  return Number(/phone(\d+)/.exec(identifier)?.[1] ?? 1) % 3 === 0;
}

/** What a camera sees of the dish before it, held upright. */
export function sampleView(no: number): TakenPhoto {
  const { identifier } = samplePhoto(no);
  return { uri: `${identifier}&height=1440`, width: 1080, height: 1440 };
}
