/*
 * Renders the viewer's own part of an item page from the state of the page node. Two subscriptions
 * feed it: `knownSubject` supplies what is drawn, and the full `subject` is needed just for the
 * shortcut to a single post. The handlers navigate through `nodeIndex.routes`; those for the
 * friends and the link are wrapped in `actions.do` with an event name and parameters.
 */
import { View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { ActionButton, ActionButtons } from '../subject/ActionButtons';
import { FriendsBox } from '../subject/FriendsBox';
import { Divider } from '../subject/InfoBlock';
import { knownSubject } from '../subject/makeSubjectPage';
import { Memo } from '../subject/Memo';
import { OwnRating } from '../subject/OwnRating';
import { itemMoods } from '../subject/ratingTexts';
import { itemMainInfoBlock } from '../ui/styles/itemMainInfoBlock';
import { postOfItem } from '../util/convertRecords';
import type { ItemPageNode } from './makeItemPage';

/** The viewer's rating, the actions, the memo and the friends of an item. */
export function ItemBasicInfoView({ page }: { page: ItemPageNode }) {
  const item = useNode(page, knownSubject);
  const subject = useNode(page, state => state.subject);
  if (!item) return null;
  const { actions, routes } = nodeIndex;
  // A missing `url` becomes '', which gives the link button a null `onPress`.
  const { eid, url = '', userPostsCount, userSave } = item;
  // The outer call fixes the tab during rendering, and the function it returns runs on the press.
  // Without a mode the spread adds nothing, so the event carries `item_eid` alone;
  // `showFriends('saves')` also adds `mode: 'saves'`.
  const showFriends = (mode?: 'saves') => () =>
    actions.do(() => routes.showFriendsOfItem(eid, mode), 'button_pressed:friend_ratings', {
      item_eid: eid,
      ...(mode && { mode }),
    });

  // Opens the post itself if it is the only one, otherwise the list. The count comes from `item`
  // but the post from `subject`, so with a count of 1 and no `recentUserPost` available, the list
  // is the fallback.
  function showOwnPosts() {
    const post = subject?.recentUserPost;
    if (userPostsCount === 1 && post) routes.showPostPage(post.eid, postOfItem(post, subject));
    else routes.showItemUserPosts({ eid });
  }
  function openUrl() {
    actions.log('item_page:item_url_clicked', { ...page.ids, item_url: url });
    void routes.showWebView(url, 'FloatFromBottom', { title: '웹사이트' });
  }
  return (
    <>
      <View style={itemMainInfoBlock.shopInfoContainer}>
        <OwnRating
          page={page}
          eid={eid}
          moods={itemMoods(item.icon)}
          postsCount={userPostsCount}
          showPosts={showOwnPosts}
        />
        <ActionButtons
          page={page}
          eid={eid}
          isBookmarked={Boolean(userSave)}
          bookmark={{ label: '저장하기', icon: 'action/save', event: 'button:save' }}
          removeBookmark={{ label: '저장함', icon: 'action/save_filled', event: 'button:unsave' }}
        >
          <ActionButton
            label="구매링크"
            icon="action/link"
            onPress={
              url === '' ? null : () => actions.do(openUrl, 'button:item_url', page.eventParams)
            }
          />
        </ActionButtons>
        {userSave && 'memo' in userSave && (
          <Memo
            page={page}
            bookmark={userSave}
            actionLabel="저장"
            addLabel="메모 추가"
            emptyText="메모없음"
          />
        )}
        <FriendsBox
          subject={item}
          bookmarkers={item.friendSaves}
          bookmarkersCount={item.friendSavesCount}
          actionLabel="저장함"
          showRatings={showFriends()}
          showBookmarkers={showFriends('saves')}
        />
      </View>
      <Divider />
    </>
  );
}
