/*
 * Builds the editor of a published review on top of the shared composer. Without a stored version,
 * mounting loads the review from the server; with one, editing continues from it at once. Changes
 * after loading are stored on the phone under `postEid`. Cancelling removes them, while `update`
 * closes the page and hands the review over for sending. `before` keeps the server's version
 * beside the edited one throughout.
 */
import { nodeIndex } from '../core/nodeIndex';
import { afterTransition } from '../core/pageTransitions';
import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { dismissKeyboard } from '../platform/keyboard';
import { UNAVAILABLE } from '../post/postQueries';
import { isOnTop } from '../shell/routes/isOnTop';
import { isRootIdle } from '../shell/routes/stacks';
import { showMessageAlert } from '../ui/popups/messageAlert';
import { removeChangedReview, storeChangedReview } from './drafts';
import type { ChangedReview } from './drafts';
import { loadReview } from './editPostQueries';
import { makeComposer } from './makeComposer';
import { emptyReview } from './review';
import { sendChangedReview } from './sendChangedReview';

interface EditPostProps {
  postEid: string;
  /** An edited version that was stored on the phone. */
  unsent?: ChangedReview['unsent'];
}

/** The composer for editing a published review. */
export function makeEditPostPage({ postEid, unsent }: EditPostProps) {
  const { actions, routes } = nodeIndex;
  const startLoad = latestOnly();
  let { before, isTried } = unsent ?? { before: emptyReview, isTried: false };

  const composer = makeComposer({
    review: unsent?.review ?? null,
    isNew: false,
    cancelButtonPressed,
    onChange() {
      // Before that, `before` is still the empty review and would be stored as the server's
      // version.
      if (composer.state.loadingStatus !== 'LOADED') return;
      // Must precede `changedReview()`, which reads it: an edited version is no longer the one
      // that was sent.
      isTried = false;
      void storeChangedReview(changedReview());
    },
  });
  const changedReview = () => ({ postEid, unsent: { review: composer.state, before, isTried } });

  return Object.assign(composer, {
    componentDidMount() {
      actions.log('page_loaded', { post_eid: postEid });
      composer.start();
      if (!unsent) void load();
    },
    retry: () => void load(),
    update,
  });

  async function load(): Promise<void> {
    // A retry makes earlier loads outdated, so their results and errors are dropped.
    const isNewest = startLoad();
    // After "취소", a popup or an alert would open over another page.
    const isCurrent = () => isNewest() && !composer.isLeaving;
    composer.setState({ loadingStatus: 'LOADING' });
    try {
      before = await afterTransition(loadReview(postEid));
      if (!isCurrent()) return;
      composer.setState({ ...before, loadingStatus: 'LOADED' });
      if (composer.state.mode === 'old') composer.askForRating();
    } catch (error) {
      if (!isCurrent()) return;
      const { type, message } = toQueryError(error);
      if (type === UNAVAILABLE) {
        showMessageAlert('', message, () => {
          if (isOnTop(composer)) routes.rootBack();
        });
      } else {
        composer.setState({ loadingStatus: type, errorStatusMessage: message });
      }
    }
  }

  function cancelButtonPressed() {
    if (!isRootIdle()) return; // the composer could not close
    dismissKeyboard();
    // Set before the removal, so that photo details read late cannot store the review again.
    composer.isLeaving = true;
    void removeChangedReview(postEid);
    routes.rootBack();
  }

  function update() {
    if (composer.state.body.trim() === '' || composer.isLeaving) return;
    if (!isRootIdle()) return; // the composer could not close
    // Blocks a second press while the page closes.
    composer.isLeaving = true;
    routes.rootBack();
    sendChangedReview(changedReview(), { isRestored: unsent !== undefined });
  }
}
