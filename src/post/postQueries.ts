import { apiClient } from '../core/apiClient';
import { QueryError } from '../core/QueryError';
import type { PostStatus } from '../util/apiTypes';
import { convertListedUser, convertPost, withDates } from '../util/convertRecords';
import type { CommentRecord, ListedUserRecord, PostPageRecord } from '../util/records';
import type { Report } from './reports';

/** Links identify a post by its author and number, everything else by its id. */
type PostKey = { postEid: string } | { userLogin: string; postNo: number };

/** The error type for a post that cannot be shown. The error's message tells the user why. */
export const UNAVAILABLE = 'UNAVAILABLE';

export function unavailableText(status: PostStatus): string {
  if (status === 'BLINDED') return '임시적으로 블라인드 조치된 리뷰입니다.';
  if (status === 'NOT_FOUND') return '삭제되었거나 존재하지 않는 리뷰입니다.';
  return '조회할 수 없는 리뷰입니다.';
}

/** `onStatus` is called even if the post cannot be shown. */
export async function loadPost(
  key: PostKey,
  onStatus: (status: PostStatus) => void = () => {},
): Promise<PostPageRecord> {
  const { timeline } = await ('postEid' in key
    ? apiClient.query(['timeline {post(postEid: ?) {status post {POST_PAGE_FIELDS}}}', key.postEid])
    : apiClient.query([
        'timeline {post(userLogin: ?, postNo: ?) {status post {POST_PAGE_FIELDS}}}',
        key.userLogin,
        key.postNo,
      ]));
  const { status, post } = timeline.post;
  onStatus(status);
  if (status === 'NORMAL' && post) return convertPost(post);
  throw new QueryError(UNAVAILABLE, unavailableText(status));
}

/** Also returns true if an earlier request has deleted the post and only its response was lost. */
export async function deletePost(postEid: string): Promise<boolean> {
  const { timeline } = await apiClient.query(['timeline {deletePost(postEid: ?)}', postEid]);
  if (timeline.deletePost) return true;
  let status: PostStatus | undefined;
  await loadPost({ postEid }, current => (status = current)).catch(() => {});
  return status === 'NOT_FOUND';
}

/** The error type for a like or comment that the server has rejected. */
export const REFUSED = 'REFUSED';

export interface Likes {
  liked: boolean;
  likesCount: number;
}

/** The server responds with the current like status. If that has not changed, the like was rejected. */
function checkLikes<Result extends Likes>(result: Result, liked: boolean): Result {
  if (result.liked !== liked) throw new QueryError(REFUSED);
  return result;
}

export async function likePost(eid: string, liked: boolean): Promise<Likes> {
  if (liked) {
    const { timeline } = await apiClient.query([
      'timeline {likePost(postEid: ?) {liked likesCount commentsCount}}',
      eid,
    ]);
    return checkLikes(timeline.likePost, liked);
  }
  const { timeline } = await apiClient.query([
    'timeline {unlikePost(postEid: ?) {liked likesCount commentsCount}}',
    eid,
  ]);
  return checkLikes(timeline.unlikePost, liked);
}

export async function likeComment(eid: string, liked: boolean): Promise<Likes> {
  if (liked) {
    const { timeline } = await apiClient.query([
      'timeline {likeComment(commentEid: ?) {liked likesCount}}',
      eid,
    ]);
    return checkLikes(timeline.likeComment, liked);
  }
  const { timeline } = await apiClient.query([
    'timeline {unlikeComment(commentEid: ?) {liked likesCount}}',
    eid,
  ]);
  return checkLikes(timeline.unlikeComment, liked);
}

/** The counts of a post after a comment was added, changed or deleted. */
export interface Counts {
  commentsCount: number;
  likesCount: number;
}

export async function createComment(
  postEid: string,
  body: string,
): Promise<Counts & { comment: CommentRecord }> {
  const { timeline } = await apiClient.query([
    'timeline {createComment(postEid: ?, commentBody: ?) {comment {eid user {eid login name profileImageUrl profileImageThumbUrl} body likesCount createdAt} commentsCount likesCount}}',
    postEid,
    body,
  ]);
  const { comment, ...counts } = timeline.createComment;
  if (!comment) throw new QueryError(REFUSED);
  return { ...counts, comment: { ...withDates(comment, 'createdAt'), liked: false } };
}

/** The response contains no likes, so it has to be merged with the existing comment. */
export async function updateComment(
  postEid: string,
  commentEid: string,
  body: string,
): Promise<Counts & { comment: Omit<CommentRecord, 'liked' | 'likesCount'> }> {
  const { timeline } = await apiClient.query([
    'timeline {updateComment(postEid: ?, commentEid: ?, commentBody: ?) {comment {eid user {eid login name profileImageUrl profileImageThumbUrl} body createdAt} commentsCount likesCount}}',
    postEid,
    commentEid,
    body,
  ]);
  const { comment, ...counts } = timeline.updateComment;
  if (!comment) throw new QueryError(REFUSED);
  return { ...counts, comment: withDates(comment, 'createdAt') };
}

/** Succeeds if the comment was already deleted, as with posts. */
export async function deleteComment(postEid: string, commentEid: string): Promise<Counts> {
  const { timeline } = await apiClient.query([
    'timeline {deleteComment(postEid: ?, commentEid: ?) {deleted commentsCount likesCount}}',
    postEid,
    commentEid,
  ]);
  const { deleted, ...counts } = timeline.deleteComment;
  if (deleted) return counts;
  const { comments } = await loadPost({ postEid });
  if (comments.some(({ eid }) => eid === commentEid)) throw new QueryError(REFUSED);
  return counts;
}

/** Returns all users at once. */
export async function loadLikers(postEid: string): Promise<ListedUserRecord[]> {
  const { timeline } = await apiClient.query([
    'timeline {likes(postEid: ?) {USER_DEFAULT_FIELDS followed}}',
    postEid,
  ]);
  return timeline.likes.map(convertListedUser);
}

/** Returns whether the server has accepted the report. */
export async function sendReport(
  { target, sourceEid }: Pick<Report, 'target' | 'sourceEid'>,
  type: string,
  data: object,
): Promise<boolean> {
  const { reports } = await apiClient.query([
    'reports {report(target: ?, sourceEid: ?, type: ?, data: ?)}',
    target,
    sourceEid,
    type,
    JSON.stringify(data),
  ]);
  return reports.report;
}
