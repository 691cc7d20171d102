import { apiClient } from '../core/apiClient';
import { newestQuestion } from '../core/lateAnswers';
import { postNews } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { failureOf } from '../core/QueryError';
import { dismissKeyboard } from '../platform/keyboard';
import { loadPost, UNAVAILABLE } from '../post/postQueries';
import { isOnTop } from '../shell/isOnTop';
import { afterSlide } from '../ui/afterSlide';
import { showNotice } from '../ui/notice';
import { loadReview } from './editPostQueries';
import { emptyReview, makeComposer } from './makeComposer';
import type { ComposerState } from './makeComposer';
import { tellOfReview } from './postsSent';
import { deliver } from './sendPost';

export interface EditPostProps {
  postEid: string;
  /** How its author had changed it when it could not be sent. */
  unsent?: ComposerState;
}

const eidsOf = ({ uploadedPhotos }: ComposerState) => uploadedPhotos.map(({ image }) => image.eid);

const aboutEid = ({ type, selectedPlace, selectedItem }: ComposerState): string =>
  (type === 'place' ? selectedPlace?.eid : type === 'item' ? selectedItem?.eid : '') ?? '';

/** The composer of a review that everybody can read already. */
export function makeEditPostPage({ postEid, unsent }: EditPostProps) {
  const { actions, routes } = nodeIndex;
  const startLoad = newestQuestion();
  const composer = makeComposer({
    state: { ...emptyReview, loadingStatus: 'LOADING' },
    isNew: false,
    cancelButtonPressed,
    changed() {},
  });
  /** As the server has it. */
  let before: ComposerState = emptyReview;
  let isSubmitted = false;

  const page = Object.assign(composer, {
    componentDidMount() {
      actions.log('page_loaded', { post_eid: postEid });
      composer.start();
      void load();
    },
    cancelButtonPressed,
    retry: () => void load(),
    update,
  });
  return page;

  function cancelButtonPressed() {
    dismissKeyboard();
    routes.rootBack();
  }

  async function load(): Promise<void> {
    const isWanted = startLoad();
    composer.setState({ loadingStatus: 'LOADING' });
    try {
      before = await afterSlide(loadReview(postEid));
      if (!isWanted()) return;
      composer.setState(unsent ?? before);
      if (composer.state.mode === 'old') composer.askForRating();
    } catch (error) {
      if (!isWanted()) return;
      const { type, message } = failureOf(error);
      if (type === UNAVAILABLE) {
        showNotice('', message, () => {
          if (isOnTop(page)) routes.rootBack();
        });
      } else {
        composer.setState({ loadingStatus: type, errorStatusMessage: message });
      }
    }
  }

  function update() {
    const review = composer.state;
    const { body, type, rating, selectedPhotos: photos } = review;
    if (body.trim() === '' || isSubmitted) return;
    isSubmitted = true;
    routes.rootBack();
    const deleted = eidsOf(before).filter(eid => !eidsOf(review).includes(eid));
    void deliver({
      body,
      type,
      postEid,
      photos,
      upload: (uris, described) =>
        apiClient.updatePost(
          postEid,
          body,
          deleted,
          uris,
          described.map(({ isScreenShot }) => isScreenShot),
          described.map(({ takenAt }) => takenAt),
          described.map(({ location }) => location),
          type,
          aboutEid(review),
          rating,
        ),
      async findOnServer() {
        const now = await loadReview(postEid);
        const isChanged =
          now.body === body &&
          aboutEid(now) === aboutEid(review) &&
          (typeof rating !== 'number' || now.rating === rating) &&
          now.uploadedPhotos.length === review.uploadedPhotos.length + photos.length &&
          !eidsOf(now).some(eid => deleted.includes(eid));
        return isChanged ? loadPost({ postEid }) : null;
      },
      delivered(post) {
        const about = aboutEid(review);
        actions.log('post_updated', {
          post_eid: postEid,
          type,
          ...(type === 'place' && { place_eid: about }),
          ...(type === 'item' && { item_eid: about }),
          deleted_photos_count: deleted.length,
          new_photos_count: photos.length,
        });
        tellOfReview(post, rating);
        postNews.tell(post);
        return Promise.resolve();
      },
      reopen: () => routes.reopenEditPost({ postEid, unsent: review }),
    });
  }
}
