/*
 * Assembles the place page by filling the slots of `SubjectView` with a title, a headline and two
 * blocks of content. These all receive the same page node, and its state is what connects them.
 */
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { useNode } from '../core/useNode';
import { placeIconImagesBackground } from '../img/placeTypePictures';
import { SubjectView } from '../subject/SubjectView';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { Text } from '../ui/Text';
import { makePlacePage } from './makePlacePage';
import type { PlacePageNode } from './makePlacePage';
import { PlaceBasicInfoView } from './PlaceBasicInfoView';
import { PlaceHeadline } from './PlaceHeadline';
import { PlaceMoreInfoView } from './PlaceMoreInfoView';
import { StatusNote } from './StatusNote';

/**
 * A place with the details that help to choose it, the viewer's rating and pin, directions, and all reviews.
 */
const PlaceView = ({ page }: { page: PlacePageNode }) => (
  <SubjectView
    page={page}
    pictures={placeIconImagesBackground}
    title={<Title page={page} />}
    headline={<PlaceHeadline page={page} />}
  >
    <PlaceBasicInfoView page={page} />
    <PlaceMoreInfoView page={page} />
  </SubjectView>
);

/**
 * Draws nothing without a loaded place. An empty `branch` adds no trailing space. A place that is
 * yet to open gets no note here, although `StatusNote` has a label for that status.
 */
function Title({ page }: { page: PlacePageNode }) {
  const place = useNode(page, ({ subject }) => subject);
  if (!place) return null;
  const { name, branch, status } = place;
  return (
    <View style={styles.title}>
      <Text numberOfLines={1} style={[placeMainInfoBlock.animatedPlaceName, styles.name]}>
        {name}
        {branch !== '' && ` ${branch}`}
      </Text>
      {status !== 'to_open' && (
        <StatusNote status={status} style={placeMainInfoBlock.animatedPlaceName} isPlain />
      )}
    </View>
  );
}

export const PlacePage = definePage('PlacePage', makePlacePage, PlaceView, {
  hasLightStatusBar: true,
  staysUnderKeyboard: true,
});

/**
 * React Native does not shrink items by default, so without `flexShrink` a long name would push
 * the status note out of the row.
 */
const styles = StyleSheet.create({
  title: { flexDirection: 'row', justifyContent: 'center' },
  name: { flexShrink: 1 },
});
