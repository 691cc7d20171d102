import { View } from 'react-native';
import { useNode } from '../core/useNode';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { Text } from '../ui/Text';
import { knownPlace } from './makePlacePage';
import type { PlacePageNode } from './makePlacePage';

/** Names, rating, opening hours and the way there. */
export function PlaceBasicInfoView({ page }: { page: PlacePageNode }) {
  const place = useNode(page, knownPlace);
  if (!place) return null;
  return (
    <View style={placeMainInfoBlock.shopInfoContainer}>
      <View
        style={placeMainInfoBlock.placeNamesContainer}
        onLayout={event => page.nameHeight.set(event.nativeEvent.layout.height)}
      >
        <Text style={placeMainInfoBlock.placeName}>{place.name}</Text>
      </View>
      <Text style={placeMainInfoBlock.subtype}>{place.subtype}</Text>
    </View>
  );
}
