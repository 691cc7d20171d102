import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import { knownSubject } from './makeSubjectPage';
import type { SubjectPageNode } from './makeSubjectPage';

/** The requests and texts for pinning a place or saving an item. */
interface Bookmarking<Result extends object> {
  bookmark: (eid: string, postEid?: string) => Promise<Result | null>;
  /** False if the viewer has reached the maximum number. */
  isBookmarked: (response: Result) => boolean;
  removeBookmark: (eid: string) => Promise<boolean>;
  /** The names of the usage events. */
  addedEvent: string;
  removedEvent: string;
  /** The label of the option that removes the bookmark. */
  removeLabel: string;
}

/** Lets the viewer bookmark the page's subject. Changes reach the page as updates. */
export function makeBookmarking<Result extends object>(
  page: SubjectPageNode,
  bookmarking: Bookmarking<Result>,
) {
  const { actions } = nodeIndex;
  const name = `${page.kind}_page`;

  async function removeBookmark(eid: string) {
    try {
      if (!(await bookmarking.removeBookmark(eid)))
        throw new Error('The server did not remove the bookmark');
      actions.log(`${name}:${bookmarking.removedEvent}`, page.idParams(eid));
    } catch (error) {
      showFailureAlert(error);
    }
  }

  return {
    async bookmark(eid: string): Promise<void> {
      if (page.state.isBookmarking || !requireLogin()) return;
      page.setState({ isBookmarking: true });
      try {
        const response = await bookmarking.bookmark(eid, page.eventParams.post_eid);
        if (!response) throw new Error('The server did not add the bookmark');
        if (bookmarking.isBookmarked(response)) {
          actions.log(`${name}:${bookmarking.addedEvent}`, page.eventParamsOf(eid));
        }
      } catch (error) {
        showFailureAlert(error);
      }
      page.setState({ isBookmarking: false });
    },

    confirmRemoval(): void {
      const known = knownSubject(page.state);
      if (!known) return;
      const request = { options: [bookmarking.removeLabel], destructiveButtonIndex: 0 };
      showActionSheetWithOptions(request, index => {
        if (index === 0) void removeBookmark(known.eid);
      });
    },
  };
}
