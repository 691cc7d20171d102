import { appendFile } from '../platform/request';
import { settings } from '../platform/settings';
import type { POST_PAGE_FIELDS, PostType, USER_PAGE_FIELDS } from '../util/apiTypes';
import type { CalendarDate, Coordinate } from '../util/records';
import { device } from './deviceNode';
import { deviceHeaders, openRequest, positionHeader, readJson, sendRequest } from './request';

export interface UploadResult {
  status: 'okay' | 'error';
  /** The reason why the server has rejected the upload. */
  errorCode?: string;
  /** The complete post. Its place or item says whether this was the first rating. */
  post?: POST_PAGE_FIELDS;
  user?: USER_PAGE_FIELDS;
}

/** One form field. `file` is the URI of a JPEG on the phone. */
type Field = [name: string, value: string | number | { file: string }];

/** Added to the timeout for each photo. On Android it includes the upload, which is slow on a weak network. */
const SECONDS_PER_PHOTO = 5;

async function upload(path: string, seconds: number, fields: Field[]): Promise<UploadResult> {
  const form = new FormData();
  for (const [name, value] of fields) {
    if (typeof value !== 'object') form.append(name, String(value));
    // Sequentially, as the server depends on the order of the fields.
    else await appendFile(form, name, value.file);
  }
  const headers = {
    ...deviceHeaders(),
    'Advertising-Id': device.state.advertisingId ?? '',
    'Location-Status': device.state.locationStatus,
    ...positionHeader(),
  };
  const photos = fields.filter(([, value]) => typeof value === 'object').length;
  const url = `${settings.servers.api}/graphql/${path}`;
  const xhr = openRequest(url, headers, seconds + photos * SECONDS_PER_PHOTO);
  await sendRequest(xhr, form);
  return readJson(xhr) as UploadResult;
}

const optionalFile = (name: string, uri: string | null): Field[] =>
  uri ? [[name, { file: uri }]] : [];

/** Creates an account and logs the user in. */
export function signup(
  countryCallingCode: string,
  mobileNumber: string,
  confirmationNumber: string,
  imageUri: string | null,
  introduction: string,
  login: string,
  name: string,
  gender: string,
  birthDate: CalendarDate,
): Promise<UploadResult> {
  return upload('signup', 30, [
    ['country_calling_code', countryCallingCode],
    ['mobile_number', mobileNumber],
    ['confirmation_number', confirmationNumber],
    ['login', login],
    ['name', name],
    ['introduction', introduction],
    ['gender', gender],
    ['birth_year', birthDate.year],
    ['birth_month', birthDate.month],
    ['birth_day', birthDate.day],
    ...optionalFile('profile_image', imageUri),
  ]);
}

export function updateUserProfile(
  imageUri: string | null,
  name: string,
  introduction: string,
  area: string,
  snsType: string,
  snsLogin: string,
): Promise<UploadResult> {
  return upload('update_user_profile', 30, [
    ['user_name', name],
    ['user_introduction', introduction],
    ['user_area', area],
    ['user_sns_type', snsType],
    ['user_sns_login', snsLogin],
    ...optionalFile('user_profile_image', imageUri),
  ]);
}

/** The date in the format of the phone's photo library. */
type TakenAt = string | number | null;
type PhotoLocation = Partial<Coordinate> | null;

/** Cameras write 0 when the position is unknown. */
const degrees = (value = 0) => (value === 0 ? '' : value);

function photoFields(
  photoUris: string[],
  screenShotFlags: boolean[],
  takenAts: TakenAt[],
  photoLocations: PhotoLocation[],
): Field[] {
  return [
    ...photoUris.map((file, index): Field => [`photo_${index + 1}`, { file }]),
    ...screenShotFlags.map((flag, index): Field => [
      `is_screen_shot_${index + 1}`,
      flag ? '1' : '0',
    ]),
    ...takenAts.flatMap((takenAt, index): Field[] =>
      takenAt === null ? [] : [[`photo_taken_at_${index + 1}`, takenAt]],
    ),
    ...photoLocations.map((location, index): Field => [
      `photo_latitude_${index + 1}`,
      degrees(location?.latitude),
    ]),
    ...photoLocations.map((location, index): Field => [
      `photo_longitude_${index + 1}`,
      degrees(location?.longitude),
    ]),
  ];
}

/** Publishes a review. `placeOrItemEid` is "" for the type "none". */
export function createPost(
  body: string,
  photoUris: string[],
  screenShotFlags: boolean[],
  takenAts: TakenAt[],
  photoLocations: PhotoLocation[],
  type: PostType,
  placeOrItemEid: string,
  rating: string | number,
): Promise<UploadResult> {
  return upload('create_post', 60, [
    ['body', body],
    ['type', type],
    ['place_or_item_eid', placeOrItemEid],
    ['rating', rating],
    ...photoFields(photoUris, screenShotFlags, takenAts, photoLocations),
  ]);
}

/** Changes a published review. `photoUris` has only the new photos. */
export function updatePost(
  postEid: string,
  body: string,
  deletedPhotoEids: string[],
  photoUris: string[],
  screenShotFlags: boolean[],
  takenAts: TakenAt[],
  photoLocations: PhotoLocation[],
  type: PostType,
  placeOrItemEid: string,
  rating: string | number,
): Promise<UploadResult> {
  return upload('update_post', 60, [
    ['post_eid', postEid],
    ['body', body],
    ['type', type],
    ['place_or_item_eid', placeOrItemEid],
    ['rating', rating],
    ['deleted_photo_eids', JSON.stringify(deletedPhotoEids)],
    ...photoFields(photoUris, screenShotFlags, takenAts, photoLocations),
  ]);
}
