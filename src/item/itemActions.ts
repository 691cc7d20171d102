/*
 * Builds the item-specific methods of an item page: editing the memo, offering corrections and
 * starting a post. They read `page.state` when called, not when built, so they act on the item as
 * it is at that moment. Each hands over to a popup or other pages, along with callbacks such as
 * `updateSave` or `refreshItemPage`.
 */
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { offerCorrections } from '../subject/corrections';
import { knownSubject } from '../subject/makeSubjectPage';
import type { RatedPage } from '../subject/rating';
import type { ItemPageRecord } from '../util/records';
import { EditSavePopup } from './EditSavePopup';
import type { KnownItem } from './makeItemPage';

/** The actions that only items have. Their changes reach the page through `itemUpdated`. */
export function makeItemActions(page: RatedPage<KnownItem, ItemPageRecord>) {
  const { actions, items, modal, routes } = nodeIndex;

  // A null response means that the item is no longer saved. It is not logged as a save, but still
  // returned so that the popup can react to it.
  async function updateSave(itemEid: string, memo: string, linkUrl: string) {
    const response = await items.updateSave(itemEid, memo, linkUrl);
    if (response) actions.log('item_page:item_saved', page.eventParamsOf(itemEid));
    return response;
  }

  return {
    // `requireLogin` comes last in the condition, so it is not called for an item that has no save
    // or no memo.
    editMemo(): void {
      const item = knownSubject(page.state);
      const userSave = item?.userSave;
      // Without the current memo, the popup would open empty and overwrite it.
      if (!userSave || !('memo' in userSave) || !requireLogin()) return;
      modal.openModalWithComponent(EditSavePopup, { item: { ...item, userSave }, updateSave });
    },

    // Does nothing until `subject` is loaded. The pages for the item's data and for reports get
    // `refreshItemPage`; the one for tags gets just the eid.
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

    // Without a loaded item, the writing page opens with no item chosen. Otherwise it starts with
    // the item and the viewer's stars.
    showWritePage(): void {
      const { subject } = page.state;
      if (!subject) {
        routes.showWritePost();
        return;
      }
      const { eid, name, icon, type, maker } = subject;
      // `maker &&` keeps a null maker null; of any other maker only the name is passed on.
      const item = { eid, name, icon, type, maker: maker && { name: maker.name } };
      routes.showWritePost({ item, rating: page.userStars() }, page.showNewPost);
    },
  };
}
