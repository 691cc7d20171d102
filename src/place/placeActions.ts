/*
 * Makes the place page's actions for editing a pin, offering corrections and writing a post. They
 * read `page.state` when called, so they follow what has loaded since, and each copes with a place
 * that is not there yet.
 */
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { EditPinPopup } from '../home/EditPinPopup';
import { offerCorrections } from '../subject/corrections';
import { knownSubject } from '../subject/makeSubjectPage';
import type { RatedPage } from '../subject/rating';
import type { PlacePageRecord } from '../util/records';
import { correctionsOf } from './corrections';
import type { KnownPlace } from './makePlacePage';

/** The actions that only places have. Their changes reach the page through `placeUpdated`. */
export function makePlaceActions(page: RatedPage<KnownPlace, PlacePageRecord>) {
  const { actions, modal, places, routes } = nodeIndex;

  async function updatePin(placeEid: string, memo: string, linkUrl: string) {
    // The popup gets the response too; a falsy one is not logged as an update.
    const response = await places.updatePin(placeEid, memo, linkUrl);
    if (response) actions.log('place_page:place_pin_updated', page.eventParamsOf(placeEid));
    return response;
  }

  return {
    editMemo(): void {
      const place = knownSubject(page.state);
      // The place is checked first, so nobody is asked to log in while there is nothing to edit.
      if (place && requireLogin()) modal.openModalWithComponent(EditPinPopup, { place, updatePin });
    },

    showMoreOptions(): void {
      const { subject } = page.state;
      if (!subject) return;
      const refresh = () => void page.refresh();
      offerCorrections(correctionsOf(subject, refresh), page.eventParams);
    },

    showWritePage(): void {
      const { subject } = page.state;
      // Without a loaded place, the write page opens with no place or rating filled in.
      if (!subject) {
        routes.showWritePost();
        return;
      }
      const { eid, name, branch, category, icon, subtype, addressWithSpaceText, location } =
        subject;
      const place = { eid, name, branch, category, icon, subtype, addressWithSpaceText, location };
      routes.showWritePost({ place, rating: page.userStars() }, page.showNewPost);
    },
  };
}
