/*
 * Puts together the part of the place page that belongs to the viewer, then the facts about the
 * place. It reads the known place from the page node and hands the page and the place down to the
 * blocks. Handlers that need to know the place's posts or friends are made here, because the
 * shared blocks take them as props.
 */
import { View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { FriendsBox } from '../subject/FriendsBox';
import { Divider } from '../subject/InfoBlock';
import { knownSubject } from '../subject/makeSubjectPage';
import { Memo } from '../subject/Memo';
import { OwnRating } from '../subject/OwnRating';
import { placeMoods } from '../subject/ratingTexts';
import { placeMainInfoBlock } from '../ui/styles/placeMainInfoBlock';
import { postOfPlace } from '../util/convertRecords';
import { toFullPlace } from './makePlacePage';
import type { PlacePageNode } from './makePlacePage';
import { PlaceButtons } from './PlaceButtons';
import { PlaceFacts } from './PlaceFacts';

/** The viewer's rating, the actions, the memo, the friends and the details of a place. */
export function PlaceBasicInfoView({ page }: { page: PlacePageNode }) {
  const place = useNode(page, knownSubject);
  // Until something is known about the place, nothing is drawn.
  if (!place) return null;
  const { actions, routes } = nodeIndex;
  const { eid, userPostsCount, recentUserPost } = place;
  // This can be missing while place is already there, so its users below have to check it.
  const fullPlace = toFullPlace(place);
  // Calling showFriends during rendering only builds the press handler. showFriends() leaves the
  // mode undefined and showFriends('pins') asks for the pins.
  const showFriends = (mode?: 'pins') => () =>
    actions.do(() => routes.showFriendsOfPlace(eid, mode), 'button_pressed:friend_ratings', {
      place_eid: eid,
    });

  // A single post opens directly, but only if the full place is there to build the post's record
  // from. Otherwise the list opens, which needs no more than the eid.
  function showOwnPosts() {
    if (userPostsCount === 1 && recentUserPost && fullPlace) {
      routes.showPostPage(recentUserPost.eid, postOfPlace(recentUserPost, fullPlace));
    } else routes.showPlaceUserPosts({ eid });
  }
  return (
    <>
      <View style={placeMainInfoBlock.shopInfoContainer}>
        <OwnRating
          page={page}
          eid={eid}
          moods={placeMoods(place.category)}
          postsCount={userPostsCount}
          showPosts={showOwnPosts}
        />
        <PlaceButtons page={page} place={place} />
        {place.userPin && (
          <Memo page={page} bookmark={place.userPin} actionLabel="핀함" addLabel="메모/태그 추가" />
        )}
        <FriendsBox
          subject={place}
          bookmarkers={place.friendPins}
          bookmarkersCount={place.friendPinsCount}
          actionLabel="핀함"
          showRatings={showFriends()}
          showBookmarkers={showFriends('pins')}
        />
      </View>
      <Divider />
      <PlaceFacts page={page} place={place} />
    </>
  );
}
