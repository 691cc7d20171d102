/*
 * Shows a like or unlike at once and confirms it with the server afterwards. A toggle stores the
 * new state under the `eid` of the post or comment, then sends it; the response is published as an
 * app event. Posts and comments share this logic and differ in their query, event and rejection
 * text. `useLikes` reads the stored presses of posts.
 */
import { actionSucceeded, commentUpdated, postUpdated } from '../core/appEvents';
import { showFailureAlert } from '../core/failureAlert';
import { makeOptimisticValues } from '../core/optimisticValues';
import { toQueryError } from '../core/QueryError';
import { requireLogin } from '../core/requireLogin';
import { beginRequest } from '../core/staleRequests';
import { useNode } from '../core/useNode';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { likeComment, likePost, REFUSED } from './postQueries';
import type { Likes } from './postQueries';

type Liked = Likes & { eid: string };

/**
 * The likes of posts or comments, updated optimistically: every list and page shows the latest press until
 * the server has responded to it.
 */
function makeLikes(
  send: (eid: string, liked: boolean) => Promise<Likes>,
  onResponse: (likes: Liked) => void,
  rejection: string,
) {
  const choices = makeOptimisticValues<Likes>();
  return {
    choices,

    async toggle({ eid, ...confirmed }: Liked): Promise<void> {
      if (!requireLogin()) return;
      const current = choices.of(eid, confirmed);
      const liked = !current.liked;
      // Counts from the value shown, not the confirmed one: with 3 confirmed likes, three quick
      // presses give 4, 3 and 4.
      const likesCount = current.likesCount + (liked ? 1 : -1);
      try {
        await choices.choose(eid, { liked, likesCount }, confirmed, async () => {
          const isCurrent = beginRequest();
          const { likesCount: count } = await send(eid, liked);
          const likes = { liked, likesCount: count };
          // After a logout has reset the nodes, a late response is outdated and must not be
          // published.
          if (isCurrent()) onResponse({ eid, ...likes });
          return likes;
        });
      } catch (error) {
        const { type } = toQueryError(error);
        // A rejected unlike gets the general message, since `rejection` speaks only of liking.
        if (type === 'ACCESS_ERROR') showFailureAlert(error);
        else showMessageAlert('', type === REFUSED && liked ? rejection : '에러가 발생했습니다.');
      }
    },
  };
}

export const postLikes = makeLikes(
  likePost,
  likes => {
    postUpdated.emit(likes);
    if (likes.liked) actionSucceeded.emit();
  },
  '좋아요를 할 수 없는 리뷰입니다.',
);

export const commentLikes = makeLikes(
  likeComment,
  commentUpdated.emit,
  '좋아요를 할 수 없는 댓글입니다.',
);

/** The like status of a post: the viewer's latest press, or what the server sent. */
export function useLikes({ eid, liked, likesCount }: Liked): Likes {
  const choice = useNode(postLikes.choices, ({ newest }) => newest[eid]);
  return choice?.value ?? { liked, likesCount };
}
