/*
 * Shows what identifies a place: its name, type, score and whether it is open. The outer component
 * reads the known place from the page node and passes it to three small parts. It also reports the
 * measured height of the name back to the page. A place that is gone is drawn in gray and its
 * score is marked as closed.
 */
import { StyleSheet, View } from 'react-native';
import { useNode } from '../core/useNode';
import { isGone } from '../home/ScoreBox';
import { useOpeningStatus } from '../home/useOpeningStatus';
import { knownSubject } from '../subject/makeSubjectPage';
import { ScoreLine } from '../subject/ScoreLine';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';
import type { KnownPlace, PlacePageNode } from './makePlacePage';

/** The name, type, score and opening status of a place. */
export function PlaceHeadline({ page }: { page: PlacePageNode }) {
  const place = useNode(page, knownSubject);
  if (!place) return null;
  // onLayout runs again when the size changes, for example when a longer name wraps to a second
  // line, so page.nameHeight follows the real height.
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
  // This is false for a place that is not gone, and style arrays ignore false.
  const closedStyle = isGone(place) && styles.closed;
  // The branch and the notice are nested in the same text, so they continue on the line of the
  // name and wrap with it.
  return (
    <Text role="heading" style={[placeMainInfoBlock.placeName, closedStyle]}>
      {place.name}
      {place.branch !== '' && (
        <Text style={[placeMainInfoBlock.branchName, closedStyle]}> {place.branch}</Text>
      )}
      {place.nameUpdateReported && (
        <Text style={placeMainInfoBlock.nameOnConfirm}>{' (이름\u00A0확인중)'}</Text>
      )}
    </Text>
  );
}

function ScoreAndStatus({ place }: { place: KnownPlace }) {
  return (
    <View style={[placeMainInfoBlock.ratingAndStatusContainer, styles.line]}>
      <ScoreLine score={place.ratingScore} count={place.ratingsCount} isClosed={isGone(place)} />
      <Status place={place} />
    </View>
  );
}

function Status({ place }: { place: KnownPlace }) {
  // The hook is called before the report is checked, because hooks must run in the same order on
  // each render.
  const status = useOpeningStatus(place);
  // A reported closing outranks the status from the opening hours, so a place with open hours
  // still shows the report.
  const label = place.closingReported
    ? { text: '폐점/휴업 신고중', color: color.onPermanentlyClosed }
    : status;
  if (!label) return null;
  // The long text is preferred if the status has one. The label for a reported closing has none
  // and falls back to text.
  return (
    <Text style={[typography.titleTertiary, { color: label.color }]}>
      {label.longText ?? label.text}
    </Text>
  );
}

/**
 * The gray overrides the color of the name and the branch because it comes last in their style
 * arrays.
 */
const styles = StyleSheet.create({
  closed: { color: color.gray500 },
  line: { alignItems: 'center' },
});
