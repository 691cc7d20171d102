import type { Moment } from './apiTypes';
import type {
  CalendarDate,
  ItemRecord,
  LoginUserRecord,
  PagePostRecord,
  PlaceRecord,
  PostRecord,
  UserPin,
  UserRecord,
} from './records';

// Each function converts a record from the server to a new record of the types in records.ts.

/** A converted record: dates are `Date` objects, and pins and posts have the properties that the app adds. */
type Converted<T> = T extends Moment
  ? Date
  : T extends object
    ? {
        [K in keyof T]: K extends 'userPin' ? UserPin | null : Converted<T[K]>;
      } & AddedProperties<T>
    : T;

type AddedProperties<T> = T extends { rating2: number } ? Pick<PostRecord, 'rating'> : unknown;

/** Converts the properties with these names to dates. Null stays null. */
export function withDates<T extends object, Name extends keyof T>(
  record: T,
  ...names: Name[]
): { [N in keyof T]: N extends Name ? Converted<T[N]> : T[N] } {
  const dates = names.flatMap(name => {
    const moment = record[name];
    return typeof moment === 'string' ? [[name, new Date(moment)] as const] : [];
  });
  return { ...record, ...(Object.fromEntries(dates) as object) } as ReturnType<
    typeof withDates<T, Name>
  >;
}

interface ReceivedPin {
  memo: string;
  linkUrl: string;
  createdAt: string;
  ratedAt?: string | null;
}

/** Properties of places and items that only some queries request. */
interface OptionalProperties {
  userRating?: { ratedAt: Moment } | null;
  recentPost?: ReceivedPost | null;
  recentUserPost?: ReceivedPost | null;
}

interface ReceivedPlace extends OptionalProperties {
  timezoneOffset?: number;
  userPin?: ReceivedPin | null;
  photosMenu?: { post: { createdAt: Moment } | null }[];
  showManipulationWarningUntil?: Moment | null;
}

interface ReceivedItem extends OptionalProperties {
  maker: object | null;
  userSave?: { createdAt: Moment; ratedAt?: Moment | null } | null;
}

interface ReceivedPost {
  rating2: number;
  createdAt: Moment;
  place?: ReceivedPlace | null;
  item?: ReceivedItem | null;
  comments?: { createdAt: Moment }[];
}

export function convertUserPin({ ratedAt: received, ...pin }: ReceivedPin): UserPin {
  const createdAt = new Date(pin.createdAt);
  const ratedAt = new Date(received ?? 0);
  return {
    ...pin,
    createdAt,
    createdAtInSeconds: createdAt.getTime() / 1000,
    // Posts come without the rating. The property is then left out, so that a patch keeps the known rating.
    ...(received !== undefined && { ratedAt, ratedAtInSeconds: ratedAt.getTime() / 1000 }),
  };
}

const convertOptionalProperties = ({
  userRating,
  recentPost,
  recentUserPost,
}: OptionalProperties) => ({
  ...(userRating && { userRating: withDates(userRating, 'ratedAt') }),
  ...(recentPost && { recentPost: convertPost(recentPost) }),
  ...(recentUserPost && { recentUserPost: convertPost(recentUserPost) }),
});

export function convertPlace<P extends ReceivedPlace>(place: P): Converted<P> {
  const { userPin, photosMenu, showManipulationWarningUntil } = place;
  return {
    ...place,
    ...convertOptionalProperties(place),
    ...(userPin && { userPin: convertUserPin(userPin) }),
    ...(showManipulationWarningUntil && {
      showManipulationWarningUntil: new Date(showManipulationWarningUntil),
    }),
    ...(photosMenu && {
      photosMenu: photosMenu.map(photo => ({
        ...photo,
        post: photo.post && withDates(photo.post, 'createdAt'),
      })),
    }),
  } as Converted<P>;
}

export function convertItem<I extends ReceivedItem>(item: I): Converted<I> {
  const { userSave } = item;
  return {
    ...item,
    ...convertOptionalProperties(item),
    ...(userSave && { userSave: withDates(userSave, 'createdAt', 'ratedAt') }),
  } as Converted<I>;
}

export function convertPost<P extends ReceivedPost>(post: P): Converted<P> {
  const { place, item, comments } = post;
  return {
    ...post,
    rating: post.rating2,
    createdAt: new Date(post.createdAt),
    ...(place && { place: convertPlace(place) }),
    ...(item && { item: convertItem(item) }),
    ...(comments && { comments: comments.map(convertComment) }),
  } as Converted<P>;
}

/** The posts of a place or item page come without their place or item: the page adds its own. */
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

const convertComment = <C extends { createdAt: Moment }>(comment: C) =>
  withDates(comment, 'createdAt');

interface ReceivedNotification {
  previewText: string | null;
  data: object | null;
  createdAt: Moment;
}

export const convertNotification = <N extends ReceivedNotification>(notification: N) => ({
  ...withDates(notification, 'createdAt'),
  previewText: notification.previewText ?? '',
  data: notification.data ?? {},
});

/** For lists of users, whose rows show the introduction on one line. */
export const convertListedUser = <U extends UserRecord>(
  user: U,
): U & { introductionText: string } => ({
  ...user,
  introductionText: user.introduction.replace(/\r\n|\r|\n/g, ' '),
});

/** Converts "1990-03-07" to a date; any other text gives null. */
export function convertBirthDate(text: string | null): CalendarDate | null {
  const parts = /^(\d{4})-(\d{2})-(\d{2})$/.exec(text ?? '');
  return parts && { year: Number(parts[1]), month: Number(parts[2]), day: Number(parts[3]) };
}

/** The logged-in user. A birth date in an unknown format stays a text. */
export const convertLoginUser = (
  user: Omit<LoginUserRecord, 'birthDate'> & { birthDate: string | null },
): LoginUserRecord => ({
  ...user,
  birthDate: convertBirthDate(user.birthDate) ?? user.birthDate,
});
