import { apiClient } from '../core/apiClient';
import { itemNews, placeNews } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { convertPost } from '../util/convertRecords';
import type { PostPageRecord, PostRecord, UserRating } from '../util/records';
import type { PostRating } from './drafts';

/** The phone's clock and the server's may differ by so much (milliseconds). */
const CLOCKS = 600_000;

/** Of the viewer's newest reviews the one with this text, if it was written since. */
export async function findNewPost(body: string, sentAt: number): Promise<PostRecord | null> {
  const { user } = nodeIndex.login.state;
  if (!user) return null;
  const answer = await apiClient.query([
    'user(userEid: ?) {postsCount mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(first: 10) {POST_ROW_FIELDS}}',
    user.eid,
  ]);
  const posts = answer.user?.posts.map(convertPost) ?? [];
  return (
    posts.find(post => post.body === body && post.createdAt.getTime() > sentAt - CLOCKS) ?? null
  );
}

/** What the author has just said about the place or item; nothing where he skipped the question. */
function ratingNews(rating: PostRating): { userRating?: UserRating | null } {
  if (rating === 0) return {};
  if (rating === 'not_rated') return { userRating: null };
  return { userRating: { mode: 'star', rating, ratingOld: null, ratedAt: new Date() } };
}

/** 1 when the server counts the author's first rating of it. */
const isFirst = (subject: { eid: string; newlyRated?: boolean | null } | null): number =>
  subject?.newlyRated === true ? 1 : 0;

/** Tells what a review has changed about its place or item, and about its author's counts. */
export function tellOfReview(
  { place, item }: PostRecord | PostPageRecord,
  rating: PostRating,
): void {
  const { login } = nodeIndex;
  const { user } = login.state;
  if (!user) return;
  login.updateUser({
    placeRatingsCount: user.placeRatingsCount + isFirst(place),
    itemRatingsCount: user.itemRatingsCount + isFirst(item),
  });
  if (place) placeNews.tell({ ...place, ...ratingNews(rating) });
  if (item) itemNews.tell({ ...item, ...ratingNews(rating) });
}
