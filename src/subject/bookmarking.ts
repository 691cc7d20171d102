import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import { knownSubject } from './makeSubjectPage';
import type { SubjectPageNode } from './makeSubjectPage';

/** How a place is pinned, or an item saved. */
interface Bookmarking<Answer extends object> {
  bookmark: (eid: string, postEid?: string) => Promise<Answer | null>;
  /** False when the viewer already has as many as there may be. */
  isBookmarked: (answer: Answer) => boolean;
  removeBookmark: (eid: string) => Promise<boolean>;
  /** As usage events name the two. */
  addedEvent: string;
  removedEvent: string;
  /** What the button says that lets go. */
  removeLabel: string;
}

/** Lets the viewer bookmark what the page is about. What that changes comes back to the page as an update. */
export function makeBookmarking<Answer extends object>(
  page: SubjectPageNode,
  bookmarking: Bookmarking<Answer>,
) {
  const { actions } = nodeIndex;
  const name = `${page.kind}_page`;

  async function removeBookmark(eid: string) {
    try {
      if (!(await bookmarking.removeBookmark(eid))) throw new Error('The server kept it');
      actions.log(`${name}:${bookmarking.removedEvent}`, page.about(eid));
    } catch (error) {
      showFailureAlert(error);
    }
  }

  return {
    async bookmark(eid: string): Promise<void> {
      if (!requireLogin()) return;
      try {
        const answer = await bookmarking.bookmark(eid, page.eventParams.post_eid);
        if (!answer) throw new Error('The server did not keep it');
        if (bookmarking.isBookmarked(answer)) {
          actions.log(`${name}:${bookmarking.addedEvent}`, page.eventParamsOf(eid));
        }
      } catch (error) {
        showFailureAlert(error);
      }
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
