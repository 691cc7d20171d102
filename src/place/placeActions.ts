import { Easing, makeMutable, withTiming } from 'react-native-reanimated';
import type { NodeBase } from '../core/createNode';
import { showFailureAlert } from '../core/failureAlert';
import { startQuestion } from '../core/lateAnswers';
import { nodeIndex } from '../core/nodeIndex';
import { placeRatings } from '../core/placeRatings';
import { EditPinPopup } from '../home/EditPinPopup';
import { settings } from '../platform/settings';
import { share } from '../platform/share';
import { showActionSheetWithOptions } from '../ui/actionSheet';
import type { PostSortKey } from '../util/questions';
import type {
  KeywordRecord,
  MapPlaceRecord,
  PlacePageRecord,
  PostRecord,
  UserRating,
} from '../util/records';
import { offerCorrections } from './corrections';

interface State {
  place: PlacePageRecord | null;
  preview: (MapPlaceRecord & { gid?: string }) | null;
  posts: PostRecord[];
  postSortKey: PostSortKey;
}

/** What the actions need of the page. What they change comes back to it as news. */
interface Page extends NodeBase<State> {
  readonly state: State;
  /** The ids with which the page was opened, for usage events. */
  keys: Record<'place_eid' | 'place_gid' | 'post_eid', string | undefined>;
  refresh(): Promise<void>;
}

/** The line under the stars. */
const LINE_HEIGHT = 50;
const MOVE = { duration: 320, easing: Easing.out(Easing.cubic) };

const names = (keywords: KeywordRecord[]) => keywords.map(({ name }) => name);

/** What the viewer does with the place on a page. */
export function makePlaceActions(page: Page) {
  const { actions, login, modal, places, routes } = nodeIndex;
  const { place_gid, post_eid } = page.keys;
  const ratingDialogueHeight = makeMutable(0);

  /** Gives back whether there is somebody to act for; others are asked to log in. */
  function isLoggedIn() {
    if (!login.state.user) routes.showLoginAlert();
    return login.state.user !== null;
  }

  /** The viewer's rating of the place as the page shows it: the stars just given count at once. */
  function userRating(): UserRating | null {
    const { place } = page.state;
    return place && placeRatings.of(place.eid, place.userRating);
  }

  function moveRatingDialogue() {
    ratingDialogueHeight.set(withTiming(userRating() ? LINE_HEIGHT : 0, MOVE));
  }
  page.subscribe(({ place }, previous) => {
    if (place?.userRating !== previous.place?.userRating) moveRatingDialogue();
  });

  /** Null withdraws the rating. */
  async function sendRating(placeEid: string, rating: number | null, before: UserRating | null) {
    const isWanted = startQuestion();
    const answer = await (rating === null
      ? places.cancelRating(placeEid)
      : places.rate(placeEid, rating));
    const { user } = login.state;
    if (!isWanted() || !user) return answer.userRating;
    const about = { place_eid: placeEid, place_gid };
    if (rating === null) actions.log('place_rating_cancelled', about);
    else actions.log('place_rated', { ...about, rating });
    const more = Number(answer.userRating !== null) - Number(before !== null);
    login.setState({ user: { ...user, placeRatingsCount: user.placeRatingsCount + more } });
    return answer.userRating;
  }

  async function choose({ eid, userRating: saidLast }: PlacePageRecord, rating: number | null) {
    const chosen =
      rating === null
        ? null
        : ({ mode: 'star', rating, ratingOld: null, ratedAt: new Date() } as const);
    try {
      await placeRatings.choose(eid, chosen, saidLast, before => sendRating(eid, rating, before));
    } catch (error) {
      ratingDialogueHeight.set(withTiming(0, MOVE));
      showFailureAlert(error);
    }
  }

  async function updatePin(placeEid: string, memo: string, linkUrl: string) {
    const answer = await places.updatePin(placeEid, memo, linkUrl);
    const about = { place_eid: placeEid, place_gid, post_eid };
    if (answer) actions.log('place_page:place_pin_updated', about);
    return answer;
  }

  async function unpin(place_eid: string) {
    try {
      if (!(await places.unpin(place_eid))) throw new Error('The server kept the pin');
      actions.log('place_page:place_unpinned', { place_eid, place_gid });
    } catch (error) {
      showFailureAlert(error);
    }
  }

  async function updatePlaceKeywords(added: KeywordRecord[], removed: KeywordRecord[]) {
    const { place } = page.state;
    if (!place) return;
    try {
      await places.updatePlaceKeywords(place.eid, names(added), names(removed));
    } catch (error) {
      showFailureAlert(error);
    }
  }

  return {
    /** The height of the line under the stars: 0 while it is closed. */
    ratingDialogueHeight,
    userRating,

    /** False without a loaded place: the stars then fall back. */
    rate(rating: number): boolean {
      const { place } = page.state;
      if (!place) return false;
      void choose(place, rating);
      ratingDialogueHeight.set(0);
      moveRatingDialogue();
      return true;
    },

    cancelRating(): void {
      const { place } = page.state;
      if (!place) return;
      void choose(place, null);
      moveRatingDialogue();
    },

    async pin(placeEid: string): Promise<void> {
      if (!isLoggedIn()) return;
      try {
        const answer = await places.pin(placeEid, post_eid);
        if (!answer) throw new Error('The server did not pin the place');
        const about = { place_eid: placeEid, place_gid, post_eid };
        if (answer.userPin) actions.log('place_page:place_pinned', about);
      } catch (error) {
        showFailureAlert(error);
      }
    },

    showEditPinPopup(): void {
      const place = page.state.place ?? page.state.preview;
      if (place && isLoggedIn()) modal.openModalWithComponent(EditPinPopup, { place, updatePin });
    },

    confirmUnpin(): void {
      const place = page.state.place ?? page.state.preview;
      if (!place) return;
      const request = { options: ['핀 삭제하기'], destructiveButtonIndex: 0 };
      showActionSheetWithOptions(request, index => {
        if (index === 0) void unpin(place.eid);
      });
    },

    /** Offers to correct or report what the page says. */
    showMoreOptions(): void {
      const { place } = page.state;
      if (!place) return;
      actions.log('button_pressed:show_more_options', page.keys);
      offerCorrections(place, {
        keys: page.keys,
        isLoggedIn,
        refresh: () => void page.refresh(),
        updatePlaceKeywords: (added, removed) => void updatePlaceKeywords(added, removed),
      });
    },

    showSharingActions(): void {
      const { place, preview } = page.state;
      const { eid, gid } = place ?? preview ?? {};
      if (gid === undefined) return;
      const about = { place_eid: eid, place_gid, post_eid };
      actions.log('button_pressed:share_place', about);
      actions.log('share_sheet_displayed:share_place', about);
      void share({ url: `https://${settings.siteDomain}/p/${gid}` });
    },

    /** A new post about the place then stands first. */
    showWritePage(): void {
      const { place } = page.state;
      if (!place) {
        routes.showWritePost();
        return;
      }
      const { eid, name, branch, category, icon, subtype, addressWithSpaceText, location } = place;
      const start = { eid, name, branch, category, icon, subtype, addressWithSpaceText, location };
      routes.showWritePost({ place: start, rating: userRating()?.rating ?? 0 }, () =>
        page.setState({ postSortKey: 'latest' }, () => void page.refresh()),
      );
    },
  };
}
