/*
 * Turns the places of one zone into cards of a slide view and connects their presses to logging
 * and navigation. Each event carries the zone besides the place or post concerned, so the same
 * place can be told apart by the zone under which it was shown.
 */
import { nodeIndex } from '../core/nodeIndex';
import { placeIconImages, placeIconImagesBackground } from '../img/placeTypePictures';
import { CardSlideView } from '../ui/lists/CardSlideView';
import type { RecentlyPopularPlaceRecord } from '../util/records';
import { RecentlyPopularCard } from './RecentlyPopularCard';
import type { Zone } from './timelineQueries';

interface Props {
  places: RecentlyPopularPlaceRecord[];
  /** The zone of the places. */
  zone: Zone;
}

/** Cards of places about which many users write at the moment. */
export function RandomRecentlyPopularPlaces({ places, zone }: Props) {
  const { actions, routes } = nodeIndex;
  // The zone fields come after the spread and so win over equal names in eventParams. Positions
  // count from 1: index 2 is logged as no 3.
  const log = (event: string, index: number, eventParams: object) =>
    actions.log(`random_recently_popular_places:${event}`, {
      no: index + 1,
      ...eventParams,
      zone_eid: zone.eid,
      zone_name: zone.name,
    });

  function card(place: RecentlyPopularPlaceRecord, index: number) {
    // The place without its post goes to the place page, and also becomes the place of the post
    // opened below.
    const { recentPost, ...record } = place;
    // An icon without a background picture falls back to the 'unknown' one. The small type icon
    // has no fallback; the card leaves it out when it is undefined.
    return (
      <RecentlyPopularCard
        name={place.name}
        branch={place.branch}
        photoUri={place.defaultPhoto?.uri ?? null}
        placeholder={placeIconImagesBackground[place.icon] ?? placeIconImagesBackground['unknown']!}
        mark={place.userPin ? 'action/pin_filled' : null}
        typeIcon={placeIconImages[place.icon]}
        type={place.subtype}
        address={place.shortAddressText}
        recentPost={recentPost}
        note={['지금 누비코러들이 많이 ', '가고 싶어요', '한 장소예요!']}
        onPress={() => {
          log('place_pressed', index, { place_eid: place.eid });
          routes.showPlacePage(place.eid, record);
        }}
        showPost={() => {
          if (!recentPost) return;
          log('post_pressed', index, { post_eid: recentPost.eid });
          // Adds to the short post record the fields that the post page is given besides it. They
          // follow the spread, so they replace fields of the same name. The item is null because
          // the post is about a place.
          const post = { ...recentPost, tid: '', hidden: false, place: record, item: null };
          routes.showPostPage(recentPost.eid, post);
        }}
      />
    );
  }
  return (
    <CardSlideView
      data={places}
      keyExtractor={({ eid }) => eid}
      renderItem={card}
      cardChanged={({ eid }, index) => log('card_slide', index, { place_eid: eid })}
    />
  );
}
