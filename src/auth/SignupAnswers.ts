import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import type { CalendarDate, LoginUserRecord } from '../util/records';

/**
 * What a new user had told on the pages that they have gone back from: each finds its part when they come
 * on again. The first page of signing up makes it, so nothing is left of it when they leave.
 */
export interface SignupAnswers {
  login: string;
  name: string;
  gender: LoginUserRecord['gender'] | null;
  birthDate: CalendarDate | null;
  profilePhoto: LibraryPhotoRecord | null;
  introduction: string;
}

export const noAnswers = (): SignupAnswers => ({
  login: '',
  name: '',
  gender: null,
  birthDate: null,
  profilePhoto: null,
  introduction: '',
});
