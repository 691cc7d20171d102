import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { pendingWrites } from '../core/pendingWrites';
import { QueryError, toQueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import type { UploadResult } from '../core/uploads';
import { describePhoto } from '../platform/photoAlbums';
import type { LibraryPhotoRecord } from '../platform/photoAlbums';
import { removeImageForTag, resizeImages } from '../platform/photoResizing';
import { settings } from '../platform/settings';
import { UNAVAILABLE } from '../post/postQueries';
import { Navigator } from '../ui/navigation/Navigator';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { AlertMessage } from '../ui/popups/messageAlert';
import { convertPost } from '../util/convertRecords';
import type { PostRecord } from '../util/records';
import type { Draft } from './drafts';

/** The resized photos and their details, in the order of the upload parameters. */
export type PhotoLists = [
  uris: string[],
  areScreenShots: boolean[],
  takenAts: LibraryPhotoRecord['takenAt'][],
  locations: LibraryPhotoRecord['location'][],
];

/** A review being sent. Its page has already closed. */
interface Delivery {
  type: Draft['type'];
  photos: LibraryPhotoRecord[];
  /** Returns the review if an earlier attempt has published it and only the response was lost. */
  findOnServer: () => Promise<PostRecord | null>;
  upload: (photos: PhotoLists) => Promise<UploadResult>;
  /** Called after the upload. No other review can be sent until it resolves. */
  onSent: (post: PostRecord) => Promise<void>;
  /** Opens the composer again with the same content. */
  reopen: () => void;
}

const notFound: Partial<Record<Draft['type'], AlertMessage>> = {
  place: ['존재하지 않는 장소입니다', '장소를 다시 선택해주세요.'],
  item: ['존재하지 않는 상품입니다', '상품을 다시 선택해주세요.'],
};
const unknown: AlertMessage = ['알 수 없는 에러가 발생했습니다', '조금 후에 다시 시도해주세요.'];
const noResponse: AlertMessage = [
  '네트워크 에러가 발생했습니다',
  '연결상태 확인 후 다시 시도해주세요.',
];
/** Usually a deleted photo. The review cannot be sent until the photo is removed from it. */
const unreadablePhoto: AlertMessage = [
  '불러올 수 없는 사진이 있습니다',
  `에러가 발생했습니다. 문제가 계속되면 ${settings.supportEmail} 으로 문의주세요.`,
];

/** Sends the review. If that fails, reopens the composer and shows why. */
export async function deliver(delivery: Delivery): Promise<void> {
  const isCurrent = beginRequest();
  const showError = await pendingWrites.track('posts', send(delivery, isCurrent));
  if (!showError || !isCurrent()) return;
  delivery.reopen();
  showError();
}

/** Returns a function that shows the error, or null. */
async function send(delivery: Delivery, isCurrent: () => boolean): Promise<(() => void) | null> {
  const { type, photos, findOnServer, upload, onSent } = delivery;
  await new Promise<void>(resolve => Navigator.runAfterAnimations(resolve));

  try {
    const post = await findOnServer();
    if (!isCurrent()) return null;
    if (post) {
      await onSent(post);
      return null;
    }
  } catch (error) {
    const { type: failure, message } = toQueryError(error);
    return () =>
      failure === UNAVAILABLE ? showMessageAlert('', message) : showFailureAlert(error);
  }

  let photoLists: PhotoLists;
  try {
    photoLists = await preparePhotos(photos);
  } catch {
    return () => showMessageAlert(...unreadablePhoto);
  }
  if (!isCurrent()) return null;

  let response: UploadResult;
  try {
    response = await upload(photoLists);
  } catch {
    return () => showMessageAlert(...noResponse);
  } finally {
    const [uris] = photoLists;
    for (const uri of uris) removeImageForTag(uri);
  }
  if (!isCurrent()) return null;
  const { status, errorCode, post } = response;
  if (status === 'okay' && post) {
    await onSent(convertPost(post));
    return null;
  }
  if (errorCode === 'place_or_item_not_found') {
    return () => showMessageAlert(...(notFound[type] ?? unknown));
  }
  // The server gives no reason if the session has expired.
  const isLoggedOut = (await nodeIndex.login.findUserAtServer()) === null;
  return () =>
    isLoggedOut ? showFailureAlert(new QueryError('ACCESS_ERROR')) : showMessageAlert(...unknown);
}

async function preparePhotos(photos: LibraryPhotoRecord[]): Promise<PhotoLists> {
  // The review may be sent before the details of its photos have been read.
  const described = await Promise.all(photos.map(describePhoto));
  return [
    await resizeImages(photos),
    described.map(({ isScreenShot }) => isScreenShot),
    described.map(({ takenAt }) => takenAt),
    described.map(({ location }) => location),
  ];
}
