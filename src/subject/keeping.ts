import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { showActionSheetWithOptions } from '../ui/popups/actionSheet';
import { knownSubject } from './makeSubjectPage';
import type { SubjectPageNode } from './makeSubjectPage';

/** How a place is pinned, or an item saved. */
interface Keeping<Answer extends object> {
  keep: (eid: string, postEid?: string) => Promise<Answer | null>;
  /** False when the viewer already keeps as many as there may be. */
  isKept: (answer: Answer) => boolean;
  letGo: (eid: string) => Promise<boolean>;
  /** As usage events name the two. */
  kept: string;
  gone: string;
  /** What the button says that lets go. */
  letGoLabel: string;
}

/** Lets the viewer keep what the page is about. What that changes comes back to the page as news. */
export function makeKeeping<Answer extends object>(
  page: SubjectPageNode,
  keeping: Keeping<Answer>,
) {
  const { actions } = nodeIndex;
  const name = `${page.kind}_page`;

  async function letGo(eid: string) {
    try {
      if (!(await keeping.letGo(eid))) throw new Error('The server kept it');
      actions.log(`${name}:${keeping.gone}`, page.about(eid));
    } catch (error) {
      showFailureAlert(error);
    }
  }

  return {
    async keep(eid: string): Promise<void> {
      if (!requireLogin()) return;
      try {
        const answer = await keeping.keep(eid, page.keys.post_eid);
        if (!answer) throw new Error('The server did not keep it');
        if (keeping.isKept(answer)) {
          actions.log(`${name}:${keeping.kept}`, page.keysOf(eid));
        }
      } catch (error) {
        showFailureAlert(error);
      }
    },

    confirmLettingGo(): void {
      const known = knownSubject(page.state);
      if (!known) return;
      const request = { options: [keeping.letGoLabel], destructiveButtonIndex: 0 };
      showActionSheetWithOptions(request, index => {
        if (index === 0) void letGo(known.eid);
      });
    },
  };
}
