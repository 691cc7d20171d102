/*
 * Builds the page for writing a new review on top of makeComposer. The content is stored on the
 * phone as the current draft whenever the composer reports a change, and the page ends by sending,
 * saving or deleting it. The list of earlier send attempts lives beside the composer's state and
 * joins the content in each draft handed on. Without it, a review whose response was lost could
 * not be recognised on the server.
 */
import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import { dismissKeyboard } from '../platform/keyboard';
import { isRootIdle } from '../shell/routes/stacks';
import { Navigator } from '../ui/navigation/Navigator';
import { offerChoices } from '../ui/popups/offerChoices';
import { CommunityGuidePopup } from './CommunityGuidePopup';
import {
  isWorthSaving,
  readCurrentDraft,
  readSavedDrafts,
  removeCurrentDraft,
  saveDraft,
  tryToStoreDraft,
} from './drafts';
import type { Draft } from './drafts';
import { makeComposer } from './makeComposer';
import { emptyReview } from './review';
import type { PostRating, Review, TaggedItem, TaggedPlace } from './review';
import { SavedDraftsPage } from './SavedDraftsPage';
import { deletePublished } from './sendAttempts';
import { sendNewReview } from './sendNewReview';

interface WritePostProps {
  place?: TaggedPlace;
  item?: TaggedItem;
  /** The initial rating. */
  rating?: PostRating;
  /** A review that could not be sent. */
  unsent?: Draft;
  /** Called after the review has been published. */
  callback?: (() => void) | undefined;
}

const toDraft = (review: Review): Draft => ({
  body: review.body,
  type: review.type,
  place: review.selectedPlace,
  item: review.selectedItem,
  rating: review.rating,
  photos: review.selectedPhotos,
  updatedAt: new Date().toISOString(),
});

/**
 * Leaves out mode, ratingOld and uploadedPhotos, which a draft does not hold. It leaves out tries
 * as well, which useDraftForPost restores separately.
 */
const fromDraft = (draft: Draft): Partial<Review> => ({
  body: draft.body,
  type: draft.type,
  selectedPlace: draft.place,
  selectedItem: draft.item,
  rating: draft.rating,
  selectedPhotos: draft.photos,
});

/** The composer for writing a new review. */
export function makeWritePostPage({ place, item, rating, unsent, callback }: WritePostProps) {
  const { actions, modal, routes } = nodeIndex;
  const composer = makeComposer({
    review: {
      ...emptyReview,
      type: place ? 'place' : item ? 'item' : 'none',
      selectedPlace: place ?? null,
      selectedItem: item ?? null,
    },
    isNew: true,
    cancelButtonPressed,
    // currentDraft reads composer and tries, which are initialised further down, so this must not
    // run before makeComposer has returned.
    onChange: () => void tryToStoreDraft(currentDraft()),
  });
  /** Earlier attempts to send the restored draft. */
  let tries: Draft['tries'];
  const currentDraft = (): Draft => ({ ...toDraft(composer.state), tries });

  return Object.assign(composer, {
    async componentDidMount() {
      actions.log('page_loaded');
      composer.start();
      Navigator.runAfterAnimations(() => void showGuideOrRating());
      const unsentDraft = unsent ?? (await readCurrentDraft());
      if (unsentDraft && isWorthSaving(unsentDraft)) {
        // The phone stores only one current draft, which the new review would overwrite.
        if (place || item) await saveDraft(unsentDraft);
        else void useDraftForPost(unsentDraft);
      }
      // Runs after saveDraft above, so that a draft just put aside is counted.
      await updateSavedDraftsAvailable();
    },
    confirmPost,
    showDraftsPage,
  });

  /** Not for a restored draft: its author was asked when starting it. */
  function askForFirstRating() {
    if (place || item) composer.askForRating(rating);
  }
  function isGuideRead(): Promise<boolean> {
    // If the lookup fails, the guide counts as read, and the rating question still comes.
    return routes.checkIfTooltipSeen('community_guide').catch(() => true);
  }
  async function showGuideOrRating() {
    if (await isGuideRead()) {
      askForFirstRating();
      return;
    }
    actions.log('onboarding_popup_displayed:community_guide', {});
    modal.openModalWithComponent(CommunityGuidePopup, { onRead: askForFirstRating });
  }

  async function updateSavedDraftsAvailable() {
    const savedDraftsAvailable = (await readSavedDrafts()).length > 0;
    composer.setState({ savedDraftsAvailable });
  }
  async function useDraftForPost(draft: Draft) {
    const photosCount = draft.photos.length;
    // Set before the change, so that a draft stored because of it already carries the attempts.
    // Choosing a draft without tries clears those of the previous one.
    tries = draft.tries;
    composer.change(fromDraft(draft));
    actions.log(`photos_selected:${photosCount}`);
    // The keyboard would push the community guide out of the window.
    if (photosCount > 0 && (await isGuideRead())) composer.continueWriting();
  }
  function showDraftsPage() {
    dismissKeyboard();
    routes.rootRoute(SavedDraftsPage, 'FloatFromBottom', {
      useDraftForPost(draft) {
        void useDraftForPost(draft);
        void composer.picker.albums.showFirstAlbum(); // photos near the draft's place come first
      },
      refreshSavedDraftsAvailable: () => void updateSavedDraftsAvailable(),
    });
  }

  function cancelButtonPressed() {
    dismissKeyboard();
    const draft = currentDraft();
    if (!isWorthSaving(draft)) {
      // Even a draft not worth saving can carry attempts, one of which may have been published.
      // Without any, deletePublished resolves to true at once and the page closes; after false it
      // stays open.
      void deletePublished(draft).then(isDeleted => {
        if (isDeleted) routes.rootBack();
      });
      return;
    }
    const { body, type, rating: stars, photos } = draft;
    const eventParams = { body, type, rating: stars, photos_count: photos.length };
    actions.log('action_sheet_displayed:save_draft', eventParams);
    offerChoices({
      event: 'save_draft',
      choices: [
        { label: '삭제', isDestructive: true, run: () => discard(draft) },
        { label: '임시 저장', run: () => leave(() => saveDraft(draft)) },
      ],
    });
  }
  async function discard(draft: Draft) {
    // The published review goes first: if its deletion fails, the local draft remains with its
    // attempts. Choosing to keep the review on the server also gives true, and then only the draft
    // is removed.
    if (await deletePublished(draft)) await leave(removeCurrentDraft);
  }
  /** Keeps the page open if the draft could not be saved or deleted, so that the text is not lost. */
  async function leave(finish: () => Promise<void>) {
    // Set before the wait, so that post() does nothing while the draft is being saved or removed.
    composer.isLeaving = true;
    try {
      await finish();
      routes.rootBack();
    } catch {
      composer.isLeaving = false;
      showAlert('', '저장하지 못했습니다. 다시 시도해주세요.');
    }
  }

  function confirmPost() {
    if (composer.state.body.trim() === '') return;
    if (composer.state.type !== 'none') {
      post();
      return;
    }
    const buttons = [
      { text: '취소', style: 'cancel' } as const,
      { text: '포스팅하기', onPress: post },
    ];
    const title = '태그된 장소나 상품이 없어요 👀';
    showAlert(title, '이대로 포스팅 할까요?', buttons, { cancelable: true });
  }
  function post() {
    // The alert may call this some time after confirmPost, so the state is checked here. A second
    // tap finds isLeaving set and sends nothing.
    if (composer.isLeaving || !isRootIdle()) return; // the composer could not close
    composer.isLeaving = true;
    routes.rootBack();
    // The page is already closing, so a failure cannot be shown on it; the delivery reopens the
    // composer with the draft instead.
    sendNewReview(currentDraft(), callback);
  }
}
