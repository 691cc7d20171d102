/*
 * Sends the edit of a published review through deliver, which calls the handlers given here: look
 * on the server, upload, announce the result, or reopen the editor. They share `before` and
 * `isTried`, so what one learns reaches the next and the copy kept on the phone. That copy is
 * removed only after success.
 */
import { apiClient } from '../core/apiClient';
import { postEdited, postMoved, postUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { pendingWrites } from '../core/pendingWrites';
import { loadPost } from '../post/postQueries';
import { removeChangedReview, storeChangedReview } from './drafts';
import type { ChangedReview } from './drafts';
import { loadReview } from './editPostQueries';
import { emitReviewUpdates } from './emitReviewUpdates';
import type { Review } from './review';
import { aboutEid } from './sendAttempts';
import { deliver } from './sendPost';

const eidsOf = ({ uploadedPhotos }: Review) => uploadedPhotos.map(({ image }) => image.eid);

const aboutOf = ({ selectedPlace, selectedItem }: Review) => aboutEid(selectedPlace, selectedItem);

/** Sends an edited review. One restored from the phone may have reached the server already. */
export function sendChangedReview(changed: ChangedReview, { isRestored }: { isRestored: boolean }) {
  const { actions, routes } = nodeIndex;
  const { postEid, unsent } = changed;
  const { review } = unsent;
  const { body, type, rating, selectedPhotos: photos } = review;
  const about = aboutOf(review);
  // Taken from the stored original, since `before` may later be replaced by a version that an
  // attempt has already moved.
  const movedFrom = aboutOf(unsent.before);
  let { before, isTried } = unsent;
  // Computed anew on each call because `before` can change: with photos a and b before and only a
  // kept, it gives b; if the server turns out to have c too, it gives b and c.
  const deleted = () => eidsOf(before).filter(eid => !eidsOf(review).includes(eid));

  pendingWrites.changedReviews.add(postEid);
  const delivery = deliver({
    type,
    photos,
    async findOnServer() {
      if (!isRestored) return null;
      const current = await loadReview(postEid);
      // Must be evaluated before `before` is replaced. Otherwise a photo uploaded by the earlier
      // attempt would count as deleted, and the published version would not match. With two photos
      // kept and one added, the server must have three.
      const isPublished =
        isTried &&
        current.body === body &&
        aboutOf(current) === about &&
        (typeof rating !== 'number' || current.rating === rating) &&
        current.uploadedPhotos.length === review.uploadedPhotos.length + photos.length &&
        !eidsOf(current).some(eid => deleted().includes(eid));
      // Also deletes photos that an earlier attempt has uploaded. Otherwise they would appear twice.
      before = current;
      return isPublished ? loadPost({ postEid }) : null;
    },
    upload(photoLists) {
      // Set before the request, so that after a lost response both the stored copy and the
      // reopened editor know of the attempt.
      isTried = true;
      void storeChangedReview({ postEid, unsent: { review, before, isTried } });
      return apiClient.updatePost(postEid, body, deleted(), ...photoLists, type, about, rating);
    },
    onSent(post) {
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
      postEdited.emit(post);
      if (movedFrom !== about) postMoved.emit({ eid: postEid, movedFrom });
      return removeChangedReview(postEid);
    },
    reopen: () => routes.reopenEditPost({ postEid, unsent: { review, before, isTried } }),
  });
  // Runs after a failure too, so that the review does not stay marked as pending.
  void delivery.finally(() => pendingWrites.changedReviews.delete(postEid));
}
