import { definePage } from '../core/definePage';
import { itemLists } from './archiveLists';
import { ArchiveView } from './ArchiveView';
import { makeArchivePage } from './makeArchivePage';
import type { ArchivePageNode } from './makeArchivePage';

const ItemArchiveView = ({ page }: { page: ArchivePageNode }) => (
  <ArchiveView page={page} title="내 상품" />
);

/** The items that the viewer has rated, reviewed and saved. */
export const ItemArchivePage = definePage(
  'ItemArchivePage',
  () => makeArchivePage(itemLists),
  ItemArchiveView,
);
