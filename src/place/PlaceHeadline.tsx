import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { openingStatusLabel } from '../home/openingStatusLabel';
import { isGone } from '../home/ScoreBox';
import { knownSubject } from '../subject/makeSubjectPage';
import { ScoreLine } from '../subject/ScoreLine';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import type { KnownPlace, PlacePageNode } from './makePlacePage';

/** What people look for first: the name, whether it is good, whether it is open. */
export function PlaceHeadline({ page }: { page: PlacePageNode }) {
  const place = useNode(page, knownSubject);
  if (!place) return null;
  return (
    <View style={placeMainInfoBlock.shopInfoContainer}>
      <View
        style={placeMainInfoBlock.placeNamesContainer}
        onLayout={event => page.nameHeight.set(event.nativeEvent.layout.height)}
      >
        <Names place={place} />
      </View>
      <Text style={placeMainInfoBlock.subtype}>{place.subtype}</Text>
      <ScoreAndStatus place={place} />
    </View>
  );
}

function Names({ place }: { place: KnownPlace }) {
  const gone = isGone(place) && styles.gone;
  return (
    <Text role="heading" style={[placeMainInfoBlock.placeName, gone]}>
      {place.name}
      {place.branch !== '' && (
        <Text style={[placeMainInfoBlock.branchName, gone]}> {place.branch}</Text>
      )}
      {place.nameUpdateReported && (
        <Text style={placeMainInfoBlock.nameOnConfirm}> (이름 확인중)</Text>
      )}
    </Text>
  );
}

function ScoreAndStatus({ place }: { place: KnownPlace }) {
  return (
    <View style={[placeMainInfoBlock.ratingAndStatusContainer, styles.line]}>
      <ScoreLine score={place.ratingScore} count={place.ratingsCount} isGone={isGone(place)} />
      <Status place={place} />
    </View>
  );
}

function Status({ place }: { place: KnownPlace }) {
  const holidays = useNode(nodeIndex.device, device => device.holidays);
  const label = place.closingReported
    ? { text: '폐점/휴업 신고중', color: color.onPermanentlyClosed }
    : openingStatusLabel(place, holidays);
  if (!label) return null;
  return (
    <Text style={[typography.titleTertiary, { color: label.color }]}>
      {label.longText ?? label.text}
    </Text>
  );
}

const styles = StyleSheet.create({
  gone: { color: color.gray500 },
  line: { alignItems: 'center' },
});
