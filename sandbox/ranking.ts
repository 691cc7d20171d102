/*
 * Computes rankings on request from the places in the world, without storing any result. The zone
 * resolvers produce keywords that carry their zone and an optional cost level. The keyword
 * resolvers then derive the places, the photo and the cost choices from such an object alone. Both
 * sides rely on the same ranking function, so a keyword is offered only where it has places.
 */
import type { CostRange } from '../src/util/records';
import type { Context, Resolvers } from './context';
import type { StoredPlace } from './data/places';
import { count, score } from './data/tally';
import type { World } from './data/world';
import type { StoredZone } from './data/zones';
import { nearest } from './lists';
import { typeKeywordsOf } from './place';
import { photosOf, resized } from './subject';
import { shuffled } from './theme';
import { isInZone, largeZones } from './zone';

/** Rankings: the best places of a zone for one keyword, such as "칼국수" in 종로·을지로. */

type Keyword = { eid: string; gid: string; name: string; group: string };
type Cost = CostRange['rating'];
/**
 * The zone travels with the keyword because the resolvers of the keyword's own fields receive
 * nothing else that tells them the zone. A null cost rating stands for all cost levels.
 */
type ZoneKeyword = Keyword & { zone: StoredZone; costRating: Cost | null };

/**
 * The keyword names are compared with the words of the places by exact equality, so a changed
 * spelling here can empty a ranking.
 */
const groups: [nid: string, name: string, keywords: string[]][] = [
  ['restaurant', '음식점', ['음식점']],
  ['korean', '한식', ['국밥', '칼국수', '평양냉면', '백반', '비빔밥']],
  ['japanese', '일식', ['라멘', '돈카츠', '스시']],
  ['chinese', '중식', ['짜장면', '마라탕', '양꼬치']],
  ['western', '양식', ['파스타', '피자', '버거', '브런치']],
  ['world', '세계음식', ['쌀국수', '커리', '타코', '팟타이']],
  ['cafe', '카페', ['커피', '전통차']],
  ['dessert', '디저트', ['디저트', '빙수', '젤라또', '소금빵']],
  ['grill', '고깃집', ['삼겹살', '한우', '곱창']],
  ['seafood', '해산물', ['회', '조개찜']],
  ['pub', '술집', ['이자카야', '막걸리', '와인', '수제맥주']],
];

/**
 * The ids come from the position in the flattened list: '음식점' is k1, '국밥' k2, '칼국수' k3. A name
 * inserted in the middle therefore shifts the ids of all later ones. '맛집' is added after the
 * numbering and keeps its fixed id.
 */
const keywords: Keyword[] = groups
  .flatMap(([group, , names]) => names.map(name => ({ group, name })))
  .map((keyword, index) => ({ ...keyword, eid: `k${index + 1}`, gid: `K${index + 1}` }))
  .concat({ group: 'restaurant', name: '맛집', eid: 'kall', gid: 'Kall' });

const costNames: Record<Cost, string> = {
  cheap: '부담 없는',
  decent: '적당한',
  formal: '제대로',
  lavish: '특별한 날',
};
/**
 * Keeps the order in which the names are written above, which is also the order of the cost
 * options.
 */
const costs = Object.keys(costNames) as Cost[];

// Ten ratings of 3 are added, so that a few ratings of 5 do not beat many of 4.5.
const weightedScore = ({ tally }: StoredPlace) =>
  (score(tally) * count(tally) + 3 * 10) / (count(tally) + 10);

/**
 * '맛집' accepts every open place of the restaurant category; other names must equal a positive
 * keyword, a type keyword or the type. With the weighting above, two ratings of 5 give (10 + 30) /
 * 12 = 3.33, while forty of 4.5 give (180 + 30) / 50 = 4.2 and rank higher. Equal scores keep the
 * order of the world's places.
 */
function ranked(world: World, { zone, name, costRating }: ZoneKeyword): StoredPlace[] {
  return [...world.places.values()]
    .filter(
      place =>
        isInZone(world, place, zone) &&
        place.status === 'open' &&
        (costRating === null || place.costRange?.rating === costRating) &&
        (name === '맛집'
          ? place.category === 'restaurant'
          : [...place.positiveKeywords, ...typeKeywordsOf(place), place.type].includes(name)),
    )
    .toSorted((a, b) => weightedScore(b) - weightedScore(a))
    .slice(0, 150);
}

/**
 * Appends the cost to both ids, so k3 becomes k3cheap. The keyword passed in must not have a cost
 * yet, or its ids would get two endings.
 */
function withCost(keyword: ZoneKeyword, costRating: Cost): ZoneKeyword {
  return {
    ...keyword,
    eid: keyword.eid + costRating,
    gid: keyword.gid + costRating,
    costRating,
  };
}

/**
 * Searches by name because the ids may carry a cost ending. The names in the table are unique and
 * every ranking keyword comes from it, so the lookup succeeds.
 */
function withoutCost({ zone, name }: ZoneKeyword): ZoneKeyword {
  return { ...keywords.find(keyword => keyword.name === name)!, zone, costRating: null };
}

/** The keywords for which the zone has places. */
function keywordsOf(world: World, zone: StoredZone): ZoneKeyword[] {
  return keywords
    .map(keyword => ({ ...keyword, zone, costRating: null }))
    .filter(keyword => ranked(world, keyword).length > 0);
}

function costOptionsOf(world: World, keyword: ZoneKeyword): ZoneKeyword[] {
  // Recurs once at most, as the keyword without a cost has a null rating. The options are thus the
  // same whichever cost level is selected.
  if (keyword.costRating !== null) return costOptionsOf(world, withoutCost(keyword));
  // Cost levels without places are left out, and if fewer than two remain, there is no choice to
  // offer and the list is empty.
  const options = costs
    .map(cost => withCost(keyword, cost))
    .filter(option => ranked(world, option).length > 0);
  // The keyword itself comes first: it selects all cost levels again.
  return options.length > 1 ? [keyword, ...options] : [];
}

const zonesWithRankings = (world: World) =>
  largeZones(world).filter(zone => keywordsOf(world, zone).length > 0);

export const rankingResolvers: Resolvers = {
  ZonesArea: {
    rankingZones: (
      _: unknown,
      { countryNid, ...centre }: { countryNid: string; latitude: number; longitude: number },
      { world }: Context,
    ) =>
      nearest(
        zonesWithRankings(world).filter(zone => zone.countryNid === countryNid),
        centre,
      ),
    rankingZone(
      _: unknown,
      { zoneEid, zoneGid }: { zoneEid?: string; zoneGid?: string },
      { world }: Context,
    ) {
      const zones = zonesWithRankings(world);
      if (zoneGid === '') return zones[0] ?? null;
      return zones.find(({ eid, gid }) => eid === zoneEid || gid === zoneGid) ?? null;
    },
  },

  RankingZoneRecord: {
    zoneEid: ({ eid }: StoredZone) => eid,
    zoneGid: ({ gid }: StoredZone) => gid,
    randomRankingKeywords(
      zone: StoredZone,
      args: { rankingKeywordEid?: string; rankingKeywordGid?: string },
      { world }: Context,
    ) {
      const all = shuffled(keywordsOf(world, zone));
      // The requested keyword may be a cost variant such as k3cheap, so the variants are searched
      // too, but only those of keywords that have places here.
      const first = all
        .flatMap(keyword => [keyword, ...costs.map(cost => withCost(keyword, cost))])
        .find(({ eid, gid }) => eid === args.rankingKeywordEid || gid === args.rankingKeywordGid);
      // Compares names, not ids: if k3cheap comes first, the plain k3 has to go, or the same
      // keyword would appear twice.
      return first === undefined ? all : [first, ...all.filter(({ name }) => name !== first.name)];
    },
    rankingKeywordGroups(zone: StoredZone, _: unknown, { world }: Context) {
      const all = keywordsOf(world, zone);
      return groups
        .map(([nid, name]) => ({
          nid,
          name,
          rankingKeywords: all.filter(({ group }) => group === nid),
        }))
        .filter(({ rankingKeywords }) => rankingKeywords.length > 0);
    },
    // Accepts any id from the table without checking for places, so a known keyword can resolve to
    // an empty ranking. Only an unknown id gives null.
    rankingKeyword(zone: StoredZone, { eid }: { eid: string }) {
      return (
        keywords
          .map(keyword => ({ ...keyword, zone, costRating: null }))
          .flatMap(keyword => [keyword, ...costs.map(cost => withCost(keyword, cost))])
          .find(keyword => keyword.eid === eid) ?? null
      );
    },
  },

  RankingKeywordRecord: {
    // This is the label of the cost level; the keyword's own name is in the next field.
    name: ({ costRating }: ZoneKeyword) => (costRating === null ? '전체' : costNames[costRating]),
    rankingKeywordName: ({ name }: ZoneKeyword) => name,
    costRatingOptions: (keyword: ZoneKeyword, _: unknown, { world }: Context) =>
      costOptionsOf(world, keyword),
    defaultPhotoUrl(keyword: ZoneKeyword, _: unknown, { world, origin }: Context) {
      // Takes the first photo of the highest-ranked place that has one, so a winner without photos
      // does not leave the keyword without a picture.
      const [photo] = ranked(world, keyword).flatMap(place => photosOf(world, place));
      return photo === undefined ? null : origin + resized(photo.path, 480);
    },
    places: (keyword: ZoneKeyword, _: unknown, { world }: Context) => ranked(world, keyword),
  },
};
