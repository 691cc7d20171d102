import { useImperativeHandle, useRef, useState } from 'react';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../../core/nodeIndex';
import { CardSlideView } from '../../ui/lists/CardSlideView';
import type { CardSlideHandle } from '../../ui/lists/CardSlideView';
import { size } from '../../ui/theme';
import { RIM } from '../sheetMeasures';

interface Entry {
  place: { eid: string };
}

/** How the map shows another card when another pin is tapped. Nobody hears of it. */
export interface PinCardsHandle {
  /** Stays where it is when no card is about the place. */
  changePlace(eid: string): void;
  changePlaceIndex(index: number): void;
}

export interface PinCardsProps<E extends Entry> {
  places: readonly E[];
  /** The card to begin with. */
  selectedEid: string;
  /** A swipe has led to another card. */
  cardChanged: (entry: E, index: number) => void;
  ref?: Ref<PinCardsHandle>;
}

interface Props<E extends Entry> extends PinCardsProps<E> {
  /** What usage events call these cards. */
  name: string;
  /** Further places have no card. */
  most?: number;
  renderCard: (entry: E) => ReactNode;
}

/** Cards at the foot of the map, one for each place, to swipe through. */
export function PinSlidePopup<E extends Entry>(props: Props<E>) {
  const { places, selectedEid, cardChanged, ref, name, most, renderCard } = props;
  const { actions } = nodeIndex;
  const slides = useRef<CardSlideHandle>(null);
  const shown = most === undefined ? places : places.slice(0, most);
  const indexOf = (eid: string) => shown.findIndex(({ place }) => place.eid === eid);

  const [initialIndex] = useState(() => {
    actions.log(`component_loaded:${name}`, {
      place_eid: selectedEid,
      places_count: places.length,
    });
    return Math.max(0, indexOf(selectedEid));
  });

  useImperativeHandle(ref, () => ({
    changePlace(eid) {
      const index = indexOf(eid);
      if (index >= 0) slides.current?.setSlideIndex(index);
    },
    changePlaceIndex(index) {
      slides.current?.setSlideIndex(index);
    },
  }));

  function slid(entry: E, index: number) {
    actions.log(`${name}:slide_changed`, { no: index + 1, place_eid: entry.place.eid });
    cardChanged(entry, index);
  }

  return (
    <View style={styles.strip}>
      <CardSlideView
        ref={slides}
        data={shown}
        keyExtractor={({ place }) => place.eid}
        renderItem={renderCard}
        initialIndex={initialIndex}
        cardChanged={slid}
        cardAlign="flex-end"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    right: 0,
    bottom: RIM + size.componentVerticalPadding,
    left: 0,
    pointerEvents: 'box-none',
  },
});
