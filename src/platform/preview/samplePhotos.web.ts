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

/** A photo in the library of the preview's phone. The sandbox draws it. */
export function samplePhoto(photoNumber: number, side?: number): LibraryPhotoRecord {
  const dish = encodeURIComponent(dishes[photoNumber % dishes.length]!);
  const file = photoNumber === UNREADABLE ? 'lost' : 'food';
  const identifier = `${settings.servers.api}/pictures/${file}/phone${photoNumber}.jpg?dish=${dish}`;
  const displayed = identifier.replace('/lost/', '/food/');
  const uri = side === undefined ? displayed : `${displayed}&size=${side}`;
  return {
    identifier,
    image: { uri, width: 1080, height: 810 },
    mediaType: photoNumber % 50 === VIDEO ? 'video' : 'image',
    takenAt: new Date(Date.now() - photoNumber * 7_200_000).toISOString(),
    location: null,
    isScreenShot: photoNumber % 50 === SCREENSHOT,
  };
}

/** The numbers of special photos, for trying everything out. Every fifty photos have one video and one screenshot. */
const VIDEO = 7;
const SCREENSHOT = 9;
/** This photo can be displayed, but not prepared for an upload. */
const UNREADABLE = 11;

/** Every third photo has a location. */
export function hasLocation({ identifier }: LibraryPhotoRecord): boolean {
  return Number(/phone(\d+)/.exec(identifier)?.[1] ?? 1) % 3 === 0;
}

/** What the camera of a phone shows when it is held upright. */
export function sampleView(photoNumber: number): TakenPhoto {
  const { identifier } = samplePhoto(photoNumber);
  return { uri: `${identifier}&height=1440`, width: 1080, height: 1440 };
}
