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
  /** The item is opened by its record's id, or by the short one that links have. */
  itemEid?: string;
  itemGid?: string;
  /** What the opener knows of the item already: no ratings from a search, a name alone from a link. */
  item?: Partial<KnownItem> | null;
  /** The post from which the item was opened. */
  postEid?: string;
  referrer?: object | undefined;
}

/** An item as far as it is known: whole, or what the opener had. */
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
  tell(item) {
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
    given: itemRatings,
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
