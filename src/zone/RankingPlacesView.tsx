import { useCallback, useEffect, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { placeNews } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { ScoreBox } from '../home/ScoreBox';
import { placeIconImagesBackground } from '../img/placeTypePictures';
import { screen } from '../platform/screen';
import { List } from '../ui/List';
import { hairline } from '../ui/measures';
import { PagedList } from '../ui/PagedList';
import { Photo } from '../ui/Photo';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { loadRankedPlaces } from './rankingQueries';
import type { CostOption, RankedPlace, RankingZone } from './rankingQueries';

interface Props {
  zone: RankingZone;
  keyword: CostOption;
}

/** The best places for a keyword, two in a row. */
export function RankingPlacesView({ zone, keyword }: Props) {
  const [list] = useState(() =>
    makePagedList<RankedPlace>({
      id: ({ eid }) => eid,
      load: () => loadRankedPlaces(zone, keyword.eid),
      isWhole: () => true,
      news: change =>
        placeNews.hear(news =>
          change(places =>
            places.map(place => (place.eid === news.eid ? { ...place, ...news } : place)),
          ),
        ),
    }),
  );
  useEffect(() => {
    void list.fetch();
    return list.hearNews();
  }, [list]);

  const row = useCallback(
    (place: RankedPlace, index: number) => (
      <RankedPlaceCell place={place} no={index + 1} zone={zone} keyword={keyword} />
    ),
    [zone, keyword],
  );
  return (
    <PagedList node={list}>
      {places => (
        <List
          {...places}
          row={row}
          columns={2}
          usualHeight={PHOTO_HEIGHT + 62}
          header={<View style={styles.band} />}
          footer={<View style={styles.end} />}
        />
      )}
    </PagedList>
  );
}

interface CellProps extends Props {
  place: RankedPlace;
  no: number;
}

function RankedPlaceCell({ place, no, zone, keyword }: CellProps) {
  const { eid, name, branch, icon, defaultPhotos, zones, regionName, ratingsCount } = place;
  const photo = defaultPhotos[0];
  function open() {
    nodeIndex.actions.log('place_pressed', {
      country_nid: zone.countryNid,
      zone_eid: zone.zoneEid,
      zone_ranking_keyword_eid: keyword.eid,
      ranking_keyword_name: keyword.rankingKeywordName,
      cost_rating: keyword.costRating,
      no,
      place_eid: eid,
      place_name: name,
      rating_score: place.ratingScore,
    });
    nodeIndex.routes.showPlacePage(eid, place);
  }
  return (
    <Touchable style={[styles.cell, no % 2 === 1 ? styles.left : styles.right]} onPress={open}>
      <View style={styles.photoBox}>
        <Image source={placeIconImagesBackground[icon]} style={styles.picture} />
        {photo && <Photo uri={photo.uriSmallSquare} style={styles.photo} />}
        <Rank no={no} />
      </View>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
          {branch !== '' && <Text style={typography.titleTertiary}> ({branch})</Text>}
        </Text>
        <ScoreBox place={place} />
      </View>
      <View style={styles.line}>
        <Text numberOfLines={1} style={styles.zone}>
          {zones[0]?.name ?? regionName}
        </Text>
        <Text style={styles.count}>평가 {ratingsCount}개</Text>
      </View>
    </Touchable>
  );
}

const MEDALS = [color.onFirst, color.onSecond, color.onThird];

function Rank({ no }: { no: number }) {
  const medal = MEDALS[no - 1];
  const fontSize = no < 10 ? 16 : no < 100 ? 14 : 12;
  return (
    <View style={[styles.badge, medal !== undefined && { backgroundColor: medal }]}>
      <Text
        allowFontScaling={false}
        style={[styles.rank, { fontSize }, medal !== undefined && { color: color.background }]}
      >
        {no}
      </Text>
    </View>
  );
}

const CELL = screen.width / 2 - 1.5 * size.pageHorizontalPadding;
const PHOTO_HEIGHT = 0.63 * CELL;

const styles = StyleSheet.create({
  band: { height: size.blockVerticalMargin, marginBottom: 16, backgroundColor: color.gray150 },
  end: { height: size.pageVerticalPadding },
  cell: { width: CELL, marginBottom: size.componentVerticalPadding + 4 },
  left: { marginLeft: size.pageHorizontalPadding },
  right: { marginLeft: size.pageHorizontalPadding / 2 },
  photoBox: {
    alignItems: 'center',
    justifyContent: 'center',
    height: PHOTO_HEIGHT,
    marginBottom: 3,
    borderRadius: 8,
    backgroundColor: color.gray300,
    overflow: 'hidden',
  },
  picture: { width: '65%', height: '90%', resizeMode: 'contain', opacity: 0.7 },
  photo: { position: 'absolute', width: CELL, height: PHOTO_HEIGHT },
  badge: {
    position: 'absolute',
    bottom: 8,
    left: size.componentVerticalPadding,
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: hairline,
    borderColor: color.background,
    backgroundColor: color.background,
  },
  rank: { ...typography.titleSecondary, letterSpacing: -0.2 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 4 },
  name: { ...typography.titleSecondary, flexShrink: 1 },
  zone: { ...typography.subSecondary, flexShrink: 1, color: color.gray800 },
  count: { ...typography.subSecondary, color: color.gray700 },
});
