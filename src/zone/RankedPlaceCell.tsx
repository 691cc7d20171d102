/*
 * Renders one place of a ranking as half a row: a photo with the rank on it, then the name and
 * score, then the area and the number of ratings. The cell width is computed once from the screen,
 * and the photo height and the height estimate for the list derive from it. A press logs the
 * place, then opens its page and passes on the record already at hand.
 */
import { Image, StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { ScoreBox } from '../home/ScoreBox';
import { placeIconImagesBackground } from '../img/placeTypePictures';
import { screen } from '../platform/screen';
import { Photo } from '../ui/gallery/Photo';
import { hairline } from '../ui/measures';
import { medals } from '../ui/Medal';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { CostOption, RankedPlace, RankingZone } from './rankingQueries';

interface Props {
  /**
   * Zone and keyword are not shown in the cell; they only go into the event logged by a press.
   */
  zone: RankingZone;
  keyword: CostOption;
  place: RankedPlace;
  /** From 1. */
  no: number;
}

/** A place of a ranking. The list shows two in a row. */
export function RankedPlaceCell({ place, no, zone, keyword }: Props) {
  const { eid, name, branch, icon, defaultPhotos, zones, regionName, ratingsCount } = place;
  // Undefined for a place without photos. The picture of its type, drawn beneath, then stays
  // visible.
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
  // Odd ranks take the style of the left column: 1, 3 and 5 are left, 2, 4 and 6 right. This fits
  // only a list of two columns whose ranks start at 1.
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

function Rank({ no }: { no: number }) {
  // Undefined for a rank beyond the medals; the badge then keeps its plain background and text
  // colour.
  const medal = medals[no - 1];
  // The badge is 24 wide whatever the rank, so longer numbers get smaller digits: 9 is set at 16,
  // 10 to 99 at 14, and 100 or more at 12.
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

/**
 * The 1.5 paddings are split between the two columns. With a screen of 390 and a padding of 16, a
 * cell is 195 - 24 = 171 wide: the left one spans 16 to 187, the right one 203 to 374, which
 * leaves 16 between them and at both edges.
 */
const CELL_WIDTH = screen.width / 2 - 1.5 * size.pageHorizontalPadding;
const PHOTO_HEIGHT = 0.63 * CELL_WIDTH;
/** The estimated height of a cell: the photo and the lines below it. */
export const ESTIMATED_HEIGHT = PHOTO_HEIGHT + 62;

const styles = StyleSheet.create({
  cell: { width: CELL_WIDTH, marginBottom: size.componentVerticalPadding + 4 },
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
  photo: { position: 'absolute', width: CELL_WIDTH, height: PHOTO_HEIGHT },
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
