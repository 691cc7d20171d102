import { itemUpdated } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { itemRatings } from '../core/ownRatings';
import { updateItemInPosts } from '../core/postPatches';
import type { ItemPatch } from '../core/postPatches';
import { makeBookmarking } from '../subject/bookmarking';
import { listedFields } from '../subject/listedFields';
import { makeSubjectPage } from '../subject/makeSubjectPage';
import { makeRating } from '../subject/rating';
import type { SubjectSource } from '../subject/subjectSource';
import { postOfItem } from '../util/convertRecords';
import { ITEM_DEFAULT_FIELDS } from '../util/fieldSets';
import type { ItemPageRecord, ItemRecord, KnownSave } from '../util/records';
import { makeItemActions } from './itemActions';
import { loadItem, loadItemPosts } from './itemQueries';

export interface ItemPageProps {
  /** An item is identified by its `eid` or, in links, by its short `gid`. */
  itemEid?: string;
  itemGid?: string;
  /**
   * What the previous page already knows about the item. Search results have no ratings, links only a name.
   */
  item?: Partial<KnownItem> | null;
  /** The post that the page was opened from. */
  postEid?: string;
  referrer?: object | undefined;
}

/** A loaded item, or what the previous page knows about it. */
export type KnownItem = Pick<ItemRecord, 'eid' | 'name' | 'icon' | 'type'> &
  Partial<Omit<ItemPageRecord, 'userSave'>> & { userSave?: KnownSave | null };

const isItem = (item: ItemPageProps['item']): item is KnownItem =>
  item?.eid !== undefined && item.icon !== undefined;

const source: SubjectSource<ItemPageRecord, ItemPatch> = {
  kind: 'item',
  linkPath: 'i',
  load: loadItem,
  loadPosts: loadItemPosts,
  postOf: postOfItem,
  subjectUpdated: itemUpdated,
  updateInPosts: updateItemInPosts,
  emitUpdate(item) {
    const { eid, userSave, userRating } = item;
    const listed = listedFields(item, ITEM_DEFAULT_FIELDS);
    nodeIndex.items.updateItemStatus({ ...listed, eid, userSave, userRating });
  },
};

export type ItemPageNode = ReturnType<typeof makeItemPage>;

export function makeItemPage({ itemEid, itemGid, item, postEid }: ItemPageProps) {
  const { items } = nodeIndex;
  const preview = isItem(item) ? item : null;
  const page = makeSubjectPage({ eid: itemEid, gid: itemGid, preview, postEid }, source);
  const rating = makeRating(page, {
    pendingRatings: itemRatings,
    rate: items.rate,
    cancelRating: items.cancelRating,
    count: 'itemRatingsCount',
  });
  const bookmarking = makeBookmarking(page, {
    bookmark: items.save,
    isBookmarked: ({ userSave }) => userSave !== null,
    removeBookmark: items.unsave,
    addedEvent: 'item_saved',
    removedEvent: 'item_unsaved',
    removeLabel: '저장 취소하기',
  });
  const ratedPage = Object.assign(page, rating, bookmarking);
  return Object.assign(ratedPage, makeItemActions(ratedPage));
}
