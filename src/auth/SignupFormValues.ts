import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import type { CalendarDate, LoginUserRecord } from '../util/records';

/**
 * What a new user has entered on the pages of the signup. Each page restores its part when it opens again.
 * Created by the first page, so that leaving the signup discards it.
 */
export interface SignupFormValues {
  login: string;
  name: string;
  gender: LoginUserRecord['gender'] | null;
  birthDate: CalendarDate | null;
  profilePhoto: LibraryPhotoRecord | null;
  introduction: string;
}

export const emptyFormValues = (): SignupFormValues => ({
  login: '',
  name: '',
  gender: null,
  birthDate: null,
  profilePhoto: null,
  introduction: '',
});
