import { showFailureAlert } from '../core/failureAlert';
import { newestQuestion } from '../core/lateAnswers';
import { placeNews, together, userNews } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { requireLogin } from '../core/requireLogin';
import type { NewsOf } from '../core/upToDate';
import { withNews, withUserNews } from '../core/withNews';
import { showNotice } from '../ui/popups/notice';
import type { ZoneRecord } from '../util/records';
import { makeOverviewPage } from './makeOverviewPage';
import { loadMoreZonePosts, loadZone, markFavorite, unmarkFavorite } from './zonePageQueries';
import type { Zone } from './zonePageQueries';

export interface ZonePageProps {
  /** Links know the zone by this. */
  zoneGid?: string;
  /** What the opener knows of the zone already; a link knows its name at most. */
  zone?: (Partial<ZoneRecord> & { isFavorite?: boolean }) | null;
  /** Nothing to do: the season's ranking is the first thing on the page anyway. */
  scrollToZoneSeasonMasters?: boolean | null;
  referrer?: object | undefined;
}

const newsOfZone: NewsOf<Zone> = change =>
  together(
    userNews.hear(news =>
      change(({ seasonRanking, ...zone }) => {
        const zoneMasters = withUserNews(seasonRanking.zoneMasters, news);
        return { ...zone, seasonRanking: { ...seasonRanking, zoneMasters } };
      }),
    ),
    placeNews.hear(news =>
      change(zone => ({
        ...zone,
        recentlyPopularPlaces: withNews(zone.recentlyPopularPlaces, news),
        newlyOpenedPlaces: withNews(zone.newlyOpenedPlaces, news),
      })),
    ),
  );

export type ZonePageNode = ReturnType<typeof makeZonePage>;

export function makeZonePage({ zoneGid, zone }: ZonePageProps) {
  const startQuestion = newestQuestion();
  const page = makeOverviewPage({
    name: 'zone',
    key: zoneGid === undefined ? { eid: zone?.eid ?? '' } : { gid: zoneGid },
    load: loadZone,
    loadMore: loadMoreZonePosts,
    news: newsOfZone,
  });

  async function toggleFavorite(): Promise<void> {
    const { subject } = page.state;
    if (!subject || !requireLogin()) return;
    const isFavorite = !subject.isFavorite;
    const isWanted = startQuestion();
    try {
      const isDone = await (isFavorite ? markFavorite : unmarkFavorite)(subject.eid);
      if (!isWanted()) return;
      if (isDone) {
        page.update(held => ({ ...held, isFavorite }));
        nodeIndex.timeline.fetchFollowingsPosts();
      } else {
        showNotice('', '에러가 발생했습니다.');
      }
    } catch (error) {
      if (isWanted()) showFailureAlert(error);
    }
  }
  return Object.assign(page, { toggleFavorite });
}
