// The fields that queries request. The types in records.ts match these sets: a new field belongs in both.

export const USER_DEFAULT_FIELDS =
  'eid login name profileImageUrl profileImageThumbUrl introduction area followeesCount followersCount postsCount';

/**
 * The flags that relate this user to the viewer are requested only here. USER_DEFAULT_FIELDS is
 * repeated for the author of each post and comment, so a field added there grows those lists as
 * well.
 */
export const USER_PAGE_FIELDS = `${USER_DEFAULT_FIELDS} snsType snsLogin followsMe followed muted blocked blockedMe postZ10Indices postZ14Indices`;

/**
 * The fragments up to BUSINESS_HOURS_FIELDS carry no outer braces; the set that inserts one
 * supplies the parent field and its braces. They have to stand above their users, because the
 * templates are evaluated in order when the module loads and a const read before its definition
 * throws.
 */
const TIME_RANGE_FIELDS = 'startingHour startingMinute endingHour endingMinute';
const PHOTO_FIELDS = 'uri width height';
/**
 * Unlike PHOTO_FIELDS this includes the small square version, which the default photos of places
 * and items use.
 */
const DEFAULT_PHOTO_FIELDS = 'uri uriSmallSquare width height';
/**
 * Inserted into userPin, userRating and userSave. Posts request rating2 instead of rating, and
 * friendRatings spells out a shorter list without ratedAt, so a change here reaches neither of
 * them.
 */
const RATING_FIELDS = 'mode rating ratingOld ratedAt';
const BAND_FIELDS = 'recommendCount goodCount averageCount subparCount';
/**
 * What the viewer stored with a pinned place (userPin) or a saved item (userSave).
 */
const SAVED_FIELDS = 'memo linkUrl createdAt';
/**
 * The time range is inserted four times: as opening and break time of the weekly hours and again
 * of the holiday hours. MAP_PLACE_FIELDS contains this whole set for each pinned place, so an
 * addition here is multiplied by their number.
 */
const BUSINESS_HOURS_FIELDS =
  'weeklyHoliday {type weeklyClosingWeekdays monthlyClosingWeeks monthlyClosingWeekdays other} regularHoliday traditionalHoliday ' +
  `weeklyBusinessHours {no daysOfWeek {monday tuesday wednesday thursday friday saturday sunday} openTime {${TIME_RANGE_FIELDS}} breakTime {${TIME_RANGE_FIELDS}}} ` +
  `holidayBusinessHour {openTime {${TIME_RANGE_FIELDS}} breakTime {${TIME_RANGE_FIELDS}}} ` +
  'vacation {startingDate {year month day} endingDate {year month day}}';

/**
 * The base of the place sets for rows, posts, pins, ratings and the place page. It holds nothing
 * that belongs to the viewer; userPin and userRating are added by the larger sets.
 */
export const PLACE_DEFAULT_FIELDS =
  'eid gid countryNid spaceId name altName branch status category icon type subtype typeKeywords menuKeywords ' +
  'costRange {rating min max} popularity ratingScore ratingsCount postsCount attractive newlyOpened openedMonth ' +
  'parkingType bookingType hasRoom operationType ' +
  'remarks {parkingType hasRoom noKids hasBabySeat hasSingleSeat notebookFriendly veganMenu cashOnly corkage petFriendly barrierFree other} ' +
  'countryCallingCode phoneNumber bookingMethods {name type sourceUrl} ' +
  'stateName shortAddressText customAddressText addressWithSpaceText addressText altAddressText ' +
  `location {longitude latitude} defaultPhoto {${DEFAULT_PHOTO_FIELDS}} defaultPhotos {${DEFAULT_PHOTO_FIELDS}} timezoneOffset ` +
  `businessHours {${BUSINESS_HOURS_FIELDS}} snsUrl naverId googleId`;
export const PLACE_ROW_FIELDS = PLACE_DEFAULT_FIELDS;

/** For the viewer's pinned places, possibly thousands: only what pins, cards and rows need. */
export const MAP_PLACE_FIELDS =
  'eid spaceId name branch status icon type subtype typeKeywords menuKeywords costRange {rating min max} ' +
  'ratingScore ratingsCount attractive newlyOpened openedMonth bookingType remarks {parkingType hasRoom} ' +
  'shortAddressText location {longitude latitude} defaultPhotos {uriSmallSquare} timezoneOffset ' +
  `businessHours {${BUSINESS_HOURS_FIELDS}} userPin {${SAVED_FIELDS} ${RATING_FIELDS}}`;

/** What users can correct about a place, except for its names, which come in several languages. */
export const PLACE_INFO_FIELDS =
  'icon type subtype phoneNumber addressText floorType floorNo number snsUrl location {longitude latitude} ' +
  'space {type id name area location {longitude latitude} points {longitude latitude}}';

/**
 * The recent post is spelled out here instead of using the shared post sets: it leaves out tid,
 * hidden, place and item. A field added to POST_HEAD_FIELDS or POST_TAIL_FIELDS therefore does not
 * arrive here.
 */
export const RECENTLY_POPULAR_PLACE_FIELDS =
  `${PLACE_DEFAULT_FIELDS} userPin {${SAVED_FIELDS}} ` +
  `recentPost {eid user {${USER_DEFAULT_FIELDS}} no body photos {${PHOTO_FIELDS}} type rating2 ratingOld mode liked likesCount commentsCount createdAt} ` +
  'recentPinners {eid profileImageThumbUrl}';
export const POST_PLACE_FIELDS = `${PLACE_DEFAULT_FIELDS} userPin {${SAVED_FIELDS}}`;
/**
 * Differs from POST_PLACE_FIELDS only in that userPin also brings the rating fields.
 */
export const PIN_PLACE_FIELDS = `${PLACE_DEFAULT_FIELDS} userPin {${SAVED_FIELDS} ${RATING_FIELDS}}`;
/**
 * Each step contains the one before: the default fields, then userPin, then the viewer's own
 * rating and the four rating counts.
 */
export const RATE_PLACE_FIELDS = `${PIN_PLACE_FIELDS} userRating {${RATING_FIELDS}} ${BAND_FIELDS}`;

/**
 * The counterpart of PLACE_DEFAULT_FIELDS for items, likewise without anything about the viewer.
 */
export const ITEM_DEFAULT_FIELDS =
  'eid gid maker {name} name altName icon type subtype ratingScore ratingsCount postsCount ' +
  `defaultPhoto {${DEFAULT_PHOTO_FIELDS}} defaultPhotos {${DEFAULT_PHOTO_FIELDS}} url`;
/**
 * Here userSave includes the rating fields, whereas userPin in POST_PLACE_FIELDS does not. Since
 * SAVE_ITEM_FIELDS is the same string, a change applies to posts, saving and rating alike.
 */
export const POST_ITEM_FIELDS = `${ITEM_DEFAULT_FIELDS} userSave {${SAVED_FIELDS} ${RATING_FIELDS}}`;
export const SAVE_ITEM_FIELDS = POST_ITEM_FIELDS;
export const RATE_ITEM_FIELDS = `${SAVE_ITEM_FIELDS} userRating {${RATING_FIELDS}} ${BAND_FIELDS}`;

/**
 * POST_ROW_FIELDS puts the place and the item between this head and the tail; the variant for
 * place and item pages joins the two directly. A field added to either half reaches both, and
 * through them the post page, the popular items and recentUserPost.
 */
const POST_HEAD_FIELDS = `eid tid user {${USER_DEFAULT_FIELDS}} no hidden body photos {${PHOTO_FIELDS}} type`;
/**
 * MAP_POST_FIELDS also ends with this tail but writes its own head, so only additions made here
 * reach the map of posts.
 */
const POST_TAIL_FIELDS = 'rating2 ratingOld mode liked likesCount commentsCount createdAt';

export const POST_ROW_FIELDS = `${POST_HEAD_FIELDS} place {${POST_PLACE_FIELDS}} item {${POST_ITEM_FIELDS}} ${POST_TAIL_FIELDS}`;

/** For the map of a user's posts, possibly thousands: only what pins, cards and previews need. */
export const MAP_POST_FIELDS =
  'eid no type body photos {uri width height} ' +
  `place {eid spaceId name branch status icon subtype addressWithSpaceText location {longitude latitude} userPin {${SAVED_FIELDS}}} ` +
  POST_TAIL_FIELDS;

/** For the posts of a place or item page, which already has the place or item. */
export const POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE = `${POST_HEAD_FIELDS} ${POST_TAIL_FIELDS}`;

/**
 * Comments come without a limit in the query, each with the default fields of its author.
 */
export const POST_PAGE_FIELDS = `${POST_ROW_FIELDS} comments {eid user {${USER_DEFAULT_FIELDS}} body liked likesCount createdAt}`;

/**
 * The recent post uses the full row, so the response holds a place and an item again inside each
 * item.
 */
export const RECENTLY_POPULAR_ITEM_FIELDS = `${ITEM_DEFAULT_FIELDS} userSave {${SAVED_FIELDS}} recentPost {${POST_ROW_FIELDS}} recentSavers {eid profileImageThumbUrl}`;

/**
 * The arguments named first cap the previews: at most three friends in each list, and 4 header, 10
 * menu, 2 food, 1 interior and 1 exterior photos. The separate counts give the totals.
 * recentUserPost uses the set without a place, which would only repeat the one that surrounds it.
 */
export const PLACE_PAGE_FIELDS =
  `${PLACE_DEFAULT_FIELDS} showManipulationWarningUntil userRating {${RATING_FIELDS}} userPin {${SAVED_FIELDS} ${RATING_FIELDS}} ` +
  `userPostsCount recentUserPost {${POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}} ` +
  'friendsRatingScore friendRatingsCount friendRatings(first: 3) {mode rating ratingOld user {eid name profileImageThumbUrl profileImageUrl}} ' +
  'friendPinsCount friendPins(first: 3) {user {name profileImageUrl}} ' +
  'closingReported nameUpdateReported spaceUpdateReported spaceNameUpdateReported typeUpdateReported operationTypeUpdateReported bookingTypeUpdateReported ' +
  `headerPhotos(first: 4) {${PHOTO_FIELDS}} photosMenu(first: 10) {${PHOTO_FIELDS} post {createdAt}} photosFood(first: 2) {${PHOTO_FIELDS}} ` +
  `photosInterior(first: 1) {${PHOTO_FIELDS}} photosExterior(first: 1) {${PHOTO_FIELDS}} photosCount ` +
  `menu {no name priceType price fromPrice toPrice} staticMapImage {uri} ${BAND_FIELDS}`;

/**
 * Built like PLACE_PAGE_FIELDS, but userSave comes without rating fields here; the viewer's rating
 * is read from userRating.
 */
export const ITEM_PAGE_FIELDS =
  `${ITEM_DEFAULT_FIELDS} userRating {${RATING_FIELDS}} userSave {${SAVED_FIELDS}} ` +
  `userPostsCount recentUserPost {${POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}} ` +
  'friendsRatingScore friendRatingsCount friendRatings(first: 3) {mode rating ratingOld user {name profileImageThumbUrl profileImageUrl}} ' +
  'friendSavesCount friendSaves(first: 3) {user {name profileImageThumbUrl profileImageUrl}} ' +
  'nameUpdateReported makerUpdateReported makerNameUpdateReported typeUpdateReported urlUpdateReported ' +
  `headerPhotos(first: 4) {${PHOTO_FIELDS}} photosCount ${BAND_FIELDS}`;
