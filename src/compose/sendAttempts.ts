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
import type { Draft } from './drafts';

/**
 * A review as it left for the server, while no answer has come. The server may have it all the same, so
 * its draft remembers each try wherever it waits to be sent again.
 */
export interface SendAttempt {
  triedAt: number;
  content: ReturnType<typeof contentOf>;
}

interface Subject {
  eid: string;
}

/** "" for a review about nothing. */
export const aboutEid = (place: Subject | null, item: Subject | null): string =>
  place?.eid ?? item?.eid ?? '';

const contentOf = (draft: Draft) => ({
  body: draft.body,
  aboutEid: aboutEid(draft.place, draft.item),
  rating: draft.rating,
  photoUris: draft.photos.map(({ image }) => image.uri),
});

/** Whether each try held what the draft holds now: whichever has arrived, nothing is missing there. */
export const isUnchanged = (draft: Draft): boolean =>
  (draft.tries ?? []).every(
    ({ content }) => JSON.stringify(content) === JSON.stringify(contentOf(draft)),
  );

export function withAttempt(draft: Draft): Draft {
  const tries = draft.tries ?? [];
  if (tries.length > 0 && isUnchanged(draft)) return draft;
  return { ...draft, tries: [...tries, { triedAt: Date.now(), content: contentOf(draft) }] };
}

/** The phone's clock and the server's may differ by so much (milliseconds). */
const CLOCKS = 600_000;

/** Of the viewer's newest reviews the one that an earlier try has brought there after all. */
export async function findPublished({ tries = [] }: Draft): Promise<PostRecord | null> {
  const { user } = nodeIndex.login.state;
  const [first] = tries;
  if (!user || !first) return null;
  const answer = await apiClient.query([
    'user(userEid: ?) {postsCount mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(first: 10) {POST_ROW_FIELDS}}',
    user.eid,
  ]);
  const posts = answer.user?.posts.map(convertPost) ?? [];
  const hasArrived = (post: PostRecord) =>
    post.createdAt.getTime() > first.triedAt - CLOCKS &&
    tries.some(
      ({ content }) =>
        content.body === post.body && content.aboutEid === aboutEid(post.place, post.item),
    );
  return posts.find(hasArrived) ?? null;
}

/**
 * Comes before a draft is thrown away: everybody can read what an earlier try has brought to the server, and it
 * goes from there, too, if its author wants that. False when it failed, which the author is told.
 */
export async function deletePublished(draft: Draft): Promise<boolean> {
  if (!draft.tries) return true;
  const isCurrent = beginRequest();
  try {
    const arrived = await whileProcessing(findPublished(draft));
    if (!isCurrent()) return false;
    if (!arrived || !(await isDeletionWanted())) return true;
    const { eid, place, item, createdAt } = arrived;
    const isGone = await whileProcessing(deletePost(eid));
    if (!isCurrent()) return false;
    if (!isGone) throw new QueryError('SERVER_ERROR');
    postRemoved.emit({ eid, deletedFrom: place?.eid ?? item?.eid, createdAt });
    return true;
  } catch (error) {
    if (isCurrent()) showFailureAlert(error);
    return false;
  }
}

/** Others may have liked it or written something under it meanwhile. */
const isDeletionWanted = () =>
  new Promise<boolean>(resolve => {
    showAlert('이미 올라간 리뷰입니다', '올라간 리뷰도 삭제할까요?', [
      { text: '남겨두기', style: 'cancel', onPress: () => resolve(false) },
      { text: '삭제', style: 'destructive', onPress: () => resolve(true) },
    ]);
  });
