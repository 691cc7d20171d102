import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { placeIconImages } from '../img/placeTypePictures';
import { Icon } from '../ui/Icon';
import { fixFontWeight } from '../ui/fixFontWeight';
import { expandedSearchItem } from '../ui/styles/expandedSearchItem';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import { formatCostRange } from '../util/costTexts';
import { wgs84Distance } from '../util/mapMath';
import { formatDistance } from '../util/numberTexts';
import type { Coordinate, MapPlaceRecord } from '../util/records';
import { isGone, ScoreBox } from './ScoreBox';
import { useOpeningStatus } from './useOpeningStatus';

interface Props {
  place: MapPlaceRecord;
  /** The number in the search results. Only numbered places show the month of a recent opening. */
  no?: number;
  /** The distance is measured from here; without it no distance is shown. */
  centerCoordinate?: Coordinate | null;
  /** The text beside the score; by default the number of ratings, "평가 12명". */
  count?: string;
  /** Shown if the prices are unknown; without it the price line is left out. */
  unknownCost?: string;
}

/** The main facts about a place: opening status, distance, rating, menu and prices. */
export function PlaceSummary(props: Props) {
  const { place, no, centerCoordinate, count, unknownCost } = props;
  const { icon, type, menuKeywords, costRange, ratingsCount } = place;
  const cost = formatCostRange(icon, type, costRange) ?? unknownCost;
  return (
    <>
      <TitleLine place={place} no={no} />
      <AddressLine place={place} from={centerCoordinate ?? null} />
      <View style={expandedSearchItem.ratingsCountAndRatingContainer}>
        <Text style={expandedSearchItem.ratingScoreTitle}>평점</Text>
        <ScoreBox place={place} />
        <Text numberOfLines={1} style={styles.count}>
          {count ?? `평가 ${ratingsCount}명`}
        </Text>
      </View>
      <FactLine title="메뉴">{menuKeywords.join(', ')}</FactLine>
      {cost !== undefined && <FactLine title="가격">{cost}</FactLine>}
    </>
  );
}

/** Only a long name is shortened: the branch, the month of the opening and the opening status are short. */
function TitleLine({ place, no }: { place: MapPlaceRecord; no: number | undefined }) {
  const { name, branch, newlyOpened, openedMonth } = place;
  const label = useOpeningStatus(place);
  const closedStyle = isGone(place) && styles.gone;
  return (
    <View style={styles.titleLine}>
      <Text numberOfLines={1} style={[styles.name, closedStyle]}>
        {no !== undefined && `${no}. `}
        {name}
      </Text>
      {branch !== '' && (
        <Text numberOfLines={1} style={[styles.branch, closedStyle]}>
          {branch}
        </Text>
      )}
      {no !== undefined && newlyOpened && openedMonth !== null && (
        <Text style={styles.newlyOpened}>{openedMonth}월 오픈</Text>
      )}
      {label && (
        <Text style={[expandedSearchItem.openStatus, styles.status, { color: label.color }]}>
          {label.text}
        </Text>
      )}
    </View>
  );
}

function AddressLine({ place, from }: { place: MapPlaceRecord; from: Coordinate | null }) {
  const { icon, subtype, shortAddressText, location } = place;
  return (
    <View style={expandedSearchItem.infoContainer}>
      <Icon
        name={placeIconImages[icon] ?? 'place/type_reverse/unknown'}
        size={expandedSearchItem.rankingTypeImage.width}
        color={color.gray600}
        style={styles.typeIcon}
      />
      <Text numberOfLines={1} style={[expandedSearchItem.rankingTypeText, styles.type]}>
        {subtype}
      </Text>
      <Icon
        name="attribute/place_filled_orange"
        size={16}
        color={color.gray600}
        style={styles.addressIcon}
      />
      <Text numberOfLines={1} style={[expandedSearchItem.addressText, styles.address]}>
        {shortAddressText}
      </Text>
      {from && (
        <Text style={[expandedSearchItem.distanceText, styles.distance]}>
          {formatDistance(wgs84Distance(from, location))}
        </Text>
      )}
    </View>
  );
}

function FactLine({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.fact}>
      <Text style={expandedSearchItem.menuTitle}>{title}</Text>
      <Text numberOfLines={1} style={[expandedSearchItem.menuLists, styles.factText]}>
        {children}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  titleLine: { flexDirection: 'row', alignItems: 'baseline', marginBottom: 10 },
  name: { ...typography.searchItemTitle, flexShrink: 1 },
  branch: { ...expandedSearchItem.branch, flexShrink: 0, maxWidth: '30%', marginLeft: 5 },
  gone: { color: color.gray700 },
  newlyOpened: {
    ...typography.bodySecondary,
    ...fixFontWeight('600'),
    flexShrink: 0,
    marginLeft: 6,
    color: color.onValid,
  },
  status: { flexShrink: 0, marginLeft: 'auto', paddingLeft: 12 },

  typeIcon: { marginRight: 6 },
  type: { maxWidth: '40%' },
  addressIcon: { marginRight: 4 },
  address: { flexShrink: 1 },
  distance: { flexShrink: 0, marginRight: 0, marginLeft: 8 },

  count: { ...expandedSearchItem.ratingsCountText, flexShrink: 1, marginLeft: 8 },

  fact: { flexDirection: 'row', marginVertical: 4 },
  factText: { flexShrink: 1 },
});
