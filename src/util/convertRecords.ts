import type {
  CalendarDate,
  CommentRecord,
  ItemPageRecord,
  ItemRecord,
  LoginUserRecord,
  MapPlaceRecord,
  NotificationRecord,
  PagePostRecord,
  PlacePageRecord,
  PlaceRecord,
  PostPageRecord,
  PostRecord,
  RecentlyPopularItemRecord,
  RecentlyPopularPlaceRecord,
  RecentPostRecord,
  UserPin,
  UserRating,
  UserRecord,
  UserSave,
} from './records';

/**
 * A record as the server sends it, with its dates as texts. Type answers with it, as in
 * `query<Received<{ places: { rate: RatedPlaceRecord } }>>(…)`, and hand the records in them to the
 * functions below: each gives back a new record and leaves the given one as it is.
 */
export type Received<T> = { [K in keyof T]: ReceivedValue<T[K]> };
type ReceivedValue<V> = V extends Date ? string : Received<V>;

/** What a place, item or post may hold besides what all of its kind do. */
type Any<T> = Received<Partial<T>>;

const convertUserRating = (rating: Received<UserRating>): UserRating => ({
  ...rating,
  ratedAt: new Date(rating.ratedAt),
});

type ReceivedPin = Omit<Received<UserPin>, 'createdAtInSeconds' | 'ratedAtInSeconds'>;

export function convertUserPin(pin: ReceivedPin): UserPin {
  const createdAt = new Date(pin.createdAt);
  const ratedAt = new Date(pin.ratedAt ?? 0);
  return {
    ...pin,
    createdAt,
    ratedAt,
    createdAtInSeconds: createdAt.getTime() / 1000,
    ratedAtInSeconds: ratedAt.getTime() / 1000,
  };
}

export const convertUserSave = (save: Received<UserSave>): UserSave => ({
  ...save,
  createdAt: new Date(save.createdAt),
  ratedAt: save.ratedAt ? new Date(save.ratedAt) : null,
});

export function convertPlace<P extends MapPlaceRecord>(place: Received<P>): P {
  const optional = place as Any<PlacePageRecord & RecentlyPopularPlaceRecord>;
  const { userPin, userRating, recentPost, recentUserPost } = optional;
  const { photosMenu, showManipulationWarningUntil } = optional;
  return {
    ...place,
    ...(userPin && { userPin: convertUserPin(userPin) }),
    ...(userRating && { userRating: convertUserRating(userRating) }),
    ...(recentPost && { recentPost: convertPost(recentPost) }),
    ...(recentUserPost && { recentUserPost: convertPost(recentUserPost) }),
    ...(showManipulationWarningUntil && {
      showManipulationWarningUntil: new Date(showManipulationWarningUntil),
    }),
    ...(photosMenu && {
      photosMenu: photosMenu.map(photo => ({
        ...photo,
        post: photo.post && { createdAt: new Date(photo.post.createdAt) },
      })),
    }),
  } as unknown as P;
}

export function convertItem<I extends ItemRecord>(item: Received<I>): I {
  const { userSave, userRating, recentPost, recentUserPost } = item as Any<
    ItemPageRecord & RecentlyPopularItemRecord
  >;
  return {
    ...item,
    ...(userSave && { userSave: convertUserSave(userSave) }),
    ...(userRating && { userRating: convertUserRating(userRating) }),
    ...(recentPost && { recentPost: convertPost(recentPost) }),
    ...(recentUserPost && { recentUserPost: convertPost(recentUserPost) }),
  } as unknown as I;
}

export function convertPost<P extends RecentPostRecord>(post: Received<P>): P {
  const { place, item, comments } = post as Any<PostPageRecord>;
  return {
    ...post,
    rating: post.rating2,
    createdAt: new Date(post.createdAt),
    postBodyCollapsed: true,
    ...(place && { place: convertPlace(place) }),
    ...(item && { item: convertItem(item) }),
    ...(comments && { comments: comments.map(convertComment) }),
  } as unknown as P;
}

/** The posts of a place page and an item page come without the place or item: they get the page's. */
export const postOfPlace = (post: PagePostRecord, place: PlaceRecord): PostRecord => ({
  ...post,
  place,
  item: null,
});
export const postOfItem = (post: PagePostRecord, item: ItemRecord): PostRecord => ({
  ...post,
  place: null,
  item,
});

export const convertComment = (comment: Received<CommentRecord>): CommentRecord => ({
  ...comment,
  createdAt: new Date(comment.createdAt),
});

export const convertNotification = (
  notification: Received<NotificationRecord>,
): NotificationRecord => ({ ...notification, createdAt: new Date(notification.createdAt) });

/** For lists of users, whose rows show the introduction without its line breaks. */
export const convertListedUser = <U extends UserRecord>(
  user: U,
): U & { introductionText: string } => ({
  ...user,
  introductionText: user.introduction.replace(/\r\n|\r|\n/g, ' '),
});

/** "1990-03-07" as a date; anything else gives null. */
export function convertBirthDate(text: string | null): CalendarDate | null {
  const parts = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text ?? '');
  return parts && { year: Number(parts[1]), month: Number(parts[2]), day: Number(parts[3]) };
}

/** The logged-in user; a birth date in a form that this app does not know stays as it came. */
export const convertLoginUser = (
  user: Omit<LoginUserRecord, 'birthDate'> & { birthDate: string | null },
): LoginUserRecord => ({
  ...user,
  birthDate: convertBirthDate(user.birthDate) ?? user.birthDate,
});
