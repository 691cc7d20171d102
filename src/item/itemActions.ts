import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { offerCorrections } from '../subject/corrections';
import { knownSubject } from '../subject/makeSubjectPage';
import type { RatedPage } from '../subject/rating';
import type { ItemPageRecord } from '../util/records';
import { EditSavePopup } from './EditSavePopup';
import type { KnownItem } from './makeItemPage';

/** What the viewer does with an item, and not with a place. What that changes comes back to the page as an update. */
export function makeItemActions(page: RatedPage<KnownItem, ItemPageRecord>) {
  const { actions, items, modal, routes } = nodeIndex;

  async function updateSave(itemEid: string, memo: string, linkUrl: string) {
    const answer = await items.updateSave(itemEid, memo, linkUrl);
    if (answer) actions.log('item_page:item_saved', page.eventParamsOf(itemEid));
    return answer;
  }

  return {
    editMemo(): void {
      const item = knownSubject(page.state);
      const userSave = item?.userSave;
      // Whoever does not see their old memo yet would write over it.
      if (!userSave || !('memo' in userSave) || !requireLogin()) return;
      modal.openModalWithComponent(EditSavePopup, { item: { ...item, userSave }, updateSave });
    },

    showMoreOptions(): void {
      const itemEid = page.state.subject?.eid;
      if (itemEid === undefined) return;
      const refreshItemPage = () => void page.refresh();
      const corrections = [
        {
          label: '상품정보 수정',
          event: 'edit_item_info',
          open: () => routes.showCorrection('EditItemInfoPage', { itemEid, refreshItemPage }),
        },
        {
          label: '검색 태그 추가',
          event: 'add_keyword',
          open: () => routes.showCorrection('EditItemKeywordsPage', { itemEid }),
        },
        {
          label: '기타 신고',
          event: 'report_other',
          open: () => routes.showCorrection('ReportOtherItemPage', { itemEid, refreshItemPage }),
        },
      ];
      offerCorrections(corrections, page.eventParams);
    },

    showWritePage(): void {
      const { subject } = page.state;
      if (!subject) {
        routes.showWritePost();
        return;
      }
      const { eid, name, icon, type, maker } = subject;
      const userRating = page.userRating();
      const rating = userRating?.mode === 'star' ? userRating.rating : 0;
      const item = { eid, name, icon, type, maker: maker && { name: maker.name } };
      routes.showWritePost({ item, rating }, page.showNewPost);
    },
  };
}
