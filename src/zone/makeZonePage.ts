/*
 * Sets up the shared overview page for a zone and adds the favourite toggle to it. App events and
 * the toggle both end in a change of the loaded zone, the latter through `page.update`. The star
 * changes only after the server has confirmed, and the followings' posts of the timeline are then
 * fetched again.
 */
import { mergeSubscriptions, placeUpdated, userUpdated } from '../core/appEvents';
import { showFailureAlert } from '../core/failureAlert';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import { latestOnly } from '../core/staleRequests';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { withPatch, withUserPatch } from '../core/withPatch';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { ZoneRecord } from '../util/records';
import { makeOverviewPage } from './makeOverviewPage';
import { loadMoreZonePosts, loadZone, markFavorite, unmarkFavorite } from './zonePageQueries';
import type { Zone } from './zonePageQueries';

export interface ZonePageProps {
  /** Identifies the zone in links. */
  zoneGid?: string;
  /** What is already known about the zone, shown while it loads. A link knows its name at most. */
  zone?: (Partial<ZoneRecord> & { isFavorite?: boolean }) | null;
  /** Ignored: the season's ranking is at the top of the page anyway. */
  scrollToZoneSeasonMasters?: boolean | null;
  referrer?: object | undefined;
}

/**
 * The masters lie one level deeper, inside `seasonRanking`, so both levels are copied. A place
 * update is applied to both lists, since the place may be in either.
 */
const subscribeToZone: SubscribeTo<Zone> = change =>
  mergeSubscriptions(
    userUpdated.subscribe(patch =>
      change(({ seasonRanking, ...zone }) => {
        const zoneMasters = withUserPatch(seasonRanking.zoneMasters, patch);
        return { ...zone, seasonRanking: { ...seasonRanking, zoneMasters } };
      }),
    ),
    placeUpdated.subscribe(patch =>
      change(zone => ({
        ...zone,
        recentlyPopularPlaces: withPatch(zone.recentlyPopularPlaces, patch),
        newlyOpenedPlaces: withPatch(zone.newlyOpenedPlaces, patch),
      })),
    ),
  );

export type ZonePageNode = ReturnType<typeof makeZonePage>;

export function makeZonePage({ zoneGid, zone }: ZonePageProps) {
  // Counts only the toggles, so loading posts does not make one outdated.
  const beginRequest = latestOnly();
  const page = makeOverviewPage({
    name: 'zone',
    key: zoneGid === undefined ? { eid: zone?.eid ?? '' } : { gid: zoneGid },
    load: loadZone,
    loadMore: loadMoreZonePosts,
    subscribe: subscribeToZone,
  });

  async function toggleFavorite(): Promise<void> {
    const { subject } = page.state;
    if (!subject || !requireLogin()) return;
    // The target is fixed before the request and later set as a value, not flipped again. A second
    // tap before the response therefore asks for the same target, and only the later response has
    // an effect.
    const isFavorite = !subject.isFavorite;
    const isCurrent = beginRequest();
    try {
      const isDone = await (isFavorite ? markFavorite : unmarkFavorite)(subject.eid);
      if (!isCurrent()) return;
      // False means that the server answered without making the change, which gets a general
      // message. A thrown error gets the failure alert instead, and an outdated request shows
      // neither.
      if (isDone) {
        page.update(current => ({ ...current, isFavorite }));
        nodeIndex.timeline.fetchFollowingsPosts();
      } else {
        showMessageAlert('', '에러가 발생했습니다.');
      }
    } catch (error) {
      if (isCurrent()) showFailureAlert(error);
    }
  }
  // Extends the node itself instead of a copy, so `page` in the toggle is the node that the view
  // uses.
  return Object.assign(page, { toggleFavorite });
}
