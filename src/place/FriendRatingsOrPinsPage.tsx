/*
 * Defines the page that lists the friends who rated or pinned a place. The tabs hold the texts and
 * the loader of each list, makeFriendsPage builds the page's state from them, and FriendsView
 * draws it.
 */
import { definePage } from '../core/definePage';
import { FriendsView } from '../subject/FriendsView';
import { makeFriendsPage } from '../subject/makeFriendsPage';
import type { FriendsTab } from '../subject/makeFriendsPage';
import { loadFriendPins, loadFriendRatings } from './placeQueries';

interface Props {
  placeEid: string;
  /** The selected tab. The default is the ratings. */
  mode?: 'pins' | undefined;
}

/**
 * Each mode pairs with its own loader, and 'pins' must match the value accepted in Props.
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
    mode: 'pins',
    title: '핀한 친구',
    order: '최근 핀순',
    empty: '핀한 친구가 아직 없습니다.',
    load: loadFriendPins,
  },
];

export const FriendRatingsOrPinsPage = definePage(
  'FriendRatingsOrPinsPage',
  ({ placeEid, mode }: Props) => makeFriendsPage(placeEid, { place_eid: placeEid }, tabs, mode),
  FriendsView,
);
