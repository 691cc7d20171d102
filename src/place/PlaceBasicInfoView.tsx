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
import { wholePlace } from './makePlacePage';
import type { PlacePageNode } from './makePlacePage';
import { PlaceButtons } from './PlaceButtons';
import { PlaceFacts } from './PlaceFacts';

/** Is it open, is it good, did my friends like it? And the way there. */
export function PlaceBasicInfoView({ page }: { page: PlacePageNode }) {
  const place = useNode(page, knownSubject);
  if (!place) return null;
  const { actions, routes } = nodeIndex;
  const { eid, userPostsCount, recentUserPost } = place;
  const whole = wholePlace(place);
  const showFriends = (mode?: 'pins') => () =>
    actions.do(() => routes.showFriendsOfPlace(eid, mode), 'button_pressed:friend_ratings', {
      place_eid: eid,
    });

  function showOwnPosts() {
    if (userPostsCount === 1 && recentUserPost && whole) {
      routes.showPostPage(recentUserPost.eid, postOfPlace(recentUserPost, whole));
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
          <Memo page={page} bookmark={place.userPin} done="핀함" invitation="메모/태그 추가" />
        )}
        <FriendsBox
          subject={place}
          bookmarkers={place.friendPins}
          bookmarkersCount={place.friendPinsCount}
          done="핀함"
          showRatings={showFriends()}
          showKeepers={showFriends('pins')}
        />
      </View>
      <Divider />
      <PlaceFacts page={page} place={place} />
    </>
  );
}
