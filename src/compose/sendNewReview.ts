/*
 * Publishes a draft through deliver, first looking for a version that an earlier attempt has
 * published, so that a repeat can update it instead of creating a second one. The handlers share
 * `draft`, which gains a record of the attempt, and `published`, which decides between creating
 * and updating.
 */
import { apiClient } from '../core/apiClient';
import { postUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import type { PostRecord } from '../util/records';
import { removeCurrentDraft, tryToStoreDraft } from './drafts';
import type { Draft } from './drafts';
import { loadReview } from './editPostQueries';
import { emitReviewUpdates } from './emitReviewUpdates';
import { starsOf } from './review';
import { aboutEid, findPublished, isUnchanged, withAttempt } from './sendAttempts';
import { deliver } from './sendPost';
import type { PhotoLists } from './sendPost';

/** Publishes a new review. `callback` is called after that. */
export function sendNewReview(initialDraft: Draft, callback?: () => void): void {
  const { actions, me, routes, timeline } = nodeIndex;
  const { type, photos } = initialDraft;
  let draft = initialDraft;
  let published: PostRecord | null = null;

  void deliver({
    type,
    photos,
    async findOnServer() {
      published = await findPublished(draft);
      // `published` is kept even when null is returned. With unchanged content, a review that was
      // found counts as sent and nothing is uploaded. With changed content, upload updates it. If
      // none was found, upload creates one.
      return isUnchanged(draft) ? published : null;
    },
    async upload(photoLists) {
      draft = withAttempt(draft);
      // Stored before the request goes out, so that the attempt can be known even if the app ends
      // before the response arrives.
      await tryToStoreDraft(draft);
      return published ? replace(published, draft, photoLists) : create(draft, photoLists);
    },
    async onSent(sent) {
      actions.log('post_created', {
        post_eid: sent.eid,
        type: sent.type,
        ...(sent.place && { place_eid: sent.place.eid }),
        ...(sent.item && { item_eid: sent.item.eid }),
        photos_count: photos.length,
      });
      emitReviewUpdates(sent, starsOf(draft.rating));
      postUpdated.emit(sent); // lists may show the version of an earlier attempt
      me.loadPosts();
      timeline.showOwnPost();
      await removeCurrentDraft();
      callback?.();
    },
    reopen: () => routes.reopenWritePost({ unsent: draft, callback }),
  });
}

const create = ({ body, ...draft }: Draft, photos: PhotoLists) =>
  apiClient.createPost(body, ...photos, draft.type, aboutOf(draft), draft.rating);

/** Updates the review that an earlier attempt has published with other text or photos. */
async function replace({ eid }: PostRecord, { body, ...draft }: Draft, photos: PhotoLists) {
  const { uploadedPhotos } = await loadReview(eid);
  // The photos on the server are all deleted and the draft's are uploaded again: if the attempt
  // published three and the draft now has two, three eids go out along with two new photos.
  const eids = uploadedPhotos.map(({ image }) => image.eid);
  const about = aboutOf(draft);
  const rating = starsOf(draft.rating); // "not_rated" would remove an earlier rating of the place or item
  return apiClient.updatePost(eid, body, eids, ...photos, draft.type, about, rating);
}

const aboutOf = ({ place, item }: Pick<Draft, 'place' | 'item'>) => aboutEid(place, item);
