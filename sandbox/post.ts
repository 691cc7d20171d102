/*
 * Serves posts with their comments and likes, and also search, autocompletion and reports. Feeds,
 * tag lists and search start from `world.posts.all`, drop what the viewer should not see with
 * `visibleTo`, filter further and only then cut out a page. Mutations edit the `likes` and
 * `comments` arrays of the stored post in place and call `counts` afterwards, so the numbers they
 * return include the change. Changing a post that does not exist gives false, null or zero counts,
 * not an error.
 */
import type { Context, Resolvers } from './context';
import type { StoredComment, StoredLike, StoredPost } from './data/posts';
import type { World } from './data/world';
import { feedPage, keystrokes, page } from './lists';
import { ServiceError } from './ServiceError';

type Feed = { first?: number | null; last?: number | null; after?: string | null };

export const tidOf = ({ tid }: { tid: string }) => tid;

/** The posts without those of users whom the viewer has muted or who have blocked the viewer. */
export function visibleTo({ world, viewer }: Context, posts: readonly StoredPost[]) {
  // This is the stored list itself and not a copy, hence the readonly type.
  if (viewer === null) return posts;
  // Mutes are kept under the viewer and fetched once, but blocks are kept under the user who
  // blocks, so they have to be looked up for each author.
  const muted = world.mutes.of(viewer.eid);
  return posts.filter(
    ({ userEid }) => !muted.has(userEid) && !world.blocks.of(userEid).has(viewer.eid),
  );
}

/** The posts of the users whom the viewer follows, and the viewer's own. */
function followingsFeed(context: Context): readonly StoredPost[] {
  const { world, viewer } = context;
  // Without a viewer this feed is empty, whereas `visibleTo` would return all posts.
  if (viewer === null) return [];
  const followees = world.follows.of(viewer.eid);
  // Visibility is applied first, so a user who is both followed and muted does not appear.
  return visibleTo(context, world.posts.all).filter(
    ({ userEid }) => followees.has(userEid) || userEid === viewer.eid,
  );
}

function hasTag({ body }: StoredPost, tag: string): boolean {
  // Whole tags are extracted and compared, because a plain text search for `#커피` would also find
  // `#커피숍`. The given tag has no `#`, and the comparison is case-sensitive. `match` returns null
  // for a body without tags, hence the fallback.
  return (body.match(/#[\p{L}\p{N}_]+/gu) ?? []).some(found => found === `#${tag}`);
}

/**
 * The comment mutations for likes receive no post eid, so all posts are searched until one
 * contains the comment.
 */
function findComment(world: World, eid: string): StoredComment | undefined {
  for (const { comments } of world.posts.all) {
    const found = comments.find(comment => comment.eid === eid);
    if (found !== undefined) return found;
  }
  return undefined;
}

function like(context: Context, likes: StoredLike[]): void {
  const { world, viewer } = context;
  // Keeps at most one like per user: liking again adds nothing, and the count stays the same.
  if (viewer === null || likes.some(({ userEid }) => userEid === viewer.eid)) return;
  likes.push({ eid: world.newEid('like'), userEid: viewer.eid, createdAt: new Date() });
}

function unlike({ viewer }: Context, likes: StoredLike[]): void {
  // The check of the index is essential, since `splice(-1, 1)` would remove the last like, which
  // belongs to someone else. Without a viewer nothing matches and the index is -1.
  const index = likes.findIndex(({ userEid }) => userEid === viewer?.eid);
  if (index >= 0) likes.splice(index, 1);
}

/**
 * Takes anything that has `likes`, so posts and comments share it. Without a viewer it is false.
 */
const likedByViewer = ({ likes }: { likes: StoredLike[] }, _: unknown, { viewer }: Context) =>
  likes.some(({ userEid }) => userEid === viewer?.eid);
const likesCount = ({ likes }: { likes: StoredLike[] }) => likes.length;
const author = ({ userEid }: { userEid: string }, _: unknown, { world }: Context) =>
  world.users.get(userEid);

/** The counts of a post; 0 if it does not exist. */
function counts(post: StoredPost | null) {
  return { likesCount: post?.likes.length ?? 0, commentsCount: post?.comments.length ?? 0 };
}

type PostArgs = { postEid: string };

export const postResolvers: Resolvers = {
  TimelineArea: {
    posts: (_: unknown, args: Feed, context: Context) =>
      feedPage(context.world, followingsFeed(context), args, tidOf),
    newCount(_: unknown, __: unknown, context: Context) {
      const checked = context.world.checkedPosts.get(context.viewer?.eid ?? '');
      const feed = followingsFeed(context);
      // A user who has never opened the feed gets a few new posts, not thousands.
      return checked === undefined
        ? Math.min(feed.length, 3)
        : feed.filter(({ createdAt }) => createdAt > checked).length;
    },
    checked(
      _: unknown,
      { lastCheckedPostEid }: { lastCheckedPostEid: string },
      { world, viewer }: Context,
    ) {
      const post = world.posts.find(lastCheckedPostEid);
      // Stores the time of the post and not the current time, so a post that arrived after the
      // feed was loaded still counts in `newCount`. The strict comparison there leaves out the
      // checked post itself.
      if (post !== null && viewer !== null) world.checkedPosts.set(viewer.eid, post.createdAt);
      return true;
    },

    post(
      _: unknown,
      args: Partial<PostArgs & { userLogin: string; postNo: number }>,
      context: Context,
    ) {
      const { world } = context;
      const user = [...world.users.values()].find(({ login }) => login === args.userLogin);
      // `postEid` wins over the login and number. Searching an array gives undefined on failure,
      // which must become null because the status below is decided by a strict comparison with
      // null.
      const post =
        args.postEid !== undefined
          ? world.posts.find(args.postEid)
          : (world.posts.by(user?.eid ?? '').find(({ no }) => no === args.postNo) ?? null);
      // The caller learns that the post exists but gets none of its content.
      if (post?.blinded) return { status: 'BLINDED', post: null };
      return { status: post === null ? 'NOT_FOUND' : 'NORMAL', post };
    },
    postInfo(_: unknown, { postEid }: PostArgs, { world }: Context) {
      const post = world.posts.find(postEid);
      // `counts` would turn a missing post into zeros; null lets the caller tell it from a post
      // without likes.
      return post === null ? null : counts(post);
    },
    taggedPosts: (
      _: unknown,
      { tagName, ...args }: { tagName: string; first: number; after?: string },
      context: Context,
    ) =>
      feedPage(
        context.world,
        visibleTo(context, context.world.posts.all).filter(post => hasTag(post, tagName)),
        args,
        tidOf,
      ),

    deletePost(_: unknown, { postEid }: PostArgs, { world, viewer }: Context) {
      const post = world.posts.find(postEid);
      // Only the author may delete. Without a viewer the right side is undefined, which equals no
      // author, so that is refused too.
      if (post === null || post.userEid !== viewer?.eid) return false;
      world.posts.remove(post);
      return true;
    },
    likePost(_: unknown, { postEid }: PostArgs, context: Context) {
      const post = context.world.posts.find(postEid);
      if (post !== null) like(context, post.likes);
      return { liked: post !== null, ...counts(post) };
    },
    unlikePost(_: unknown, { postEid }: PostArgs, context: Context) {
      const post = context.world.posts.find(postEid);
      if (post !== null) unlike(context, post.likes);
      return { liked: false, ...counts(post) };
    },
    // Likes are appended, so reversing puts the newest first. `toReversed` makes a copy; reversing
    // in place would reorder the stored likes.
    likes: (_: unknown, { postEid }: PostArgs, { world }: Context) =>
      (world.posts.find(postEid)?.likes ?? [])
        .toReversed()
        .map(({ userEid }) => world.users.get(userEid)),

    createComment(
      _: unknown,
      { postEid, commentBody }: PostArgs & { commentBody: string },
      { world, viewer }: Context,
    ) {
      const post = world.posts.find(postEid);
      if (post === null || viewer === null) return { comment: null, ...counts(post) };
      const comment: StoredComment = {
        eid: world.newEid('c'),
        postEid,
        userEid: viewer.eid,
        body: commentBody,
        likes: [],
        createdAt: new Date(),
      };
      // Has to precede `counts`, so that the returned number includes the new comment.
      post.comments.push(comment);
      return { comment, ...counts(post) };
    },
    updateComment(
      _: unknown,
      { postEid, commentEid, commentBody }: PostArgs & { commentEid: string; commentBody: string },
      { world, viewer }: Context,
    ) {
      const post = world.posts.find(postEid);
      const comment = post?.comments.find(({ eid }) => eid === commentEid);
      if (comment?.userEid !== viewer?.eid) return { comment: null, ...counts(post) };
      // The comment can still be missing here: without a viewer and without a match both sides
      // above are undefined and therefore equal.
      if (comment !== undefined) comment.body = commentBody;
      return { comment: comment ?? null, ...counts(post) };
    },
    deleteComment(
      _: unknown,
      { postEid, commentEid }: PostArgs & { commentEid: string },
      { world, viewer }: Context,
    ) {
      const post = world.posts.find(postEid);
      // A missing post or comment gives -1, and reading index -1 of an array gives undefined, so
      // `deleted` becomes false and nothing is spliced.
      const index = post?.comments.findIndex(({ eid }) => eid === commentEid) ?? -1;
      const comment = post?.comments[index];
      // Both the author of the comment and the author of the post may delete it.
      const deleted =
        comment !== undefined && [comment.userEid, post?.userEid].includes(viewer?.eid);
      if (deleted) post?.comments.splice(index, 1);
      return { deleted, ...counts(post) };
    },
    likeComment(_: unknown, { commentEid }: { commentEid: string }, context: Context) {
      const comment = findComment(context.world, commentEid);
      if (comment !== undefined) like(context, comment.likes);
      return { liked: comment !== undefined, likesCount: comment?.likes.length ?? 0 };
    },
    unlikeComment(_: unknown, { commentEid }: { commentEid: string }, context: Context) {
      const comment = findComment(context.world, commentEid);
      if (comment !== undefined) unlike(context, comment.likes);
      return { liked: false, likesCount: comment?.likes.length ?? 0 };
    },
  },

  HomeArea: {
    posts: (_: unknown, args: Feed, context: Context) =>
      feedPage(context.world, visibleTo(context, context.world.posts.all), args, tidOf),
  },

  PostRecord: {
    user: author,
    // True once the viewer has reported the post through `report`. It is only a mark: `visibleTo`
    // does not look at it, so the post stays in the feeds.
    hidden: ({ eid }: StoredPost, _: unknown, { world, viewer }: Context) =>
      viewer !== null && world.reportedPosts.of(viewer.eid).has(eid),
    defaultPhoto: ({ photos }: StoredPost) => photos[0] ?? null,
    // `subjectEid` can name a place or an item, so `place` and `item` each look in their own map
    // and give null if it is not there.
    place: ({ subjectEid }: StoredPost, _: unknown, { world }: Context) =>
      world.places.get(subjectEid ?? '') ?? null,
    item: ({ subjectEid }: StoredPost, _: unknown, { world }: Context) =>
      world.items.get(subjectEid ?? '') ?? null,
    rating2: ({ rating }: StoredPost) => rating,
    liked: likedByViewer,
    likesCount,
    commentsCount: ({ comments }: StoredPost) => comments.length,
  },

  CommentRecord: { user: author, liked: likedByViewer, likesCount },

  // Search.
  PostsArea: {
    searchPosts(
      _: unknown,
      { query, first, after }: { query: string; first: number; after?: string },
      context: Context,
    ) {
      // `filter(Boolean)` removes the empty strings that spaces at either end of the query
      // produce.
      const words = query.toLowerCase().split(/\s+/).filter(Boolean);
      const found = visibleTo(context, context.world.posts.all).filter(post => {
        const place = context.world.places.get(post.subjectEid ?? '');
        const item = context.world.items.get(post.subjectEid ?? '');
        // The words contain no whitespace, so the line breaks stop a match from running from the
        // end of the body into a name.
        const text = `${post.body}\n${place?.name ?? ''}\n${item?.name ?? ''}`.toLowerCase();
        // All words must occur, though they may be spread over the body and the names. The length
        // check is needed because `every` is true for an empty list, so a blank query would find
        // all posts.
        return words.length > 0 && words.every(word => text.includes(word));
      });
      const posts = page(found, { first, after: after ?? null }, ({ eid }) => eid);
      // `count` covers all matches and not just those on this page.
      return { scope: 'all', count: found.length, posts };
    },
    autocompleteKeywords: (_: unknown, { query }: { query: string }, context: Context) =>
      mostUsed(wordsAboutPlaces(context.world), query)
        .slice(0, 5)
        .map(name => ({ name, positive: true })),
    // `tags` yields tags without their `#`, so one typed at the start is removed to make `#ca` and
    // `ca` equivalent.
    autocompletePostTags: (_: unknown, { query }: { query: string }, context: Context) =>
      mostUsed(tags(context.world), query.replace(/^#/, ''))
        .slice(0, 10)
        .map(name => ({ name })),
  },

  ReportsArea: {
    report(
      _: unknown,
      { target, sourceEid, data }: { target: string; sourceEid: string; data: string },
      { world, viewer }: Context,
    ) {
      // Parsed only as a check, and before anything is stored; the result is not kept.
      try {
        JSON.parse(data);
      } catch {
        throw new ServiceError('INVALID_ARGUMENT', '`data` is not JSON');
      }
      // Only reports on posts are recorded, and they are what makes `hidden` true. Other targets
      // are accepted without being stored.
      if (target === 'post' && viewer !== null) {
        world.reportedPosts.of(viewer.eid).set(sourceEid, new Date());
      }
      return true;
    },
  },
};

/** The words that start with the query, most used first. */
function mostUsed(words: Iterable<string>, query: string): string[] {
  // Query and words go through the same `keystrokes`, so prefixes are compared in that form and
  // not as plain text. An empty result has to return early, since every word starts with an empty
  // string.
  const typed = keystrokes(query);
  if (typed === '') return [];
  const uses = new Map<string, number>();
  for (const word of words) uses.set(word, (uses.get(word) ?? 0) + 1);
  // The map keeps the order of first appearance and the sort is stable, so words used equally
  // often stay in that order.
  return [...uses]
    .filter(([word]) => keystrokes(word).startsWith(typed))
    .toSorted(([, a], [, b]) => b - a)
    .map(([word]) => word);
}

/**
 * Yields each occurrence, so a tag written twice in one post counts as two uses.
 */
function* tags({ posts }: World): Generator<string> {
  for (const { body } of posts.all) {
    for (const [, tag = ''] of body.matchAll(/#([\p{L}\p{N}_]+)/gu)) yield tag;
  }
}

/** The dishes and types of places that reviews mention, once per review. */
function* wordsAboutPlaces({ places, posts }: World): Generator<string> {
  for (const { body, subjectEid } of posts.all) {
    const place = places.get(subjectEid ?? '');
    // Posts about an item or about nothing have no place and add no words.
    if (place === undefined) continue;
    const { name, type, subtype, positiveKeywords, menu } = place;
    // The place's name is searched as well: a post saying only "Great lunch" about a place named
    // "Pho House" still yields the dish "Pho" from its menu.
    const text = body + name;
    // The set makes a word count once for a post even if it is, for example, both the subtype and
    // a dish.
    const words = new Set([type, subtype, ...positiveKeywords, ...menu.map(dish => dish.name)]);
    for (const word of words) if (text.includes(word)) yield word;
  }
}
