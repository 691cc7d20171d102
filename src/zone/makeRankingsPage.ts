/*
 * Keeps the state of the rankings page: the zone and keyword in view, the lists to choose from and
 * the loading status. A change of zone goes through `show`, which remembers the request for
 * `retry` and hands it to `load`. There, a result is dropped if a newer request has begun in the
 * meantime. Choosing a keyword or a price level only replaces `keyword` in the state and sends no
 * request from here.
 */
import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { afterTransition } from '../core/pageTransitions';
import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { settings } from '../platform/settings';
import { share } from '../platform/share';
import type { LoadingStatus } from '../util/errorTexts';
import { chooseRankingZone } from './chooseRankingZone';
import { loadRankings, loadZoneRankings, loadZoneRankingsOf } from './rankingQueries';
import type {
  CostOption,
  RankingKeyword,
  RankingZone,
  ZoneKeyword,
  ZoneRankings,
} from './rankingQueries';

interface RankingsProps {
  /** An empty text lets the server choose the zone. */
  zoneGid: string | null;
  rankingKeywordGid: string | null;
  referrer?: object | undefined;
}

/**
 * A request carries its own arguments, so it can be run again as it is. Only the first load
 * returns `zones`; the later ones leave them out, and the list in the state is kept.
 */
type RankingsRequest = () => Promise<ZoneRankings & { zones?: RankingZone[] }>;

interface State {
  status: LoadingStatus;
  errorMessage: string;
  /** The zones to choose from. */
  zones: RankingZone[];
  /**
   * Null until the first load succeeds. Later it changes at the moment of selection, before the
   * response.
   */
  zone: RankingZone | null;
  keywords: ZoneKeyword[];
  /**
   * Null during each load and after a failed one, which is how the old ranking disappears.
   */
  keyword: ZoneKeyword | null;
}

export function makeRankingsPage({ zoneGid, rankingKeywordGid }: RankingsProps) {
  const { actions, home } = nodeIndex;
  // Each call makes the checks handed out by earlier calls return false, so one instance must
  // serve all loads of the page.
  const beginRequest = latestOnly();
  const state: State = {
    status: 'LOADING',
    errorMessage: '',
    zones: [],
    zone: null,
    keywords: [],
    keyword: null,
  };
  return createNode({
    state,
    lastRequest: null as RankingsRequest | null,

    componentDidMount() {
      // No zone is known yet, so null is shown until the response names one. Missing gids are sent
      // as empty texts.
      const [center] = home.mapArea();
      this.show(null, () => loadRankings(center, zoneGid ?? '', rankingKeywordGid ?? ''));
    },

    /**
     * Shows the rankings of another zone. Only the last selection counts, also if it fails: the previous
     * rankings never stay under its name.
     */
    show(zone: RankingZone | null, request: RankingsRequest): void {
      this.setState({ zone });
      // Remembered before the outcome is known, so a retry repeats the latest selection and not
      // the latest success.
      this.lastRequest = request;
      void this.load(request);
    },
    retry(): void {
      if (this.lastRequest) void this.load(this.lastRequest);
    },
    async load(request: RankingsRequest): Promise<void> {
      // Must be taken before the await, because its place in the order of calls decides which
      // response counts.
      const isCurrent = beginRequest();
      this.setState({ status: 'LOADING', keyword: null });
      try {
        // The request is sent at once; only its result passes through `afterTransition`.
        const rankings = await afterTransition(request());
        if (isCurrent())
          this.setState({ status: 'LOADED', ...rankings, keyword: rankings.keywords[0]! });
      } catch (error) {
        // The type of the error becomes the status, for example NETWORK_ERROR. A failure of an
        // outdated request is ignored, just as its result would be.
        const { type, message } = toQueryError(error);
        if (isCurrent()) this.setState({ status: type, errorMessage: message });
      }
    },

    chooseZone(): void {
      const { zones, zone } = this.state;
      // There is no zone while the first load is under way or after it has failed.
      if (!zone) return;
      chooseRankingZone(zones, zone, selected =>
        this.show(selected, () => loadZoneRankings(selected)),
      );
    },
    /** Called by the page with all keywords. */
    selectRankingZoneWithKeyword(zone: RankingZone, keyword: RankingKeyword): void {
      const name = `${zone.name}/${keyword.rankingKeywordName}`;
      const event = `rankng_zone_with_keyword_selected:${name}`; // the analytics event is spelled this way
      actions.log(event, eventParamsOf(zone, keyword));
      this.show(zone, () => loadZoneRankingsOf(zone, keyword));
    },

    selectKeyword(keyword: ZoneKeyword): void {
      const { zone } = this.state;
      const event = `rankng_keyword_selected:${keyword.rankingKeywordName}`; // spelled this way, too
      // The zone is set here, since a keyword can only come from a loaded ranking.
      actions.log(event, eventParamsOf(zone!, keyword));
      this.setState({ keyword });
    },
    selectCost(option: CostOption): void {
      const { zone, keyword } = this.state;
      const event = `cost_rating_option_selected:${option.rankingKeywordName}(${option.name})`;
      actions.log(event, eventParamsOf(zone!, option));
      // An option has no options of its own, so it keeps those of its keyword.
      this.setState({
        keyword: { ...option, costRatingOptions: keyword!.costRatingOptions },
      });
    },

    share(): void {
      const { zone, keyword } = this.state;
      // Without a keyword, as during a load or after a failure, there is no ranking to link to.
      if (!zone || !keyword) return;
      const { zoneGid: zone_gid, countryNid } = zone;
      const { gid, rankingKeywordName: ranking_keyword_name, costRating: cost_rating } = keyword;
      const eventParams = { zone_gid, ranking_keyword_name, cost_rating };
      actions.log('button_pressed:share_zone_place_rankings', eventParams);
      actions.log('share_sheet_displayed:share_zone_place_rankings', eventParams);
      // For zone gid Z1 and keyword gid K1 this gives `rankings/zone/korea/Z1/K1`. After a price
      // level is selected, the gid is that of the option.
      const path = `rankings/zone/${countryNid}/${zone_gid}/${gid}`;
      void share({ message: `https://${settings.siteDomain}/${path}` });
    },
  });
}

/**
 * A plain RankingKeyword has no price level, so `cost_rating` is then undefined.
 */
const eventParamsOf = (zone: RankingZone, keyword: RankingKeyword & Partial<CostOption>) => ({
  country_nid: zone.countryNid,
  zone_eid: zone.zoneEid,
  zone_ranking_keyword_eid: keyword.eid,
  ranking_keyword_name: keyword.rankingKeywordName,
  cost_rating: keyword.costRating,
});
