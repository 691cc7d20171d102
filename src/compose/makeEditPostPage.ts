import { apiClient } from '../core/apiClient';
import { newestQuestion } from '../core/lateAnswers';
import { postMoved, postNews } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { failureOf } from '../core/QueryError';
import { sending } from '../core/sending';
import { afterSlide } from '../core/slides';
import { dismissKeyboard } from '../platform/keyboard';
import { loadPost, UNAVAILABLE } from '../post/postQueries';
import { isOnTop } from '../shell/routes/isOnTop';
import { showNotice } from '../ui/popups/notice';
import { keepChangedReview, removeChangedReview } from './drafts';
import { loadReview } from './editPostQueries';
import { emptyReview, makeComposer } from './makeComposer';
import type { Review } from './makeComposer';
import { tellOfReview } from './tellOfReview';
import { aboutEid } from './triedReview';
import { deliver } from './sendPost';

export interface EditPostProps {
  postEid: string;
  /**
   * The server may not have the change yet: how its author left the review, as it was before, and whether it has
   * left for the server like that.
   */
  unsent?: { review: Review; before: Review; isTried: boolean };
}

const eidsOf = ({ uploadedPhotos }: Review) => uploadedPhotos.map(({ image }) => image.eid);

const aboutOf = ({ selectedPlace, selectedItem }: Review) => aboutEid(selectedPlace, selectedItem);

/** The composer of a review that everybody can read already. */
export function makeEditPostPage({ postEid, unsent }: EditPostProps) {
  const { actions, routes } = nodeIndex;
  const startLoad = newestQuestion();
  const composer = makeComposer({
    review: unsent?.review ?? null,
    isNew: false,
    cancelButtonPressed,
    changed() {
      if (isLeft || composer.state.loadingStatus !== 'LOADED') return;
      isTried = false;
      keep();
    },
  });
  /** As the server has it. */
  let before = unsent?.before ?? emptyReview;
  /** Nothing has changed since it left for the server: only the answer may have got lost. */
  let isTried = unsent?.isTried ?? false;
  /** What the phone still reads about a photo must not bring back a change that was sent or dropped. */
  let isLeft = false;

  return Object.assign(composer, {
    componentDidMount() {
      actions.log('page_loaded', { post_eid: postEid });
      composer.start();
      if (!unsent) void load();
    },
    retry: () => void load(),
    update,
  });

  /** Until the server has it, as the app may end before. */
  function keep() {
    void keepChangedReview({ postEid, unsent: { review: composer.state, before, isTried } });
  }

  function cancelButtonPressed() {
    dismissKeyboard();
    isLeft = true;
    void removeChangedReview(postEid);
    routes.rootBack();
  }

  async function load(): Promise<void> {
    const isWanted = startLoad();
    composer.setState({ loadingStatus: 'LOADING' });
    try {
      before = await afterSlide(loadReview(postEid));
      if (!isWanted()) return;
      composer.setState({ ...before, loadingStatus: 'LOADED' });
      if (composer.state.mode === 'old') composer.askForRating();
    } catch (error) {
      if (!isWanted()) return;
      const { type, message } = failureOf(error);
      if (type === UNAVAILABLE) {
        showNotice('', message, () => {
          if (isOnTop(composer)) routes.rootBack();
        });
      } else {
        composer.setState({ loadingStatus: type, errorStatusMessage: message });
      }
    }
  }

  function update() {
    const review = composer.state;
    const { body, type, rating, selectedPhotos: photos } = review;
    const deleted = () => eidsOf(before).filter(eid => !eidsOf(review).includes(eid));
    if (body.trim() === '' || isLeft) return;
    isLeft = true;
    const movedFrom = aboutOf(before);
    routes.rootBack();
    sending.changedReviews.add(postEid);
    const isOver = deliver({
      type,
      photos,
      upload(uris, described) {
        isTried = true;
        keep();
        return apiClient.updatePost(
          postEid,
          body,
          deleted(),
          uris,
          described.map(({ isScreenShot }) => isScreenShot),
          described.map(({ takenAt }) => takenAt),
          described.map(({ location }) => location),
          type,
          aboutOf(review),
          rating,
        );
      },
      async findOnServer() {
        if (!unsent) return null;
        const now = await loadReview(postEid);
        const isChanged =
          isTried &&
          now.body === body &&
          aboutOf(now) === aboutOf(review) &&
          (typeof rating !== 'number' || now.rating === rating) &&
          now.uploadedPhotos.length === review.uploadedPhotos.length + photos.length &&
          !eidsOf(now).some(eid => deleted().includes(eid));
        // Photos that an earlier try has brought there go, or they would be there twice.
        before = now;
        return isChanged ? loadPost({ postEid }) : null;
      },
      delivered(post) {
        const about = aboutOf(review);
        actions.log('post_updated', {
          post_eid: postEid,
          type,
          ...(type === 'place' && { place_eid: about }),
          ...(type === 'item' && { item_eid: about }),
          deleted_photos_count: deleted().length,
          new_photos_count: photos.length,
        });
        tellOfReview(post, rating);
        postNews.tell(post);
        if (movedFrom !== about) postMoved.tell({ eid: postEid, movedFrom });
        return removeChangedReview(postEid);
      },
      reopen: () => routes.reopenEditPost({ postEid, unsent: { review, before, isTried } }),
    });
    void isOver.finally(() => sending.changedReviews.delete(postEid));
  }
}
