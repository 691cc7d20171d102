/*
 * Defines the archive page for places from the page node and view that the item archive uses too.
 * In addition, the view gets a `showActions` callback bound to this page's node.
 */
import { definePage } from '../core/definePage';
import { placeLists } from './archiveLists';
import { ArchiveView } from './ArchiveView';
import { makeArchivePage } from './makeArchivePage';
import type { ArchivePageNode } from './makeArchivePage';
import { showActions } from './pinDeletion';

const PlaceArchiveView = ({ page }: { page: ArchivePageNode }) => (
  <ArchiveView page={page} title="내 장소" showActions={() => showActions(page)} />
);

/** The places that the viewer has rated, reviewed and pinned. */
export const PlaceArchivePage = definePage(
  'PlaceArchivePage',
  () => makeArchivePage(placeLists),
  PlaceArchiveView,
);
