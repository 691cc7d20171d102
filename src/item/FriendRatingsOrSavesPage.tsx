/*
 * Shows the friends who rated or saved an item as two tabs of one page, each with its own texts
 * and query from the table below.
 */
import { definePage } from '../core/definePage';
import { FriendsView } from '../subject/FriendsView';
import { makeFriendsPage } from '../subject/makeFriendsPage';
import type { FriendsTab } from '../subject/makeFriendsPage';
import { loadFriendRatings, loadFriendSaves } from './itemQueries';

interface Props {
  itemEid: string;
  /** The selected tab. The default is the ratings. */
  mode?: 'saves' | undefined;
}

/**
 * 'saves' is the value that callers pass as `mode` in `Props`, so renaming it here alone would
 * leave that value without a tab.
 */
const tabs: FriendsTab[] = [
  {
    mode: 'ratings',
    title: '평가한 친구',
    order: '최근 평가순',
    empty: '평가한 친구가 아직 없습니다.',
    load: loadFriendRatings,
  },
  {
    mode: 'saves',
    title: '저장한 친구',
    order: '최근 저장순',
    empty: '저장한 친구가 아직 없습니다.',
    load: loadFriendSaves,
  },
];

export const FriendRatingsOrSavesPage = definePage(
  'FriendRatingsOrSavesPage',
  ({ itemEid, mode }: Props) => makeFriendsPage(itemEid, { item_eid: itemEid }, tabs, mode),
  FriendsView,
);
