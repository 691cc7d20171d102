import { Easing, makeMutable, withTiming } from 'react-native-reanimated';
import type { EventParams } from '../core/actionsNode';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import type { placeRatings } from '../core/ownRatings';
import { QueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import type { UserRating } from '../util/records';
import { knownSubject } from './makeSubjectPage';
import type { SubjectPageNode, SubjectState } from './makeSubjectPage';

/** How the viewer's ratings are sent and counted. */
interface Ratings {
  /** The optimistic values: ratings that the server has not confirmed yet. */
  pendingRatings: typeof placeRatings;
  rate: (eid: string, rating: number) => Promise<{ userRating: UserRating | null }>;
  cancelRating: (eid: string) => Promise<{ userRating: UserRating | null }>;
  /** The field of the viewer's record with their number. */
  count: 'placeRatingsCount' | 'itemRatingsCount';
}

/** The parts of the page that the actions of places and items need. */
export interface RatedPage<Known, Subject> {
  readonly state: SubjectState<Known, Subject>;
  eventParams: EventParams;
  eventParamsOf: (eid: string) => EventParams;
  refresh(): Promise<void>;
  showNewPost(): void;
  userStars(): number;
}

/** Height of the text below the stars. */
const LINE_HEIGHT = 50;
const MOVE = { duration: 320, easing: Easing.out(Easing.cubic) };

/** Lets the viewer rate the page's subject. Changes reach the page as updates. */
export function makeRating(
  page: SubjectPageNode,
  { pendingRatings, rate, cancelRating, count }: Ratings,
) {
  const { actions, login } = nodeIndex;

  /** The viewer's rating, including one that the server has not confirmed yet. */
  function userRating(): UserRating | null {
    const known = knownSubject(page.state);
    return known && pendingRatings.of(known.eid, known.userRating ?? null);
  }
  /** 0 without a rating, or with one from before there were stars. */
  function userStars(): number {
    const rating = userRating();
    return rating?.mode === 'star' ? rating.rating : 0;
  }

  const ratingDialogueHeight = makeMutable(userRating() ? LINE_HEIGHT : 0);
  function moveRatingDialogue() {
    ratingDialogueHeight.set(withTiming(userRating() ? LINE_HEIGHT : 0, MOVE));
  }
  page.subscribe((state, previous) => {
    if (knownSubject(state)?.userRating !== knownSubject(previous)?.userRating) {
      moveRatingDialogue();
    }
  });

  /** Null deletes the rating. */
  async function send(eid: string, rating: number | null, before: UserRating | null) {
    const isCurrent = beginRequest();
    const response = await (rating === null ? cancelRating(eid) : rate(eid, rating));
    const { user } = login.state;
    if (!isCurrent() || !user) return response.userRating;
    const idParams = page.idParams(eid);
    if (rating === null) actions.log(`${page.kind}_rating_cancelled`, idParams);
    else actions.log(`${page.kind}_rated`, { ...idParams, rating });
    const difference = Number(response.userRating !== null) - Number(before !== null);
    login.updateUser({ [count]: user[count] + difference });
    return response.userRating;
  }

  /**
   * The page shows its load error far below the stars. So this shows an alert as well, and reloads the page
   * for the next attempt.
   */
  function showLoadError() {
    const { loadingStatus, errorStatusMessage } = page.state;
    if (loadingStatus === 'LOADING' || loadingStatus === 'LOADED') return;
    showFailureAlert(new QueryError(loadingStatus, errorStatusMessage));
    void page.refresh();
  }

  /** Returns false if it is still unknown whether the viewer has a rating. The stars are reset then. */
  function choose(rating: number | null): boolean {
    const known = knownSubject(page.state);
    if (known?.userRating === undefined) {
      showLoadError();
      return false;
    }
    const { eid, userRating: confirmed } = known;
    const newRating =
      rating === null
        ? null
        : ({ mode: 'star', rating, ratingOld: null, ratedAt: new Date() } as const);
    pendingRatings
      .choose(eid, newRating, confirmed, before => send(eid, rating, before))
      .catch((error: unknown) => {
        ratingDialogueHeight.set(withTiming(0, MOVE));
        showFailureAlert(error);
      });
    if (rating !== null) ratingDialogueHeight.set(0);
    moveRatingDialogue();
    return true;
  }

  return {
    pendingRatings,
    /** The height of the text below the stars, 0 if hidden. */
    ratingDialogueHeight,
    userRating,
    userStars,
    rate: (rating: number) => choose(rating),
    cancelRating: () => void choose(null),
  };
}
