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

/** Where the viewer's stars go. */
interface Ratings {
  /** Those just given. */
  given: typeof placeRatings;
  rate: (eid: string, rating: number) => Promise<{ userRating: UserRating | null }>;
  cancelRating: (eid: string) => Promise<{ userRating: UserRating | null }>;
  /** Where the viewer's record counts them. */
  count: 'placeRatingsCount' | 'itemRatingsCount';
}

/** What a place's or item's own actions need of its page. */
export interface RatedPage<Known, Subject> {
  readonly state: SubjectState<Known, Subject>;
  eventParams: EventParams;
  eventParamsOf: (eid: string) => EventParams;
  refresh(): Promise<void>;
  showNewPost(): void;
  userRating(): UserRating | null;
}

/** The line under the stars. */
const LINE_HEIGHT = 50;
const MOVE = { duration: 320, easing: Easing.out(Easing.cubic) };

/** Lets the viewer rate what the page is about. What that changes comes back to the page as an update. */
export function makeRating(page: SubjectPageNode, { given, rate, cancelRating, count }: Ratings) {
  const { actions, login } = nodeIndex;

  /** As the page shows it: the stars just given count at once. */
  function userRating(): UserRating | null {
    const known = knownSubject(page.state);
    return known && given.of(known.eid, known.userRating ?? null);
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

  /** Null withdraws the rating. */
  async function send(eid: string, rating: number | null, before: UserRating | null) {
    const isCurrent = beginRequest();
    const answer = await (rating === null ? cancelRating(eid) : rate(eid, rating));
    const { user } = login.state;
    if (!isCurrent() || !user) return answer.userRating;
    const about = page.about(eid);
    if (rating === null) actions.log(`${page.kind}_rating_cancelled`, about);
    else actions.log(`${page.kind}_rated`, { ...about, rating });
    const more = Number(answer.userRating !== null) - Number(before !== null);
    login.updateUser({ [count]: user[count] + more });
    return answer.userRating;
  }

  /** Far below the stars the page says so itself. Whoever follows the alert and tries again finds it loaded. */
  function tellOfFailedLoad() {
    const { loadingStatus, errorStatusMessage } = page.state;
    if (loadingStatus === 'LOADING' || loadingStatus === 'LOADED') return;
    showFailureAlert(new QueryError(loadingStatus, errorStatusMessage));
    void page.refresh();
  }

  /** False while nobody knows of an earlier rating: the stars then fall back. */
  function choose(rating: number | null): boolean {
    const known = knownSubject(page.state);
    if (known?.userRating === undefined) {
      tellOfFailedLoad();
      return false;
    }
    const { eid, userRating: saidLast } = known;
    const chosen =
      rating === null
        ? null
        : ({ mode: 'star', rating, ratingOld: null, ratedAt: new Date() } as const);
    given
      .choose(eid, chosen, saidLast, before => send(eid, rating, before))
      .catch((error: unknown) => {
        ratingDialogueHeight.set(withTiming(0, MOVE));
        showFailureAlert(error);
      });
    if (rating !== null) ratingDialogueHeight.set(0);
    moveRatingDialogue();
    return true;
  }

  return {
    givenRatings: given,
    /** The height of the line under the stars: 0 while it is closed. */
    ratingDialogueHeight,
    userRating,
    rate: (rating: number) => choose(rating),
    cancelRating: () => void choose(null),
  };
}
