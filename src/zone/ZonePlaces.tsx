/*
 * Shows one strip of places with up to two tabs above it. The `isNew` state decides which of the
 * zone's two lists fills the strip, and `select` is the one way to change it, so a change of tab
 * also rewinds the strip. Both tabs log their drags and presses under the same
 * `most_popular_places` events.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ListHandle } from '../core/ListHandle';
import { nodeIndex } from '../core/nodeIndex';
import { EdgeStrip } from '../ui/navigation/EdgeStrip';
import { home } from '../ui/styles/home';
import { Text } from '../ui/Text';
import { color, size } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { PlaceListItem } from './PlaceListItem';
import { strips } from './strips';
import type { Zone } from './zonePageQueries';

/** The places that are popular now, and those that have just opened. */
export function ZonePlaces({ zone }: { zone: Zone }) {
  const { actions, routes } = nodeIndex;
  // The eid is renamed because it goes into the event parameters under that key. There `no` counts
  // from 1, so the place at index 0 is logged as 1.
  const { eid: zone_eid, recentlyPopularPlaces, newlyOpenedPlaces } = zone;
  // The popular tab comes first. ZonePage renders this component only if that list has places,
  // while the tab for new places is left out when its list is empty.
  const [isNew, setIsNew] = useState(false);
  const strip = useRef<ListHandle>(null);

  function select(isNewSelected: boolean) {
    setIsNew(isNewSelected);
    // Both lists share this strip, so without the reset the new list would open at the offset to
    // which the old one was scrolled.
    strip.current?.scrollTo(0);
  }
  return (
    <View>
      <View role="tablist" style={styles.headings}>
        <TabHeading text="요즘 뜨는" isSelected={!isNew} onPress={() => select(false)} />
        {newlyOpenedPlaces.length > 0 && (
          <TabHeading text="새로 생긴" isSelected={isNew} onPress={() => select(true)} />
        )}
      </View>
      <EdgeStrip
        handle={strip}
        contentStyle={strips.tiles}
        onDragEnd={offset => actions.log('most_popular_places:scroll_end', { offset })}
      >
        {(isNew ? newlyOpenedPlaces : recentlyPopularPlaces).map((place, index) => (
          <PlaceListItem
            key={place.eid}
            item={place}
            index={index}
            showNo={!isNew}
            onPress={() =>
              actions.do(
                () => routes.showPlacePage(place.eid, place),
                'most_popular_places:place_pressed',
                { no: index + 1, place_eid: place.eid, zone_eid },
              )
            }
          />
        ))}
      </EdgeStrip>
    </View>
  );
}

interface TabHeadingProps {
  text: string;
  isSelected: boolean;
  onPress: () => void;
}

/**
 * The selected tab is disabled, so pressing it again neither calls `select` nor rewinds the strip.
 */
const TabHeading = ({ text, isSelected, onPress }: TabHeadingProps) => (
  <Touchable
    role="tab"
    aria-selected={isSelected}
    disabled={isSelected}
    hitSlop={8}
    onPress={onPress}
  >
    <Text
      maxFontSizeMultiplier={1.25}
      style={[home.headingText, { color: isSelected ? color.orange600 : color.gray400 }]}
    >
      {text}
    </Text>
  </Touchable>
);

const styles = StyleSheet.create({
  headings: { flexDirection: 'row', gap: 12, paddingHorizontal: size.pageHorizontalPadding },
});
