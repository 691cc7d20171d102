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

/** The copies to send and what the phone knows about each photo, as the uploads take them. */
export type PhotoLists = [
  uris: string[],
  areScreenShots: boolean[],
  takenAts: LibraryPhotoRecord['takenAt'][],
  locations: LibraryPhotoRecord['location'][],
];

/** A review on its way to the server. The page on which it was written has closed already. */
interface Delivery {
  type: Draft['type'];
  photos: LibraryPhotoRecord[];
  /** Gives the review when an earlier try has brought it to the server after all: only its answer was lost. */
  findOnServer: () => Promise<PostRecord | null>;
  upload: (photos: PhotoLists) => Promise<UploadResult>;
  /** Follows before anything else may be sent. */
  delivered: (post: PostRecord) => Promise<void>;
  /** Opens the page again, as its author left it. */
  reopen: () => void;
}

const notFound: Partial<Record<Draft['type'], AlertMessage>> = {
  place: ['존재하지 않는 장소입니다', '장소를 다시 선택해주세요.'],
  item: ['존재하지 않는 상품입니다', '상품을 다시 선택해주세요.'],
};
const unknown: AlertMessage = ['알 수 없는 에러가 발생했습니다', '조금 후에 다시 시도해주세요.'];
const noAnswer: AlertMessage = [
  '네트워크 에러가 발생했습니다',
  '연결상태 확인 후 다시 시도해주세요.',
];
/** Most often a photo that has been deleted since: as long as the review holds it, it can never leave. */
const unreadable: AlertMessage = [
  '불러올 수 없는 사진이 있습니다',
  `에러가 발생했습니다. 문제가 계속되면 ${settings.supportEmail} 으로 문의주세요.`,
];

/** Sends the review, or says why it could not be sent and gives it back to its author. */
export async function deliver(delivery: Delivery): Promise<void> {
  const isCurrent = beginRequest();
  const tell = await pendingWrites.during('posts', send(delivery, isCurrent));
  if (!tell || !isCurrent()) return;
  delivery.reopen();
  tell();
}

/** Gives back what tells the author of a failure. */
async function send(delivery: Delivery, isCurrent: () => boolean): Promise<(() => void) | null> {
  const { type, photos, findOnServer, upload, delivered } = delivery;
  await new Promise<void>(resolve => Navigator.runAfterAnimations(resolve));

  try {
    const post = await findOnServer();
    if (!isCurrent()) return null;
    if (post) {
      await delivered(post);
      return null;
    }
  } catch (error) {
    const { type: failure, message } = toQueryError(error);
    return () =>
      failure === UNAVAILABLE ? showMessageAlert('', message) : showFailureAlert(error);
  }

  let photoLists: PhotoLists;
  try {
    photoLists = await prepare(photos);
  } catch {
    return () => showMessageAlert(...unreadable);
  }
  if (!isCurrent()) return null;

  let answer: UploadResult;
  try {
    answer = await upload(photoLists);
  } catch {
    return () => showMessageAlert(...noAnswer);
  } finally {
    const [uris] = photoLists;
    for (const uri of uris) removeImageForTag(uri);
  }
  if (!isCurrent()) return null;
  const { status, errorCode, post } = answer;
  if (status === 'okay' && post) {
    await delivered(convertPost(post));
    return null;
  }
  if (errorCode === 'place_or_item_not_found') {
    return () => showMessageAlert(...(notFound[type] ?? unknown));
  }
  // The server gives no reason where only the login has ended.
  const hasEnded = (await nodeIndex.login.findUserAtServer()) === null;
  return () =>
    hasEnded ? showFailureAlert(new QueryError('ACCESS_ERROR')) : showMessageAlert(...unknown);
}

async function prepare(photos: LibraryPhotoRecord[]): Promise<PhotoLists> {
  // Whoever is quick has sent the review before the phone had read all about its photos.
  const described = await Promise.all(photos.map(describePhoto));
  return [
    await resizeImages(photos),
    described.map(({ isScreenShot }) => isScreenShot),
    described.map(({ takenAt }) => takenAt),
    described.map(({ location }) => location),
  ];
}
