import type { EventParams } from '../core/actionsNode';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { EditPinPopup } from '../home/EditPinPopup';
import { isLoggedIn } from '../post/postActions';
import { offerCorrections } from '../subject/corrections';
import { knownSubject } from '../subject/makeSubjectPage';
import type { SubjectState } from '../subject/makeSubjectPage';
import type { KeywordRecord, PlacePageRecord, UserRating } from '../util/records';
import { correctionsOf } from './corrections';
import type { KnownPlace } from './makePlacePage';

/** What the actions need of the page. What they change comes back to it as news. */
interface Page {
  readonly state: SubjectState<KnownPlace, PlacePageRecord>;
  keys: EventParams;
  keysOf: (placeEid: string) => EventParams;
  refresh(): Promise<void>;
  showNewPost(): void;
  userRating(): UserRating | null;
}

const names = (keywords: KeywordRecord[]) => keywords.map(({ name }) => name);

/** What the viewer does with a place, and not with an item. */
export function makePlaceActions(page: Page) {
  const { actions, modal, places, routes } = nodeIndex;

  async function updatePin(placeEid: string, memo: string, linkUrl: string) {
    const answer = await places.updatePin(placeEid, memo, linkUrl);
    if (answer) actions.log('place_page:place_pin_updated', page.keysOf(placeEid));
    return answer;
  }

  async function updatePlaceKeywords(added: KeywordRecord[], removed: KeywordRecord[]) {
    const { subject } = page.state;
    if (!subject) return;
    try {
      await places.updatePlaceKeywords(subject.eid, names(added), names(removed));
    } catch (error) {
      showFailureAlert(error);
    }
  }

  return {
    editMemo(): void {
      const place = knownSubject(page.state);
      if (place && isLoggedIn()) modal.openModalWithComponent(EditPinPopup, { place, updatePin });
    },

    showMoreOptions(): void {
      const { subject } = page.state;
      if (!subject) return;
      const corrections = correctionsOf(subject, {
        refresh: () => void page.refresh(),
        updatePlaceKeywords: (added, removed) => void updatePlaceKeywords(added, removed),
      });
      offerCorrections(corrections, page.keys);
    },

    showWritePage(): void {
      const { subject } = page.state;
      if (!subject) {
        routes.showWritePost();
        return;
      }
      const { eid, name, branch, category, icon, subtype, addressWithSpaceText, location } =
        subject;
      const place = { eid, name, branch, category, icon, subtype, addressWithSpaceText, location };
      routes.showWritePost({ place, rating: page.userRating()?.rating ?? 0 }, page.showNewPost);
    },
  };
}
