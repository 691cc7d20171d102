import { apiClient } from '../core/apiClient';
import { postMoved, postUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { pendingWrites } from '../core/pendingWrites';
import { loadPost } from '../post/postQueries';
import { keepChangedReview, removeChangedReview } from './drafts';
import type { ChangedReview } from './drafts';
import { loadReview } from './editPostQueries';
import { emitReviewUpdates } from './emitReviewUpdates';
import type { Review } from './makeComposer';
import { aboutEid } from './sendAttempts';
import { deliver } from './sendPost';

const eidsOf = ({ uploadedPhotos }: Review) => uploadedPhotos.map(({ image }) => image.eid);

const aboutOf = ({ selectedPlace, selectedItem }: Review) => aboutEid(selectedPlace, selectedItem);

/** Sends what has changed in a published review. One that had to wait on the phone may have arrived already. */
export function sendChangedReview(changed: ChangedReview, { hasWaited }: { hasWaited: boolean }) {
  const { actions, routes } = nodeIndex;
  const { postEid, unsent } = changed;
  const { review } = unsent;
  const { body, type, rating, selectedPhotos: photos } = review;
  const about = aboutOf(review);
  const movedFrom = aboutOf(unsent.before);
  let { before, isTried } = unsent;
  const deleted = () => eidsOf(before).filter(eid => !eidsOf(review).includes(eid));

  pendingWrites.changedReviews.add(postEid);
  const isOver = deliver({
    type,
    photos,
    async findOnServer() {
      if (!hasWaited) return null;
      const now = await loadReview(postEid);
      const hasArrived =
        isTried &&
        now.body === body &&
        aboutOf(now) === about &&
        (typeof rating !== 'number' || now.rating === rating) &&
        now.uploadedPhotos.length === review.uploadedPhotos.length + photos.length &&
        !eidsOf(now).some(eid => deleted().includes(eid));
      // Photos that an earlier try has brought there go, or they would be there twice.
      before = now;
      return hasArrived ? loadPost({ postEid }) : null;
    },
    upload(photoLists) {
      isTried = true;
      void keepChangedReview({ postEid, unsent: { review, before, isTried } });
      return apiClient.updatePost(postEid, body, deleted(), ...photoLists, type, about, rating);
    },
    delivered(post) {
      actions.log('post_updated', {
        post_eid: postEid,
        type,
        ...(type === 'place' && { place_eid: about }),
        ...(type === 'item' && { item_eid: about }),
        deleted_photos_count: deleted().length,
        new_photos_count: photos.length,
      });
      emitReviewUpdates(post, rating);
      postUpdated.emit(post);
      if (movedFrom !== about) postMoved.emit({ eid: postEid, movedFrom });
      return removeChangedReview(postEid);
    },
    reopen: () => routes.reopenEditPost({ postEid, unsent: { review, before, isTried } }),
  });
  void isOver.finally(() => pendingWrites.changedReviews.delete(postEid));
}
