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

/** Lets the map show another card when another pin is tapped. This does not call `cardChanged`. */
export interface PinCardsHandle {
  /** Does nothing if the place has no card. */
  changePlace(eid: string): void;
  changePlaceIndex(index: number): void;
}

export interface PinCardsProps<E extends Entry> {
  places: readonly E[];
  /** The place whose card is shown first. */
  selectedEid: string;
  /** Called after a swipe to another card. */
  cardChanged: (entry: E, index: number) => void;
  ref?: Ref<PinCardsHandle>;
}

interface Props<E extends Entry> extends PinCardsProps<E> {
  /** The name of the component in usage events. */
  name: string;
  /** The maximum number of cards; further places get none. */
  maxCards?: number;
  renderCard: (entry: E) => ReactNode;
}

/** Cards at the bottom of the map, one for each place, to swipe through. */
export function PinSlidePopup<E extends Entry>(props: Props<E>) {
  const { places, selectedEid, cardChanged, ref, name, maxCards, renderCard } = props;
  const { actions } = nodeIndex;
  const slideView = useRef<CardSlideHandle>(null);
  const cards = maxCards === undefined ? places : places.slice(0, maxCards);
  const indexOf = (eid: string) => cards.findIndex(({ place }) => place.eid === eid);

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
      if (index >= 0) slideView.current?.setSlideIndex(index);
    },
    changePlaceIndex(index) {
      slideView.current?.setSlideIndex(index);
    },
  }));

  function handleCardChange(entry: E, index: number) {
    actions.log(`${name}:slide_changed`, { no: index + 1, place_eid: entry.place.eid });
    cardChanged(entry, index);
  }

  return (
    <View style={styles.strip}>
      <CardSlideView
        ref={slideView}
        data={cards}
        keyExtractor={({ place }) => place.eid}
        renderItem={renderCard}
        initialIndex={initialIndex}
        cardChanged={handleCardChange}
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
