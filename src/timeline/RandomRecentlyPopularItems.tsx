/*
 * Turns item records into cards of a slide view and connects their presses to logging and
 * navigation. Each press is logged before the route opens, and a change of card is logged as well.
 */
import { nodeIndex } from '../core/nodeIndex';
import { itemIconImages, itemIconImagesBackground } from '../img/itemTypePictures';
import { CardSlideView } from '../ui/lists/CardSlideView';
import type { RecentlyPopularItemRecord } from '../util/records';
import { RecentlyPopularCard } from './RecentlyPopularCard';

/** Cards of items about which many users write at the moment. */
export function RandomRecentlyPopularItems({ items }: { items: RecentlyPopularItemRecord[] }) {
  const { actions, routes } = nodeIndex;
  // Positions are logged from 1, so the card at index 0 is reported as no 1.
  const log = (event: string, index: number, eventParams: object) =>
    actions.log(`random_recently_popular_items:${event}`, { no: index + 1, ...eventParams });

  function card(item: RecentlyPopularItemRecord, index: number) {
    // Separates the item from its latest post. The item page then gets the item alone, and the
    // post page gets the post with this item inside it, without the post nested in it once more.
    const { recentPost, ...record } = item;
    return (
      <RecentlyPopularCard
        name={item.name}
        photoUri={item.defaultPhoto?.uri ?? null}
        placeholder={itemIconImagesBackground[item.icon]!}
        mark={item.userSave ? 'action/save_filled' : null}
        typeIcon={itemIconImages[item.icon]}
        type={item.type}
        recentPost={recentPost}
        note={['지금 누비코러들이 많이 ', '찾는', ' 상품이에요!']}
        onPress={() => {
          log('item_pressed', index, { item_eid: item.eid });
          routes.showItemPage(item.eid, record);
        }}
        showPost={() => {
          // The handler is passed even for an item without a post, so it has to check before it
          // reads the eid.
          if (!recentPost) return;
          log('post_pressed', index, { post_eid: recentPost.eid });
          routes.showPostPage(recentPost.eid, { ...recentPost, item: record });
        }}
      />
    );
  }
  return (
    <CardSlideView
      data={items}
      keyExtractor={({ eid }) => eid}
      renderItem={card}
      cardChanged={({ eid }, index) => log('card_slide', index, { item_eid: eid })}
    />
  );
}
