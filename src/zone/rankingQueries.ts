/*
 * Reads rankings through `apiClient` and reports missing ones as a QueryError. Three loaders
 * return a zone with its keywords and differ in how zone and keyword are requested; all three end
 * in `withKeywords`, so their callers can count on a first keyword. The other two take a zone and
 * load its keyword groups, or the places for one keyword eid. In the queries, each `?` is filled
 * by position from the values that follow.
 */
import { apiClient } from '../core/apiClient';
import { nodeIndex } from '../core/nodeIndex';
import { QueryError } from '../core/QueryError';
import type { CostRating } from '../util/apiTypes';
import { convertPlace } from '../util/convertRecords';
import type { Coordinate, PlaceRecord } from '../util/records';

/** A zone that has rankings. */
export interface RankingZone {
  countryNid: string;
  zoneEid: string;
  zoneGid: string;
  name: string;
}

/** What a ranking is about, for example a dish. */
export interface RankingKeyword {
  eid: string;
  gid: string;
  rankingKeywordName: string;
}

/** A keyword at a price level; `name` is that of the level. */
export interface CostOption extends RankingKeyword {
  name: string;
  costRating: CostRating | null;
}

/**
 * Only a full keyword lists its price levels. The options are plain CostOptions, so they do not
 * nest further.
 */
export interface ZoneKeyword extends CostOption {
  costRatingOptions: CostOption[];
}

/** A zone with its keywords. The requested one comes first. */
export interface ZoneRankings {
  zone: RankingZone;
  keywords: ZoneKeyword[];
}

/**
 * The rankings page takes over this text as its status.
 */
const notFoundError = () => new QueryError('존재하지 않는 랭킹입니다');

function withKeywords(zone: RankingZone, keywords: ZoneKeyword[] | undefined): ZoneRankings {
  // Undefined comes from a zone that was not found, and an empty list from one without rankings.
  // Both count as not found, which keeps `keywords[0]` valid for the page.
  if (!keywords || keywords.length === 0) throw notFoundError();
  return { zone, keywords };
}

/** Loads the zone and the keyword of a link, and the zones to choose from, the nearest first. */
export async function loadRankings(
  { latitude, longitude }: Coordinate,
  zoneGid: string,
  keywordGid: string,
): Promise<ZoneRankings & { zones: RankingZone[] }> {
  // The country is passed twice, once for the list of zones and once for the requested zone. The
  // values must stay in the order of the question marks.
  const { zones } = await apiClient.query([
    'zones {rankingZones(countryNid: ?, latitude: ?, longitude: ?) {countryNid zoneEid zoneGid name} rankingZone(countryNid: ?, zoneGid: ?) {countryNid zoneEid zoneGid name randomRankingKeywords(rankingKeywordGid: ?) {eid gid name rankingKeywordName costRating costRatingOptions {eid gid name rankingKeywordName costRating}}}}',
    'korea',
    latitude,
    longitude,
    'korea',
    zoneGid,
    keywordGid,
  ]);
  const { rankingZones, rankingZone } = zones;
  if (!rankingZone) throw notFoundError();
  // Splits off the keywords, so that `zone` has just the fields of a RankingZone.
  const { randomRankingKeywords, ...zone } = rankingZone;
  return { zones: rankingZones, ...withKeywords(zone, randomRankingKeywords) };
}

/**
 * Names no keyword, so the response decides which one comes first.
 */
export async function loadZoneRankings(zone: RankingZone): Promise<ZoneRankings> {
  const { zones } = await apiClient.query([
    'zones {rankingZone(countryNid: ?, zoneEid: ?) {countryNid zoneEid name randomRankingKeywords {eid gid name rankingKeywordName costRating costRatingOptions {eid gid name rankingKeywordName costRating}}}}',
    zone.countryNid,
    zone.zoneEid,
  ]);
  // Returns the zone passed in, because this query does not ask for `zoneGid`, which sharing a
  // ranking needs.
  return withKeywords(zone, zones.rankingZone?.randomRankingKeywords);
}

/**
 * Differs from `loadZoneRankings` in asking for a certain keyword by its eid, and likewise returns
 * the caller's zone.
 */
export async function loadZoneRankingsOf(
  zone: RankingZone,
  keyword: RankingKeyword,
): Promise<ZoneRankings> {
  const { zones } = await apiClient.query([
    'zones {rankingZone(countryNid: ?, zoneEid: ?) {countryNid zoneEid name randomRankingKeywords(rankingKeywordEid: ?) {eid gid name rankingKeywordName costRating costRatingOptions {eid gid name rankingKeywordName costRating}}}}',
    zone.countryNid,
    zone.zoneEid,
    keyword.eid,
  ]);
  return withKeywords(zone, zones.rankingZone?.randomRankingKeywords);
}

export interface KeywordGroup {
  nid: string;
  name: string;
  rankingKeywords: (RankingKeyword & { defaultPhotoUrl: string | null })[];
}

/** Loads all keywords of a zone, grouped by kind of food. */
export async function loadKeywordGroups(zone: RankingZone): Promise<KeywordGroup[]> {
  const { zones } = await apiClient.query([
    'zones {rankingZone(countryNid: ?, zoneEid:?) {zoneEid name rankingKeywordGroups {nid name rankingKeywords {eid gid name rankingKeywordName costRatingOptions {eid gid name rankingKeywordName} defaultPhotoUrl}}}}',
    zone.countryNid,
    zone.zoneEid,
  ]);
  // Only a missing zone is an error; an empty list of groups is returned as it is.
  if (!zones.rankingZone) throw notFoundError();
  return zones.rankingZone.rankingKeywordGroups;
}

export interface RankedPlace extends PlaceRecord {
  /**
   * Can be empty for a place outside all zones; the ranked cell then shows `regionName`.
   */
  zones: { name: string }[];
  regionName: string;
}

/** Loads the places of a ranking, the best first. */
export async function loadRankedPlaces(
  { countryNid, zoneEid }: RankingZone,
  keywordEid: string,
): Promise<RankedPlace[]> {
  const { zones } = await apiClient.query([
    'zones {rankingZone(countryNid: ?, zoneEid: ?) {rankingKeyword(eid: ?) {eid name rankingKeywordName costRating places {PLACE_DEFAULT_FIELDS defaultPhotos {uri uriSmallSquare width height} zones {name} regionName ratingsCount}}}}',
    countryNid,
    zoneEid,
    keywordEid,
  ]);
  // A missing zone and a missing keyword both end up undefined here and give the same error.
  const keyword = zones.rankingZone?.rankingKeyword;
  if (!keyword) throw notFoundError();
  // Logged only once the ranking is known to exist, as its name and price level come from the
  // response.
  nodeIndex.actions.log('data_loaded:zone_ranking_keyword', {
    country_nid: countryNid,
    zone_eid: zoneEid,
    zone_ranking_keyword_eid: keywordEid,
    ranking_keyword_name: keyword.rankingKeywordName,
    cost_rating: keyword.costRating,
  });
  return keyword.places.map(convertPlace);
}
