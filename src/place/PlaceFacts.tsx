/*
 * Lists the facts about a place, from its address to its links, and then a separate remark. Some
 * lines work with the partly known place, while others wait for the full one that toFullPlace
 * derives from it. Lines without content leave themselves out, so the list grows as more data
 * arrives. The event parameters are made once and shared by the address and the links.
 */
import { StyleSheet, View } from 'react-native';
import type { EventParams } from '../core/actionsNode';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { CorrectionsLink } from '../subject/CorrectionsLink';
import { Divider } from '../subject/InfoBlock';
import { Icon } from '../ui/Icon';
import { showMapApps } from '../ui/popups/mapApps';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { formatCostRange } from '../util/costTexts';
import { operationText } from './operationText';
import { BusinessHours } from './BusinessHours';
import { Fact } from './Fact';
import { toFullPlace } from './makePlacePage';
import type { KnownPlace, PlacePageNode } from './makePlacePage';
import { PlaceLinks } from './PlaceLinks';

interface Props {
  page: PlacePageNode;
  place: KnownPlace;
}

/** The address, opening hours, prices and services of a place. */
export function PlaceFacts({ page, place }: Props) {
  // Follows the page's own subject, because the link for corrections must wait for it and not just
  // for a place known from elsewhere.
  const isLoaded = useNode(page, ({ subject }) => subject !== null);
  const fullPlace = toFullPlace(place);
  const eventParams = page.eventParamsOf(place.eid);
  // An empty string stands for no text, both here and while the full place is missing, and hides
  // the line.
  const operation = fullPlace ? operationText(fullPlace) : '';
  // The remark is trimmed only for the check below, so one made of spaces is hidden together with
  // its divider, and others are shown unchanged.
  const remark = fullPlace?.remarks?.other ?? '';
  return (
    <>
      <View style={styles.facts}>
        <Address place={place} eventParams={eventParams} />
        <BusinessHours place={place} />
        <Cost place={place} />
        {operation !== '' && (
          <Fact icon="attribute/about_filled">
            <Text style={placeMainInfoBlock.metaText}>{operation}</Text>
          </Fact>
        )}
        {fullPlace && <PlaceLinks place={fullPlace} eventParams={eventParams} />}
        {isLoaded && (
          <View style={styles.edit}>
            <CorrectionsLink onPress={page.showMoreOptions} />
          </View>
        )}
      </View>
      <Divider />
      {remark.trim() !== '' && (
        <>
          <View style={styles.facts}>
            <Fact icon="attribute/megaphone">
              <Text style={placeMainInfoBlock.metaText}>{remark}</Text>
            </Fact>
          </View>
          <Divider />
        </>
      )}
    </>
  );
}

interface AddressProps {
  place: KnownPlace;
  eventParams: EventParams;
}

/** A tap shows the place on a map, a long press offers map apps for directions. */
function Address({ place, eventParams }: AddressProps) {
  const { actions, routes } = nodeIndex;
  const fullPlace = toFullPlace(place);
  // A reported change of the address outranks one of the building's name, so if both are set, the
  // text ends in " (주소 확인중)". The space in it does not break, which keeps the two words on one
  // line.
  const unconfirmed = place.spaceUpdateReported
    ? '주소'
    : place.spaceNameUpdateReported
      ? '건물명'
      : null;
  // The assertion in onPress relies on disabled, which is set as long as there is no full place.
  // The custom address replaces the short one only if it is neither null nor undefined, so the
  // short one also serves as the text until the full place arrives.
  return (
    <Touchable
      disabled={!fullPlace}
      onPress={() =>
        actions.do(() => routes.showPlaceMap(fullPlace!), 'link_pressed:address', eventParams)
      }
      onLongPress={() =>
        actions.do(() => showMapApps(fullPlace), 'link_long_pressed:address', eventParams)
      }
    >
      <Fact icon="attribute/address">
        <Text style={placeMainInfoBlock.metaText}>
          {fullPlace?.customAddressText ?? place.shortAddressText}
          {unconfirmed !== null && (
            <Text style={placeMainInfoBlock.typeConfirm}>{` (${unconfirmed}\u00A0확인중)`}</Text>
          )}
        </Text>
      </Fact>
    </Touchable>
  );
}

function Cost({ place: { icon, type, costRange } }: { place: KnownPlace }) {
  // A null result means there is no price to show, and the whole line disappears with its link to
  // the explanation.
  const cost = formatCostRange(icon, type, costRange, true);
  if (cost === null) return null;
  // The information icon has no handler of its own: the entire line opens the page about price
  // levels.
  return (
    <Touchable pressedStyle={styles.pressed} onPress={nodeIndex.routes.showCostRatingInfo}>
      <Fact icon="home/won">
        <View style={styles.cost}>
          <Text style={placeMainInfoBlock.metaText}>{cost}</Text>
          <Icon name="home/information" size={18} color={color.gray500} />
        </View>
      </Fact>
    </Touchable>
  );
}

/**
 * The link for corrections is aligned to the right end, while the other lines fill the width.
 */
const styles = StyleSheet.create({
  facts: {
    paddingVertical: 8,
    paddingHorizontal: size.pageHorizontalPadding,
    backgroundColor: color.background,
  },
  pressed: { backgroundColor: color.gray200 },
  cost: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  edit: { alignSelf: 'flex-end', paddingVertical: 8 },
});
