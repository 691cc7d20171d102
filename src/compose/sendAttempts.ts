import { apiClient } from '../core/apiClient';
import { postRemoved } from '../core/appEvents';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { QueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import { whileProcessing } from '../core/whileProcessing';
import { showAlert } from '../platform/alert';
import { deletePost } from '../post/postQueries';
import { convertPost } from '../util/convertRecords';
import type { PostRecord } from '../util/records';
import type { Draft, SendAttempt } from './drafts';

interface Subject {
  eid: string;
}

/** "" if neither a place nor an item is tagged. */
export const aboutEid = (place: Subject | null, item: Subject | null): string =>
  place?.eid ?? item?.eid ?? '';

const contentOf = (draft: Draft): SendAttempt['content'] => ({
  body: draft.body,
  aboutEid: aboutEid(draft.place, draft.item),
  rating: draft.rating,
  photoUris: draft.photos.map(({ image }) => image.uri),
});

/** Whether the draft is the same as in each earlier attempt. Then any published version is complete. */
export const isUnchanged = (draft: Draft): boolean =>
  (draft.tries ?? []).every(
    ({ content }) => JSON.stringify(content) === JSON.stringify(contentOf(draft)),
  );

export function withAttempt(draft: Draft): Draft {
  const tries = draft.tries ?? [];
  if (tries.length > 0 && isUnchanged(draft)) return draft;
  return { ...draft, tries: [...tries, { triedAt: Date.now(), content: contentOf(draft) }] };
}

/** Tolerated difference between the clocks of the phone and the server, in milliseconds. */
const CLOCK_TOLERANCE = 600_000;

/** Looks among the viewer's newest reviews for one that an earlier attempt has published. */
export async function findPublished({ tries = [] }: Draft): Promise<PostRecord | null> {
  const { user } = nodeIndex.login.state;
  const [first] = tries;
  if (!user || !first) return null;
  const response = await apiClient.query([
    'user(userEid: ?) {postsCount mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(first: 10) {POST_ROW_FIELDS}}',
    user.eid,
  ]);
  const posts = response.user?.posts.map(convertPost) ?? [];
  const isPublished = (post: PostRecord) =>
    post.createdAt.getTime() > first.triedAt - CLOCK_TOLERANCE &&
    tries.some(
      ({ content }) =>
        content.body === post.body && content.aboutEid === aboutEid(post.place, post.item),
    );
  return posts.find(isPublished) ?? null;
}

/**
 * Call this before deleting a draft. If an earlier attempt has published it, asks whether to delete the
 * published review, too. Returns false if that failed, after showing the error.
 */
export async function deletePublished(draft: Draft): Promise<boolean> {
  if (!draft.tries) return true;
  const isCurrent = beginRequest();
  try {
    const published = await whileProcessing(findPublished(draft));
    if (!isCurrent()) return false;
    if (!published || !(await confirmDeletion())) return true;
    const { eid, place, item, createdAt } = published;
    const isDeleted = await whileProcessing(deletePost(eid));
    if (!isCurrent()) return false;
    if (!isDeleted) throw new QueryError('SERVER_ERROR');
    postRemoved.emit({ eid, deletedFrom: place?.eid ?? item?.eid, createdAt });
    return true;
  } catch (error) {
    if (isCurrent()) showFailureAlert(error);
    return false;
  }
}

/** Asks, because others may have liked the review or commented on it. */
const confirmDeletion = () =>
  new Promise<boolean>(resolve => {
    showAlert('이미 올라간 리뷰입니다', '올라간 리뷰도 삭제할까요?', [
      { text: '남겨두기', style: 'cancel', onPress: () => resolve(false) },
      { text: '삭제', style: 'destructive', onPress: () => resolve(true) },
    ]);
  });
