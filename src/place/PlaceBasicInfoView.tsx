import { View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { FriendsBox } from './FriendsBox';
import { knownPlace } from './makePlacePage';
import type { PlacePageNode } from './makePlacePage';
import { OwnRating } from './OwnRating';
import { PinMemo } from './PinMemo';
import { PlaceButtons } from './PlaceButtons';
import { PlaceFacts } from './PlaceFacts';
import { PlaceHeadline } from './PlaceHeadline';

/** Is it open, is it good, did my friends like it? And the way there. */
export function PlaceBasicInfoView({ page }: { page: PlacePageNode }) {
  const place = useNode(page, knownPlace);
  if (!place) return null;
  const { actions, routes } = nodeIndex;
  const showFriends = (mode?: 'pins') =>
    actions.do(() => routes.showFriendsOfPlace(place.eid, mode), 'button_pressed:friend_ratings', {
      place_eid: place.eid,
    });
  return (
    <>
      <PlaceHeadline page={page} place={place} />
      <View style={placeMainInfoBlock.shopInfoContainer}>
        <OwnRating page={page} place={place} />
        <PlaceButtons page={page} place={place} />
        {place.userPin && <PinMemo page={page} pin={place.userPin} />}
        <FriendsBox place={place} show={showFriends} />
      </View>
      <View style={placeMainInfoBlock.placePageDivider} />
      <PlaceFacts page={page} place={place} />
    </>
  );
}
