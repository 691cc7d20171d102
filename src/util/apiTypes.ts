// Written by `npm run api-types` from sandbox/api and fieldSets.ts.

/** A point in time as the server sends it, "2024-03-07T12:00:00.000Z"; the converters turn it into a date. */
export type Moment = `${number}-${string}T${string}`;

export type PasswordStatus =
  | 'set'
  | 'not_set';
export type SnsType =
  | 'none'
  | 'instagram'
  | 'naver_blog'
  | 'twitter';
export type Gender =
  | 'female'
  | 'male'
  | 'other';
export type Os =
  | 'ios'
  | 'android';
export type HolidayType =
  /** A public holiday. */
  | 'regular'
  /** A day of a traditional holiday period. */
  | 'traditional';
export type USER_DEFAULT_FIELDS = {
  eid: string;
  /** The handle, used in mentions and in the URL of the public page. It has letters, digits and "_", and older ones also ".". */
  login: string;
  name: string;
  /** Null if the user has no photo. */
  profileImageUrl: string | null;
  profileImageThumbUrl: string | null;
  /** May contain line breaks. */
  introduction: string;
  area: string;
  followeesCount: number;
  followersCount: number;
  /** The number of all posts, regardless of the filters of `posts`. */
  postsCount: number;
};
export type USER_PAGE_FIELDS = USER_DEFAULT_FIELDS & {
  snsType: SnsType;
  snsLogin: string;
  /** Whether the user follows the viewer. */
  followsMe: boolean;
  /** Whether the viewer follows the user. */
  followed: boolean;
  /** Whether the viewer has muted the user. */
  muted: boolean;
  /** Whether the viewer has blocked the user. */
  blocked: boolean;
  /** Whether the user has blocked the viewer. */
  blockedMe: boolean;
  /** The map cells with the user's posts, at zoom levels 10 and 14. Requested, but not used by the app. */
  postZ10Indices: Array<string>;
  postZ14Indices: Array<string>;
};
export type ZoneOrThemeType =
  | 'zone'
  | 'theme';
export type PostType =
  | 'place'
  | 'item'
  | 'none';
export type PlaceStatus =
  | 'open'
  /** About to open. */
  | 'to_open'
  | 'temporarily_closed'
  | 'permanently_closed'
  /** Also closed permanently, such as events that are over. */
  | 'expired';
export type PlaceIcon =
  | 'eastern_restaurant'
  | 'western_restaurant'
  | 'chinese'
  | 'sushi'
  | 'seafood'
  | 'grill'
  | 'chicken'
  | 'pizza'
  | 'fastfood'
  | 'light_meal'
  | 'snack'
  | 'food_truck'
  | 'cafe'
  | 'bakery'
  | 'dessert'
  | 'eastern_pub'
  | 'pub'
  | 'bar'
  | 'event'
  | 'shop'
  | 'food_shop'
  | 'media_shop'
  | 'gallery'
  | 'cultural_space'
  | 'entertainment'
  | 'hobby'
  | 'kids'
  | 'attraction'
  | 'leisure'
  | 'stadium'
  | 'lodging'
  | 'transportation'
  | 'shopping'
  | 'mart'
  | 'spa'
  | 'sports'
  | 'pet'
  | 'hospital'
  | 'public_service'
  | 'other'
  | 'unknown';
export type CostRating =
  | 'cheap'
  | 'decent'
  | 'formal'
  | 'lavish';
export type ParkingType =
  | 'unknown'
  | 'yes'
  | 'paid'
  /** A few spaces, in front of the place or in the street. */
  | 'adhoc'
  | 'valet'
  | 'no';
export type BookingType =
  | 'unknown'
  | 'bookable'
  | 'booking_only'
  | 'not_bookable';
export type Corkage =
  | 'unknown'
  | 'free'
  | 'charge';
export type BookingMethodType =
  | 'naver_booking'
  | 'catch_table';
export type WeeklyHolidayType =
  | 'none'
  | 'weekly'
  | 'monthly'
  | 'weekly_monthly'
  /** Opens irregularly. */
  | 'irregular'
  /** The app then cannot tell whether the place is open, even if its hours are known. */
  | 'unknown';
export type Weekday =
  | 'monday'
  | 'tuesday'
  | 'wednesday'
  | 'thursday'
  | 'friday'
  | 'saturday'
  | 'sunday';
export type WeekOfMonth =
  | 'first'
  | 'second'
  | 'third'
  | 'fourth'
  | 'fifth'
  /** The last seven days of the month. */
  | 'last';
export type RegularHoliday =
  | 'unknown'
  | 'open'
  | 'closed';
export type TraditionalHoliday =
  | 'unknown'
  | 'open'
  /** Closed during the whole holiday. */
  | 'closed'
  /** Closed on the main day. */
  | 'closed_one_day'
  /** Closed on the day before and on the main day. */
  | 'closed_first_two_days'
  /** Closed on the main day and on the day after. */
  | 'closed_last_two_days';
export type PLACE_ROW_FIELDS = {
  eid: string;
  gid: string;
  /** "korea", "japan", "us" and so on. */
  countryNid: string;
  /** The `id` of the building with the place; 0 without one. */
  spaceId: number;
  name: string;
  /** The original name, in another script or language. */
  altName: string;
  branch: string;
  status: PlaceStatus;
  /** "restaurant" for places to eat and drink, any other text for the rest. */
  category: string;
  icon: PlaceIcon;
  /** A type name such as "한식" or "카페", or free text. */
  type: string;
  /** The detailed type, free text. */
  subtype: string;
  /** The type filters that match the place, such as "음식점" and "한식"; `MeArea` lists them. The map filters pins by them. */
  typeKeywords: Array<string>;
  /** The dishes that lists show for the place. */
  menuKeywords: Array<string>;
  costRange: { rating: CostRating; min: number; max: number; } | null;
  /** Requested, but not used by the app. */
  popularity: number;
  /** The average rating; 0 without ratings. */
  ratingScore: number;
  ratingsCount: number;
  postsCount: number;
  /** Whether the place is known for its atmosphere. */
  attractive: boolean;
  newlyOpened: boolean;
  /** The month in which a newly opened place has opened, 1 to 12. */
  openedMonth: number | null;
  /** Requested, but not used by the app, which uses `remarks`. */
  parkingType: ParkingType | null;
  /** If this or `remarks` is null, or `operationType` "", the place's page lists no services at all. */
  bookingType: BookingType | null;
  hasRoom: boolean | null;
  /** Values of `OperationType`, joined by ",", or "" if unknown. The list has to be complete: a restaurant without "dinein" is shown as one without seats, any other place without "store" as one without a shop. */
  operationType: string;
  remarks: { parkingType: ParkingType | null; hasRoom: boolean | null; noKids: boolean | null; hasBabySeat: boolean | null; hasSingleSeat: boolean | null; notebookFriendly: boolean | null; veganMenu: boolean | null; cashOnly: boolean | null; corkage: Corkage | null; petFriendly: boolean | null; barrierFree: boolean | null; other: string | null; } | null;
  /** Digits without "+". */
  countryCallingCode: string;
  /** The national number, including a leading 0. */
  phoneNumber: string;
  bookingMethods: Array<{ name: string; type: BookingMethodType; sourceUrl: string; }>;
  /** The state or province. */
  stateName: string;
  /** A short address for lists, without `stateName`. */
  shortAddressText: string;
  /** The address as shown on the place's page, with floor and `number`. */
  customAddressText: string;
  /** The address with the building's name and the floor. */
  addressWithSpaceText: string;
  /** The full street address. */
  addressText: string;
  /** The lot-number address. */
  altAddressText: string;
  location: { longitude: number; latitude: number; };
  defaultPhoto: { uri: string; uriSmallSquare: string; width: number; height: number; } | null;
  defaultPhotos: Array<{ uri: string; uriSmallSquare: string; width: number; height: number; }>;
  /** The place's timezone in minutes east of UTC: 540 for Korea. All its hours and dates are in local time. */
  timezoneOffset: number;
  businessHours: { weeklyHoliday: { type: WeeklyHolidayType; weeklyClosingWeekdays: Array<Weekday> | null; monthlyClosingWeeks: Array<WeekOfMonth> | null; monthlyClosingWeekdays: Array<Weekday> | null; other: string | null; }; regularHoliday: RegularHoliday | null; traditionalHoliday: TraditionalHoliday | null; weeklyBusinessHours: Array<{ no: number; daysOfWeek: { monday: boolean; tuesday: boolean; wednesday: boolean; thursday: boolean; friday: boolean; saturday: boolean; sunday: boolean; }; openTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; }; breakTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; } | null; }>; holidayBusinessHour: { openTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; }; breakTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; } | null; } | null; vacation: { startingDate: { year: number; month: number; day: number; }; endingDate: { year: number; month: number; day: number; }; } | null; };
  snsUrl: string;
  /** The place's id on Naver's map, which may exceed 32 bits; null or 0 if unknown. */
  naverId: number | null;
  googleId: string;
};
export type PLACE_DEFAULT_FIELDS = PLACE_ROW_FIELDS;
export type ItemIcon =
  | 'food'
  | 'cafe'
  | 'convenience_store'
  | 'confectionery'
  | 'snack'
  | 'instant_cooking'
  | 'ramen'
  | 'bakery'
  | 'beverage'
  | 'alcoholic_beverage'
  | 'grocery'
  | 'cooking'
  | 'culture'
  | 'other';
export type ITEM_DEFAULT_FIELDS = {
  eid: string;
  gid: string;
  maker: { name: string; } | null;
  name: string;
  /** The original name, in another script or language. */
  altName: string;
  icon: ItemIcon;
  /** A type name such as "컵라면", or free text. */
  type: string;
  /** Requested, but not used by the app. */
  subtype: string;
  /** The average rating; 0 without ratings. */
  ratingScore: number;
  ratingsCount: number;
  postsCount: number;
  defaultPhoto: { uri: string; uriSmallSquare: string; width: number; height: number; } | null;
  defaultPhotos: Array<{ uri: string; uriSmallSquare: string; width: number; height: number; }>;
  /** The URL of a web page about the item, or "". */
  url: string;
};
export type RatingMode =
  | 'star'
  | 'old';
export type OldRating =
  | 'recommend'
  | 'good'
  | 'deferred'
  | 'subpar';
export type POST_ROW_FIELDS = {
  eid: string;
  /** The cursor in most lists of posts. */
  tid: string;
  /** The author. */
  user: USER_DEFAULT_FIELDS;
  /** The post's number among its author's posts, from 1. The URL of its public page ends with it. */
  no: number;
  /** Whether the viewer has reported the post. The app hides its content at first. */
  hidden: boolean;
  /** Text with @mentions, #tags, links and line breaks. */
  body: string;
  photos: Array<{ uri: string; width: number; height: number; }>;
  type: PostType;
  /** What the post is about: a place, an item or neither. */
  place: PLACE_DEFAULT_FIELDS & { userPin: { memo: string; linkUrl: string; createdAt: Moment; } | null; } | null;
  item: ITEM_DEFAULT_FIELDS & { userSave: { memo: string; linkUrl: string; createdAt: Moment; mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment | null; } | null; } | null;
  rating2: number;
  ratingOld: OldRating | null;
  /** The author's rating. `rating` and `rating2` have the same value. */
  mode: RatingMode;
  /** Whether the viewer likes the post. */
  liked: boolean;
  likesCount: number;
  commentsCount: number;
  createdAt: Moment;
};
export type MAP_POST_FIELDS = {
  eid: string;
  /** The post's number among its author's posts, from 1. The URL of its public page ends with it. */
  no: number;
  type: PostType;
  /** Text with @mentions, #tags, links and line breaks. */
  body: string;
  photos: Array<{ uri: string; width: number; height: number; }>;
  /** What the post is about: a place, an item or neither. */
  place: { eid: string; spaceId: number; name: string; branch: string; status: PlaceStatus; icon: PlaceIcon; subtype: string; addressWithSpaceText: string; location: { longitude: number; latitude: number; }; userPin: { memo: string; linkUrl: string; createdAt: Moment; } | null; } | null;
  rating2: number;
  ratingOld: OldRating | null;
  /** The author's rating. `rating` and `rating2` have the same value. */
  mode: RatingMode;
  /** Whether the viewer likes the post. */
  liked: boolean;
  likesCount: number;
  commentsCount: number;
  createdAt: Moment;
};
export type PushPermission =
  | 'granted'
  | 'denied';
export type QuitReason =
  | 'difficult'
  | 'lack_functionality'
  | 'not_engouh_content'
  | 'dont_like_community'
  | 'other';
export type ArchiveSortOrder =
  /** Newest first. */
  | 'latest'
  | 'oldest';
export type PinStatusFilter =
  | 'all'
  | 'open'
  | 'temporarily_closed'
  | 'permanently_closed';
export type MAP_PLACE_FIELDS = {
  eid: string;
  /** The `id` of the building with the place; 0 without one. */
  spaceId: number;
  name: string;
  branch: string;
  status: PlaceStatus;
  icon: PlaceIcon;
  /** A type name such as "한식" or "카페", or free text. */
  type: string;
  /** The detailed type, free text. */
  subtype: string;
  /** The type filters that match the place, such as "음식점" and "한식"; `MeArea` lists them. The map filters pins by them. */
  typeKeywords: Array<string>;
  /** The dishes that lists show for the place. */
  menuKeywords: Array<string>;
  costRange: { rating: CostRating; min: number; max: number; } | null;
  /** The average rating; 0 without ratings. */
  ratingScore: number;
  ratingsCount: number;
  /** Whether the place is known for its atmosphere. */
  attractive: boolean;
  newlyOpened: boolean;
  /** The month in which a newly opened place has opened, 1 to 12. */
  openedMonth: number | null;
  /** If this or `remarks` is null, or `operationType` "", the place's page lists no services at all. */
  bookingType: BookingType | null;
  remarks: { parkingType: ParkingType | null; hasRoom: boolean | null; } | null;
  /** A short address for lists, without `stateName`. */
  shortAddressText: string;
  location: { longitude: number; latitude: number; };
  defaultPhotos: Array<{ uriSmallSquare: string; }>;
  /** The place's timezone in minutes east of UTC: 540 for Korea. All its hours and dates are in local time. */
  timezoneOffset: number;
  businessHours: { weeklyHoliday: { type: WeeklyHolidayType; weeklyClosingWeekdays: Array<Weekday> | null; monthlyClosingWeeks: Array<WeekOfMonth> | null; monthlyClosingWeekdays: Array<Weekday> | null; other: string | null; }; regularHoliday: RegularHoliday | null; traditionalHoliday: TraditionalHoliday | null; weeklyBusinessHours: Array<{ no: number; daysOfWeek: { monday: boolean; tuesday: boolean; wednesday: boolean; thursday: boolean; friday: boolean; saturday: boolean; sunday: boolean; }; openTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; }; breakTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; } | null; }>; holidayBusinessHour: { openTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; }; breakTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; } | null; } | null; vacation: { startingDate: { year: number; month: number; day: number; }; endingDate: { year: number; month: number; day: number; }; } | null; };
  userPin: { memo: string; linkUrl: string; createdAt: Moment; mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment | null; } | null;
};
export type POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE = {
  eid: string;
  /** The cursor in most lists of posts. */
  tid: string;
  /** The author. */
  user: USER_DEFAULT_FIELDS;
  /** The post's number among its author's posts, from 1. The URL of its public page ends with it. */
  no: number;
  /** Whether the viewer has reported the post. The app hides its content at first. */
  hidden: boolean;
  /** Text with @mentions, #tags, links and line breaks. */
  body: string;
  photos: Array<{ uri: string; width: number; height: number; }>;
  type: PostType;
  rating2: number;
  ratingOld: OldRating | null;
  /** The author's rating. `rating` and `rating2` have the same value. */
  mode: RatingMode;
  /** Whether the viewer likes the post. */
  liked: boolean;
  likesCount: number;
  commentsCount: number;
  createdAt: Moment;
};
export type PriceType =
  | 'single'
  | 'range'
  | 'varying';
export type PLACE_PAGE_FIELDS = PLACE_DEFAULT_FIELDS & {
  /** If not null, the place's page warns that the service is checking the ratings for manipulation, and says that this lasts until this date. The app does not compare it with today, so it has to become null then. */
  showManipulationWarningUntil: Moment | null;
  userRating: { mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment; } | null;
  userPin: { memo: string; linkUrl: string; createdAt: Moment; mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment | null; } | null;
  userPostsCount: number;
  recentUserPost: POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE | null;
  friendsRatingScore: number;
  friendRatingsCount: number;
  /** Latest first. `offset`: how many entries the app already has. */
  friendRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; user: { eid: string; name: string; profileImageThumbUrl: string | null; profileImageUrl: string | null; }; }>;
  friendPinsCount: number;
  friendPins: Array<{ user: { name: string; profileImageUrl: string | null; }; }>;
  closingReported: boolean;
  nameUpdateReported: boolean;
  /** For another address or another building. */
  spaceUpdateReported: boolean;
  spaceNameUpdateReported: boolean;
  typeUpdateReported: boolean;
  operationTypeUpdateReported: boolean;
  bookingTypeUpdateReported: boolean;
  headerPhotos: Array<{ uri: string; width: number; height: number; }>;
  photosMenu: Array<{ uri: string; width: number; height: number; post: { createdAt: Moment; } | null; }>;
  photosFood: Array<{ uri: string; width: number; height: number; }>;
  photosInterior: Array<{ uri: string; width: number; height: number; }>;
  photosExterior: Array<{ uri: string; width: number; height: number; }>;
  /** Once the app has this many photos, it requests no more. The next three numbers work in the same way. */
  photosCount: number;
  /** In menu order. */
  menu: Array<{ no: number; name: string; priceType: PriceType; price: number; fromPrice: number; toPrice: number; }>;
  staticMapImage: { uri: string; } | null;
  /** The numbers of ratings from 4.5 to 5, from 3.5 to 4, from 2.5 to 3 and from 1 to 2. */
  recommendCount: number;
  goodCount: number;
  averageCount: number;
  subparCount: number;
};
export type PostSortKey =
  | 'latest'
  /** Highest rating first. */
  | 'best'
  /** Lowest rating first. */
  | 'worst';
export type FloorType =
  | 'unknown'
  | 'number'
  /** Free text. */
  | 'custom';
export type PLACE_INFO_FIELDS = {
  icon: PlaceIcon;
  /** A type name such as "한식" or "카페", or free text. */
  type: string;
  /** The detailed type, free text. */
  subtype: string;
  /** The national number, including a leading 0. */
  phoneNumber: string;
  /** The full street address. */
  addressText: string;
  floorType: FloorType;
  /** Negative below ground, 0 if unknown. */
  floorNo: number;
  /** The unit number or a detailed position. */
  number: string;
  snsUrl: string;
  location: { longitude: number; latitude: number; };
  space: { type: string; id: number; name: string; area: number; location: { longitude: number; latitude: number; }; points: Array<{ longitude: number; latitude: number; }>; } | null;
};
export type RATE_PLACE_FIELDS = PLACE_DEFAULT_FIELDS & {
  userPin: { memo: string; linkUrl: string; createdAt: Moment; mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment | null; } | null;
  userRating: { mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment; } | null;
  /** The numbers of ratings from 4.5 to 5, from 3.5 to 4, from 2.5 to 3 and from 1 to 2. */
  recommendCount: number;
  goodCount: number;
  averageCount: number;
  subparCount: number;
};
export type PIN_PLACE_FIELDS = PLACE_DEFAULT_FIELDS & {
  userPin: { memo: string; linkUrl: string; createdAt: Moment; mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment | null; } | null;
};
export type RemarksInput = { parking_type: ParkingType | null; has_room: boolean | null; no_kids: boolean | null; has_baby_seat: boolean | null; has_single_seat: boolean | null; notebook_friendly: boolean | null; vegan_menu: boolean | null; cash_only: boolean | null; corkage: Corkage | null; pet_friendly: boolean | null; barrier_free: boolean | null; other: string | null };
export type MenuEntryInput = { name: string; priceType: PriceType; price: number; fromPrice: number; toPrice: number };
export type WeeklyHolidayInput = { type: WeeklyHolidayType; weekly_closing_weekdays: Array<Weekday> | null; monthly_closing_weeks: Array<WeekOfMonth> | null; monthly_closing_weekdays: Array<Weekday> | null; other: string | null };
export type CalendarDateInput = { year: number; month: number; day: number };
export type VacationInput = { starting_date: CalendarDateInput; ending_date: CalendarDateInput };
export type DaysOfWeekInput = { monday: boolean; tuesday: boolean; wednesday: boolean; thursday: boolean; friday: boolean; saturday: boolean; sunday: boolean };
export type TimeRangeInput = { starting_hour: number; starting_minute: number; ending_hour: number; ending_minute: number };
export type BusinessHourInput = { days_of_week: DaysOfWeekInput; open_time: TimeRangeInput; break_time: TimeRangeInput | null };
export type HolidayBusinessHourInput = { open_time: TimeRangeInput; break_time: TimeRangeInput | null };
export type BusinessHoursInput = { weekly_holiday: WeeklyHolidayInput; regular_holiday: RegularHoliday | null; traditional_holiday: TraditionalHoliday | null; vacation: VacationInput | null; weekly_business_hours: Array<BusinessHourInput>; holiday_business_hour: HolidayBusinessHourInput | null };
export type ClosureCheckMethod =
  | 'visited'
  | 'internet'
  | 'owner'
  /** Described in `etcText`. */
  | 'etc';
export type PlaceReportType =
  | 'duplicate_place'
  | 'temporarily_closed'
  | 'reopen'
  | 'space_address'
  | 'other';
export type ITEM_PAGE_FIELDS = ITEM_DEFAULT_FIELDS & {
  userRating: { mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment; } | null;
  userSave: { memo: string; linkUrl: string; createdAt: Moment; } | null;
  userPostsCount: number;
  recentUserPost: POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE | null;
  friendsRatingScore: number;
  friendRatingsCount: number;
  /** Latest first. `offset`: how many entries the app already has. */
  friendRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; user: { name: string; profileImageThumbUrl: string | null; profileImageUrl: string | null; }; }>;
  friendSavesCount: number;
  friendSaves: Array<{ user: { name: string; profileImageThumbUrl: string | null; profileImageUrl: string | null; }; }>;
  nameUpdateReported: boolean;
  makerUpdateReported: boolean;
  makerNameUpdateReported: boolean;
  typeUpdateReported: boolean;
  urlUpdateReported: boolean;
  headerPhotos: Array<{ uri: string; width: number; height: number; }>;
  /** Once the app has this many photos, it requests no more. */
  photosCount: number;
  /** The numbers of ratings from 4.5 to 5, from 3.5 to 4, from 2.5 to 3 and from 1 to 2. */
  recommendCount: number;
  goodCount: number;
  averageCount: number;
  subparCount: number;
};
export type RATE_ITEM_FIELDS = ITEM_DEFAULT_FIELDS & {
  userSave: { memo: string; linkUrl: string; createdAt: Moment; mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment | null; } | null;
  userRating: { mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment; } | null;
  /** The numbers of ratings from 4.5 to 5, from 3.5 to 4, from 2.5 to 3 and from 1 to 2. */
  recommendCount: number;
  goodCount: number;
  averageCount: number;
  subparCount: number;
};
export type SAVE_ITEM_FIELDS = ITEM_DEFAULT_FIELDS & {
  userSave: { memo: string; linkUrl: string; createdAt: Moment; mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment | null; } | null;
};
export type ItemReportType =
  | 'duplicate_item'
  | 'maker_related'
  | 'other';
export type RECENTLY_POPULAR_ITEM_FIELDS = ITEM_DEFAULT_FIELDS & {
  userSave: { memo: string; linkUrl: string; createdAt: Moment; } | null;
  /** The latest post about the item. */
  recentPost: POST_ROW_FIELDS | null;
  /** Requested, but not used by the app. */
  recentSavers: Array<{ eid: string; profileImageThumbUrl: string | null; }>;
};
export type UrlType =
  /** `url` opens a page of the app. */
  | 'internal'
  /** `url` opens inside the app. */
  | 'external'
  /** `url` opens in the phone's browser. */
  | 'browser';
export type RECENTLY_POPULAR_PLACE_FIELDS = PLACE_DEFAULT_FIELDS & {
  userPin: { memo: string; linkUrl: string; createdAt: Moment; } | null;
  /** The latest post about the place. */
  recentPost: { eid: string; user: USER_DEFAULT_FIELDS; no: number; body: string; photos: Array<{ uri: string; width: number; height: number; }>; type: PostType; rating2: number; ratingOld: OldRating | null; mode: RatingMode; liked: boolean; likesCount: number; commentsCount: number; createdAt: Moment; } | null;
  /** Requested, but not used by the app. */
  recentPinners: Array<{ eid: string; profileImageThumbUrl: string | null; }>;
};
export type PostStatus =
  | 'NORMAL'
  /** Temporarily hidden by the service. */
  | 'BLINDED'
  | 'NOT_FOUND';
export type POST_PAGE_FIELDS = POST_ROW_FIELDS & {
  /** All comments, oldest first. */
  comments: Array<{ eid: string; user: USER_DEFAULT_FIELDS; body: string; liked: boolean; likesCount: number; createdAt: Moment; }>;
};
export type ReportTarget =
  | 'post'
  | 'comment'
  | 'user';
export type NoticeType =
  /** For all users. */
  | 'announcement'
  /** For this user. */
  | 'user_notice';
export type NotificationType =
  | 'followed'
  | 'mentioned_in_post'
  | 'post_liked'
  | 'post_commented'
  | 'mentioned_in_comment'
  | 'post_comment_liked'
  /** Others have pinned the place, or saved the item, of one of the viewer's posts. */
  | 'pins_triggered'
  | 'saves_triggered'
  | 'zone_season_master_winning'
  | 'zone_season_master_losing';
export type ZoneSortOrder =
  | 'alphabetical';
export type RankingKeywordGroupNid =
  | 'restaurant'
  | 'korean'
  | 'japanese'
  | 'chinese'
  | 'western'
  | 'world'
  | 'cafe'
  | 'dessert'
  | 'grill'
  | 'seafood'
  | 'pub';
export type PlaceSortKey =
  | 'popularity'
  | 'rating_score'
  | 'posts_count'
  | 'distance';
export type SearchResultType =
  | 'place'
  | 'region';
export type ItemSortOrder =
  | 'popular'
  | 'newest'
  | 'alphabetic';
export type AddressType =
  /** The address of a building, the first of `spaces`. */
  | 'space'
  /** A position without a building. */
  | 'location';

/** A query with one of these fields changes something on the server. */
export const changes = new Set([
  'sendConfirmationNumber',
  'checkConfirmationNumber',
  'logout',
  'acceptServiceTerms',
  'acceptPrivacyPolicy',
  'acceptLocationAgreement',
  'sendSignupConfirmationNumber',
  'setPassword',
  'updatePassword',
  'sendPasswordResetConfirmationNumber',
  'resetPassword',
  'updateLogin',
  'sendUpdateMobileNumberConfirmationNumber',
  'updateMobileNumber',
  'sendQuitConfirmationNumber',
  'quit',
  'updateUserInfo',
  'reviewRequestShown',
  'updatePushNotifictionStatus',
  'updateDeviceToken',
  'updatePushNotificationEnabledLike',
  'updatePushNotificationEnabledCommentOrMention',
  'updatePushNotificationEnabledFollow',
  'updatePushNotificationEnabledZoneMasterRanking',
  'updatePushNotificationEnabledEvent',
  'updateTmapSync',
  'updateTablingSync',
  'deletePermanentlyClosedPins',
  'deleteOldPins',
  'follow',
  'unfollow',
  'mute',
  'unmute',
  'block',
  'unblock',
  'rate',
  'cancelRating',
  'pin',
  'updatePin',
  'unpin',
  'createPlace',
  'updatePlaceInfo',
  'updatePlaceKeywords',
  'updateOperationInfo',
  'updateMenu',
  'updateBusinessHours',
  'reportClosed',
  'reportOther',
  'save',
  'updateSave',
  'unsave',
  'createItem',
  'updateItemInfo',
  'updateItemKeywords',
  'createMaker',
  'checked',
  'deletePost',
  'likePost',
  'unlikePost',
  'createComment',
  'updateComment',
  'deleteComment',
  'likeComment',
  'unlikeComment',
  'markFavorite',
  'unmarkFavorite',
  'markNoticeAsRead',
  'report',
]);

/** The queries of the server. Their parameters replace each `?`, in this order. */
export interface ApiQueries {
  'login {checkStatus(advertisingId: ?) {eid login countryCallingCode mobileNumber passwordStatus requestReview reviewRequestedOs reviewRequestedAppVersion blockExternalSearch name profileImageUrl profileImageThumbUrl introduction area snsType snsLogin gender birthDate pinsCount placeRatingsCount savesCount itemRatingsCount postsCount postZ10Indices postZ14Indices followeesCount followersCount serviceTermsAccepted serviceTermsSummary privacyPolicyAccepted privacyPolicySummary locationAgreementAccepted locationAgreementSummary}} minimumAppVersion(os: ?) {version build} holidays {countryNid date type primary}': (advertisingId: string | null, os: Os) => { login: { checkStatus: { eid: string; login: string; countryCallingCode: string; mobileNumber: string; passwordStatus: PasswordStatus; requestReview: boolean; reviewRequestedOs: string | null; reviewRequestedAppVersion: string | null; blockExternalSearch: boolean; name: string; profileImageUrl: string | null; profileImageThumbUrl: string | null; introduction: string; area: string; snsType: SnsType; snsLogin: string; gender: Gender; birthDate: string; pinsCount: number; placeRatingsCount: number; savesCount: number; itemRatingsCount: number; postsCount: number; postZ10Indices: Array<string>; postZ14Indices: Array<string>; followeesCount: number; followersCount: number; serviceTermsAccepted: boolean; serviceTermsSummary: string; privacyPolicyAccepted: boolean; privacyPolicySummary: string; locationAgreementAccepted: boolean; locationAgreementSummary: string; } | null; }; minimumAppVersion: { version: string; build: number; }; holidays: Array<{ countryNid: string; date: string; type: HolidayType; primary: boolean; }>; };
  'login {checkConfirmationNumber(countryCallingCode: ?, mobileNumber: ?, confirmationNumber: ?, advertisingId: ?) {eid login ref countryCallingCode mobileNumber passwordStatus requestReview reviewRequestedOs reviewRequestedAppVersion blockExternalSearch name profileImageUrl profileImageThumbUrl introduction area snsType snsLogin gender birthDate pinsCount placeRatingsCount savesCount itemRatingsCount postsCount postZ10Indices postZ14Indices followeesCount followersCount serviceTermsAccepted serviceTermsSummary privacyPolicyAccepted privacyPolicySummary locationAgreementAccepted locationAgreementSummary}} minimumAppVersion(os: ?) {version build}': (countryCallingCode: string, mobileNumber: string, confirmationNumber: string, advertisingId: string, os: Os) => { login: { checkConfirmationNumber: { eid: string; login: string; ref: string | null; countryCallingCode: string; mobileNumber: string; passwordStatus: PasswordStatus; requestReview: boolean; reviewRequestedOs: string | null; reviewRequestedAppVersion: string | null; blockExternalSearch: boolean; name: string; profileImageUrl: string | null; profileImageThumbUrl: string | null; introduction: string; area: string; snsType: SnsType; snsLogin: string; gender: Gender; birthDate: string; pinsCount: number; placeRatingsCount: number; savesCount: number; itemRatingsCount: number; postsCount: number; postZ10Indices: Array<string>; postZ14Indices: Array<string>; followeesCount: number; followersCount: number; serviceTermsAccepted: boolean; serviceTermsSummary: string; privacyPolicyAccepted: boolean; privacyPolicySummary: string; locationAgreementAccepted: boolean; locationAgreementSummary: string; } | null; }; minimumAppVersion: { version: string; build: number; }; };
  'login {logout}': () => { login: { logout: boolean; }; };
  'login {acceptServiceTerms}': () => { login: { acceptServiceTerms: boolean; }; };
  'login {acceptPrivacyPolicy}': () => { login: { acceptPrivacyPolicy: boolean; }; };
  'login {acceptLocationAgreement}': () => { login: { acceptLocationAgreement: boolean; }; };
  'login {sendConfirmationNumber(countryCallingCode: ?, mobileNumber: ?) {success errorCode}}': (countryCallingCode: string, mobileNumber: string) => { login: { sendConfirmationNumber: { success: boolean; errorCode: string | null; }; }; };
  'login {sendSignupConfirmationNumber(countryCallingCode: ?, mobileNumber: ?) {success errorCode}}': (countryCallingCode: string, mobileNumber: string) => { login: { sendSignupConfirmationNumber: { success: boolean; errorCode: string | null; }; }; };
  'login {checkSignupConfirmationNumber(countryCallingCode: ?, mobileNumber: ?, confirmationNumber: ?)}': (countryCallingCode: string, mobileNumber: string, confirmationNumber: string) => { login: { checkSignupConfirmationNumber: boolean; }; };
  'login {validateNewLogin(login: ?) {success errorCode}}': (login: string) => { login: { validateNewLogin: { success: boolean; errorCode: string | null; }; }; };
  'users {follow(userEid: ?) {success followeesCount followersCount}}': (userEid: string) => { users: { follow: { success: boolean; followeesCount: number; followersCount: number; }; }; };
  'users {unfollow(userEid: ?) {followeesCount followersCount}}': (userEid: string) => { users: { unfollow: { followeesCount: number; followersCount: number; }; }; };
  'users {mute(userEid: ?)}': (userEid: string) => { users: { mute: boolean; }; };
  'users {unmute(userEid: ?)}': (userEid: string) => { users: { unmute: boolean; }; };
  'users {block(userEid: ?)}': (userEid: string) => { users: { block: boolean; }; };
  'users {unblock(userEid: ?)}': (userEid: string) => { users: { unblock: boolean; }; };
  'users {mutedUsers {USER_DEFAULT_FIELDS followed muted}}': () => { users: { mutedUsers: Array<USER_DEFAULT_FIELDS & { followed: boolean; muted: boolean; }>; }; };
  'users {blockedUsers {USER_DEFAULT_FIELDS followed blocked}}': () => { users: { blockedUsers: Array<USER_DEFAULT_FIELDS & { followed: boolean; blocked: boolean; }>; }; };
  'user(userEid: ?) {USER_PAGE_FIELDS mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(first: 10) {POST_ROW_FIELDS}}': (userEid: string | null) => { user: USER_PAGE_FIELDS & { mostActiveZonesOrThemes: Array<{ type: ZoneOrThemeType; eid: string; name: string; postsCount: number; zoomLevel: number | null; location: { latitude: number; longitude: number; } | null; }>; posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {USER_PAGE_FIELDS mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(zoneEid: ?, first: 10) {POST_ROW_FIELDS}}': (userEid: string | null, zoneEid: string | null) => { user: USER_PAGE_FIELDS & { mostActiveZonesOrThemes: Array<{ type: ZoneOrThemeType; eid: string; name: string; postsCount: number; zoomLevel: number | null; location: { latitude: number; longitude: number; } | null; }>; posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {USER_PAGE_FIELDS mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(themeEid: ?, first: 10) {POST_ROW_FIELDS}}': (userEid: string | null, themeEid: string | null) => { user: USER_PAGE_FIELDS & { mostActiveZonesOrThemes: Array<{ type: ZoneOrThemeType; eid: string; name: string; postsCount: number; zoomLevel: number | null; location: { latitude: number; longitude: number; } | null; }>; posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userLogin: ?) {USER_PAGE_FIELDS mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(first: 10) {POST_ROW_FIELDS}}': (userLogin: string | null) => { user: USER_PAGE_FIELDS & { mostActiveZonesOrThemes: Array<{ type: ZoneOrThemeType; eid: string; name: string; postsCount: number; zoomLevel: number | null; location: { latitude: number; longitude: number; } | null; }>; posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {postsCount mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(first: 10) {POST_ROW_FIELDS}}': (userEid: string | null) => { user: { postsCount: number; mostActiveZonesOrThemes: Array<{ type: ZoneOrThemeType; eid: string; name: string; postsCount: number; zoomLevel: number | null; location: { latitude: number; longitude: number; } | null; }>; posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {postsCount mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(zoneEid: ?, first: 10) {POST_ROW_FIELDS}}': (userEid: string | null, zoneEid: string | null) => { user: { postsCount: number; mostActiveZonesOrThemes: Array<{ type: ZoneOrThemeType; eid: string; name: string; postsCount: number; zoomLevel: number | null; location: { latitude: number; longitude: number; } | null; }>; posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {postsCount mostActiveZonesOrThemes {type eid name postsCount zoomLevel location {latitude longitude}} posts(themeEid: ?, first: 10) {POST_ROW_FIELDS}}': (userEid: string | null, themeEid: string | null) => { user: { postsCount: number; mostActiveZonesOrThemes: Array<{ type: ZoneOrThemeType; eid: string; name: string; postsCount: number; zoomLevel: number | null; location: { latitude: number; longitude: number; } | null; }>; posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {posts(first: 10, after: ?) {POST_ROW_FIELDS}}': (userEid: string | null, after: number | null) => { user: { posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {posts(zoneEid: ?, first: 10, after: ?) {POST_ROW_FIELDS}}': (userEid: string | null, zoneEid: string | null, after: number | null) => { user: { posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {posts(themeEid: ?, first: 10, after: ?) {POST_ROW_FIELDS}}': (userEid: string | null, themeEid: string | null, after: number | null) => { user: { posts: Array<POST_ROW_FIELDS>; } | null; };
  'user(userEid: ?) {posts(first: 1000) {MAP_POST_FIELDS}}': (userEid: string | null) => { user: { posts: Array<MAP_POST_FIELDS>; } | null; };
  'user(userEid: ?) {posts(first: 1000, after: ?) {MAP_POST_FIELDS}}': (userEid: string | null, after: number | null) => { user: { posts: Array<MAP_POST_FIELDS>; } | null; };
  'user(userEid: ?) {followees(first: 30) {USER_DEFAULT_FIELDS followed}}': (userEid: string | null) => { user: { followees: Array<USER_DEFAULT_FIELDS & { followed: boolean; }>; } | null; };
  'user(userEid: ?) {followees(first: 20, after: ?) {USER_DEFAULT_FIELDS followed}}': (userEid: string | null, after: string | null) => { user: { followees: Array<USER_DEFAULT_FIELDS & { followed: boolean; }>; } | null; };
  'user(userEid: ?) {followers(first: 30) {USER_DEFAULT_FIELDS followed}}': (userEid: string | null) => { user: { followers: Array<USER_DEFAULT_FIELDS & { followed: boolean; }>; } | null; };
  'user(userEid: ?) {followers(first: 20, after: ?) {USER_DEFAULT_FIELDS followed}}': (userEid: string | null, after: string | null) => { user: { followers: Array<USER_DEFAULT_FIELDS & { followed: boolean; }>; } | null; };
  'user(userEid: ?) {mostActiveZonesOrThemes(first: 50) {type eid name postsCount defaultPhoto {uriSmallSquare} zoomLevel location {latitude longitude}}}': (userEid: string | null) => { user: { mostActiveZonesOrThemes: Array<{ type: ZoneOrThemeType; eid: string; name: string; postsCount: number; defaultPhoto: { uriSmallSquare: string; } | null; zoomLevel: number | null; location: { latitude: number; longitude: number; } | null; }>; } | null; };
  'user(userEid: ?) {pushNotificationEnabledLike pushNotificationEnabledCommentOrMention pushNotificationEnabledFollow pushNotificationEnabledZoneMasterRanking pushNotificationEnabledEvent}': (userEid: string | null) => { user: { pushNotificationEnabledLike: boolean; pushNotificationEnabledCommentOrMention: boolean; pushNotificationEnabledFollow: boolean; pushNotificationEnabledZoneMasterRanking: boolean; pushNotificationEnabledEvent: boolean; } | null; };
  'me {updatePushNotificationEnabledLike(enabled: ?)}': (enabled: boolean) => { me: { updatePushNotificationEnabledLike: boolean; }; };
  'me {updatePushNotificationEnabledCommentOrMention(enabled: ?)}': (enabled: boolean) => { me: { updatePushNotificationEnabledCommentOrMention: boolean; }; };
  'me {updatePushNotificationEnabledFollow(enabled: ?)}': (enabled: boolean) => { me: { updatePushNotificationEnabledFollow: boolean; }; };
  'me {updatePushNotificationEnabledZoneMasterRanking(enabled: ?)}': (enabled: boolean) => { me: { updatePushNotificationEnabledZoneMasterRanking: boolean; }; };
  'me {updatePushNotificationEnabledEvent(enabled: ?)}': (enabled: boolean) => { me: { updatePushNotificationEnabledEvent: boolean; }; };
  'me {updatePushNotifictionStatus(status: ?)}': (status: PushPermission) => { me: { updatePushNotifictionStatus: boolean; }; };
  'me {updateDeviceToken(token: ?)}': (token: string) => { me: { updateDeviceToken: boolean; }; };
  'me {reviewRequestShown()}': () => { me: { reviewRequestShown: boolean; }; };
  'me {setPassword(newPassword: ?)}': (newPassword: string) => { me: { setPassword: string; }; };
  'me {checkPassword(password: ?)}': (password: string) => { me: { checkPassword: string; }; };
  'me {updateLogin(login: ?, password: ?)}': (login: string, password: string) => { me: { updateLogin: string; }; };
  'me {updatePassword(newPassword: ?, password: ?)}': (newPassword: string, password: string) => { me: { updatePassword: string; }; };
  'me {sendUpdateMobileNumberConfirmationNumber(countryCallingCode: ?, mobileNumber: ?, password: ?) {success errorCode}}': (countryCallingCode: string, mobileNumber: string, password: string) => { me: { sendUpdateMobileNumberConfirmationNumber: { success: boolean; errorCode: string | null; }; }; };
  'me {updateMobileNumber(countryCallingCode: ?, mobileNumber: ?, confirmationNumber: ?, password: ?)  {success errorCode}}': (countryCallingCode: string, mobileNumber: string, confirmationNumber: string, password: string) => { me: { updateMobileNumber: { success: boolean; errorCode: string | null; }; }; };
  'me {sendPasswordResetConfirmationNumber}': () => { me: { sendPasswordResetConfirmationNumber: string; }; };
  'me {checkPasswordResetConfirmationNumber(confirmationNumber: ?)}': (confirmationNumber: string) => { me: { checkPasswordResetConfirmationNumber: string; }; };
  'me {resetPassword(newPassword: ?, confirmationNumber: ?)}': (newPassword: string, confirmationNumber: string) => { me: { resetPassword: string; }; };
  'me {sendQuitConfirmationNumber}': () => { me: { sendQuitConfirmationNumber: string; }; };
  'me {quit(confirmationNumber: ?, type: ?, description: ?)}': (confirmationNumber: string, type: QuitReason, description: string) => { me: { quit: string; }; };
  'me {updateUserInfo(gender: ?, birthYear: ?, birthMonth: ?, birthDay: ?, blockExternalSearch: ?) {gender birthDate blockExternalSearch}}': (gender: Gender, birthYear: number, birthMonth: number, birthDay: number, blockExternalSearch: boolean) => { me: { updateUserInfo: { gender: Gender; birthDate: string; blockExternalSearch: boolean; }; }; };
  'me {tmapSyncEnabled tablingSyncEnabled}': () => { me: { tmapSyncEnabled: boolean; tablingSyncEnabled: boolean; }; };
  'me {updateTmapSync(enabled: ?)}': (enabled: boolean) => { me: { updateTmapSync: boolean; }; };
  'me {updateTablingSync(enabled: ?)}': (enabled: boolean) => { me: { updateTablingSync: boolean; }; };
  'me {itemTags {name itemsCount} items {saved userItem {saved rating  memo savedAt updatedAt} eid name altName icon type keywords {name positive} defaultPhoto {uri uriSmallSquare} maker {eid name}}}': () => { me: { itemTags: Array<{ name: string; itemsCount: number; }>; items: Array<{ saved: boolean; userItem: { saved: boolean; rating: number; memo: string; savedAt: Moment | null; updatedAt: Moment | null; } | null; eid: string; name: string; altName: string; icon: ItemIcon; type: string; keywords: Array<{ name: string; positive: boolean; }>; defaultPhoto: { uri: string; uriSmallSquare: string; } | null; maker: { eid: string; name: string; } | null; }>; }; };
  'me {likedPosts(first: 10) {eid post {POST_ROW_FIELDS}}}': () => { me: { likedPosts: Array<{ eid: string; post: POST_ROW_FIELDS; }>; }; };
  'me {likedPosts(first: 10, after: ?) {eid post {POST_ROW_FIELDS}}}': (after: string | null) => { me: { likedPosts: Array<{ eid: string; post: POST_ROW_FIELDS; }>; }; };
  'me {placeRatingsCount(ratings: ?, typeKeyword: ?) placeRatings(ratings: ?, typeKeyword: ?, sortOrder: ?, first: 20) {mode rating ratingOld ratedAt tid place {PLACE_DEFAULT_FIELDS cityName}}}': (ratings: Array<number | string>, typeKeyword: string | null, ratings_: Array<number | string>, typeKeyword_: string | null, sortOrder: ArchiveSortOrder) => { me: { placeRatingsCount: number; placeRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment; tid: string; place: PLACE_DEFAULT_FIELDS & { cityName: string; }; }>; }; };
  'me {placeRatings(ratings: ?, typeKeyword: ?, sortOrder: ?, first: 20, after: ?) {mode rating ratingOld ratedAt tid place {PLACE_DEFAULT_FIELDS cityName}}}': (ratings: Array<number | string>, typeKeyword: string | null, sortOrder: ArchiveSortOrder, after: string | null) => { me: { placeRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment; tid: string; place: PLACE_DEFAULT_FIELDS & { cityName: string; }; }>; }; };
  'me {postPlacesCount(ratings: ?, typeKeyword: ?) postPlaces(ratings: ?, typeKeyword: ?, sortOrder: ?, first: 20) {tid post {defaultPhoto {uri} mode rating2 ratingOld createdAt} place {PLACE_DEFAULT_FIELDS cityName}}}': (ratings: Array<number | string>, typeKeyword: string | null, ratings_: Array<number | string>, typeKeyword_: string | null, sortOrder: ArchiveSortOrder) => { me: { postPlacesCount: number; postPlaces: Array<{ tid: string; post: { defaultPhoto: { uri: string; } | null; mode: RatingMode; rating2: number; ratingOld: OldRating | null; createdAt: Moment; }; place: PLACE_DEFAULT_FIELDS & { cityName: string; }; }>; }; };
  'me {postPlaces(ratings: ?, typeKeyword: ?, sortOrder: ?, first: 20, after: ?) {tid post {defaultPhoto {uri} mode rating2 ratingOld createdAt} place {PLACE_DEFAULT_FIELDS cityName}}}': (ratings: Array<number | string>, typeKeyword: string | null, sortOrder: ArchiveSortOrder, after: string | null) => { me: { postPlaces: Array<{ tid: string; post: { defaultPhoto: { uri: string; } | null; mode: RatingMode; rating2: number; ratingOld: OldRating | null; createdAt: Moment; }; place: PLACE_DEFAULT_FIELDS & { cityName: string; }; }>; }; };
  'me {pinnedPlacesCount(status: ?, typeKeyword: ?) pinnedPlaces(status: ?, typeKeyword: ?, sortOrder: ?, first: 20) {createdAt tid place {PLACE_DEFAULT_FIELDS userRating {mode rating ratingOld} cityName}}}': (status: PinStatusFilter, typeKeyword: string | null, status_: PinStatusFilter, typeKeyword_: string | null, sortOrder: ArchiveSortOrder) => { me: { pinnedPlacesCount: number; pinnedPlaces: Array<{ createdAt: Moment; tid: string; place: PLACE_DEFAULT_FIELDS & { userRating: { mode: RatingMode; rating: number; ratingOld: OldRating | null; } | null; cityName: string; }; }>; }; };
  'me {pinnedPlaces(status: ?, typeKeyword: ?, sortOrder: ?, first: 20, after: ?) {createdAt tid place {PLACE_DEFAULT_FIELDS userRating {mode rating ratingOld} cityName}}}': (status: PinStatusFilter, typeKeyword: string | null, sortOrder: ArchiveSortOrder, after: string | null) => { me: { pinnedPlaces: Array<{ createdAt: Moment; tid: string; place: PLACE_DEFAULT_FIELDS & { userRating: { mode: RatingMode; rating: number; ratingOld: OldRating | null; } | null; cityName: string; }; }>; }; };
  'me {itemRatingsCount(ratings: ?, icon: ?) itemRatings(ratings: ?, icon: ?, sortOrder: ?, first: 20) {mode rating ratingOld ratedAt tid item {ITEM_DEFAULT_FIELDS}}}': (ratings: Array<number | string>, icon: ItemIcon | null, ratings_: Array<number | string>, icon_: ItemIcon | null, sortOrder: ArchiveSortOrder) => { me: { itemRatingsCount: number; itemRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment; tid: string; item: ITEM_DEFAULT_FIELDS; }>; }; };
  'me {itemRatings(ratings: ?, icon: ?, sortOrder: ?, first: 20, after: ?) {mode rating ratingOld ratedAt tid item {ITEM_DEFAULT_FIELDS}}}': (ratings: Array<number | string>, icon: ItemIcon | null, sortOrder: ArchiveSortOrder, after: string | null) => { me: { itemRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; ratedAt: Moment; tid: string; item: ITEM_DEFAULT_FIELDS; }>; }; };
  'me {postItemsCount(ratings: ?, icon: ?) postItems(ratings: ?, icon: ?, sortOrder: ?, first: 20) {tid post {defaultPhoto {uri} mode rating2 ratingOld createdAt} item {ITEM_DEFAULT_FIELDS}}}': (ratings: Array<number | string>, icon: ItemIcon | null, ratings_: Array<number | string>, icon_: ItemIcon | null, sortOrder: ArchiveSortOrder) => { me: { postItemsCount: number; postItems: Array<{ tid: string; post: { defaultPhoto: { uri: string; } | null; mode: RatingMode; rating2: number; ratingOld: OldRating | null; createdAt: Moment; }; item: ITEM_DEFAULT_FIELDS; }>; }; };
  'me {postItems(ratings: ?, icon: ?, sortOrder: ?, first: 20, after: ?) {tid post {defaultPhoto {uri} mode rating2 ratingOld createdAt} item {ITEM_DEFAULT_FIELDS}}}': (ratings: Array<number | string>, icon: ItemIcon | null, sortOrder: ArchiveSortOrder, after: string | null) => { me: { postItems: Array<{ tid: string; post: { defaultPhoto: { uri: string; } | null; mode: RatingMode; rating2: number; ratingOld: OldRating | null; createdAt: Moment; }; item: ITEM_DEFAULT_FIELDS; }>; }; };
  'me {savedItemsCount(icon: ?) savedItems(icon: ?, sortOrder: ?, first: 20) {createdAt tid item {ITEM_DEFAULT_FIELDS userRating {mode rating ratingOld}}}}': (icon: ItemIcon | null, icon_: ItemIcon | null, sortOrder: ArchiveSortOrder) => { me: { savedItemsCount: number; savedItems: Array<{ createdAt: Moment; tid: string; item: ITEM_DEFAULT_FIELDS & { userRating: { mode: RatingMode; rating: number; ratingOld: OldRating | null; } | null; }; }>; }; };
  'me {savedItems(icon: ?, sortOrder: ?, first: 20, after: ?) {createdAt tid item {ITEM_DEFAULT_FIELDS userRating {mode rating ratingOld}}}}': (icon: ItemIcon | null, sortOrder: ArchiveSortOrder, after: string | null) => { me: { savedItems: Array<{ createdAt: Moment; tid: string; item: ITEM_DEFAULT_FIELDS & { userRating: { mode: RatingMode; rating: number; ratingOld: OldRating | null; } | null; }; }>; }; };
  'me {pinnedPlaces(status: ?, typeKeyword: ?, sortOrder: ?, first: 1000) {tid place {MAP_PLACE_FIELDS}}}': (status: PinStatusFilter, typeKeyword: string | null, sortOrder: ArchiveSortOrder) => { me: { pinnedPlaces: Array<{ tid: string; place: MAP_PLACE_FIELDS; }>; }; };
  'me {pinnedPlaces(status: ?, typeKeyword: ?, sortOrder: ?, first: 1000, after: ?) {tid place {MAP_PLACE_FIELDS}}}': (status: PinStatusFilter, typeKeyword: string | null, sortOrder: ArchiveSortOrder, after: string | null) => { me: { pinnedPlaces: Array<{ tid: string; place: MAP_PLACE_FIELDS; }>; }; };
  'me {permanentlyClosedPinsCount}': () => { me: { permanentlyClosedPinsCount: number; }; };
  'me {deletePermanentlyClosedPins}': () => { me: { deletePermanentlyClosedPins: boolean; }; };
  'me {deleteOldPins(count: ?)}': (count: number) => { me: { deleteOldPins: boolean; }; };
  'places {place(placeEid: ?, loadFriendRatingsOrPins: true) {PLACE_PAGE_FIELDS posts(sortKey: ?, first: 3) {POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}}}': (placeEid: string | null, sortKey: PostSortKey) => { places: { place: PLACE_PAGE_FIELDS & { posts: Array<POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE>; } | null; }; };
  'places {place(placeGid: ?, loadFriendRatingsOrPins: true) {PLACE_PAGE_FIELDS posts(sortKey: ?, first: 3) {POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}}}': (placeGid: string | null, sortKey: PostSortKey) => { places: { place: PLACE_PAGE_FIELDS & { posts: Array<POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE>; } | null; }; };
  'places {place(placeEid: ?) {posts(sortKey: ?, first: 10) {POST_ROW_FIELDS}}}': (placeEid: string | null, sortKey: PostSortKey) => { places: { place: { posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'places {place(placeEid: ?) {posts(sortKey: ?, first: 10, offset: ?) {POST_ROW_FIELDS}}}': (placeEid: string | null, sortKey: PostSortKey, offset: number | null) => { places: { place: { posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'places {place(placeEid: ?) {eid name photosCount photosCountFood photosCountInterior photosCountExterior }}': (placeEid: string | null) => { places: { place: { eid: string; name: string; photosCount: number; photosCountFood: number; photosCountInterior: number; photosCountExterior: number; } | null; }; };
  'places {place(placeEid: ?) {eid name photos(first: 48) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (placeEid: string | null) => { places: { place: { eid: string; name: string; photos: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'places {place(placeEid: ?) {eid name photos(first:48, after:?) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (placeEid: string | null, after: string | null) => { places: { place: { eid: string; name: string; photos: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'places {place(placeEid: ?) {eid name photosFood(first: 48) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (placeEid: string | null) => { places: { place: { eid: string; name: string; photosFood: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'places {place(placeEid: ?) {eid name photosFood(first:48, after:?) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (placeEid: string | null, after: string | null) => { places: { place: { eid: string; name: string; photosFood: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'places {place(placeEid: ?) {eid name photosInterior(first: 48) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (placeEid: string | null) => { places: { place: { eid: string; name: string; photosInterior: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'places {place(placeEid: ?) {eid name photosInterior(first:48, after:?) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (placeEid: string | null, after: string | null) => { places: { place: { eid: string; name: string; photosInterior: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'places {place(placeEid: ?) {eid name photosExterior(first: 48) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (placeEid: string | null) => { places: { place: { eid: string; name: string; photosExterior: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'places {place(placeEid: ?) {eid name photosExterior(first:48, after:?) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (placeEid: string | null, after: string | null) => { places: { place: { eid: string; name: string; photosExterior: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'places {place(placeEid: ?, loadFriendRatings: true) {friendRatingsCount friendRatings(first: 20) {mode rating ratingOld user {USER_DEFAULT_FIELDS}}}}': (placeEid: string | null) => { places: { place: { friendRatingsCount: number; friendRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; user: USER_DEFAULT_FIELDS; }>; } | null; }; };
  'places {place(placeEid: ?, loadFriendRatings: true) {friendRatingsCount friendRatings(first: 20, offset: ?) {mode rating ratingOld user {USER_DEFAULT_FIELDS}}}}': (placeEid: string | null, offset: number | null) => { places: { place: { friendRatingsCount: number; friendRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; user: USER_DEFAULT_FIELDS; }>; } | null; }; };
  'places {place(placeEid: ?, loadFriendPins: true) {friendPinsCount friendPins(first: 20) {user {USER_DEFAULT_FIELDS}}}}': (placeEid: string | null) => { places: { place: { friendPinsCount: number; friendPins: Array<{ user: USER_DEFAULT_FIELDS; }>; } | null; }; };
  'places {place(placeEid: ?, loadFriendPins: true) {friendPinsCount friendPins(first: 20, offset: ?) {user {USER_DEFAULT_FIELDS}}}}': (placeEid: string | null, offset: number | null) => { places: { place: { friendPinsCount: number; friendPins: Array<{ user: USER_DEFAULT_FIELDS; }>; } | null; }; };
  'places {place(placeEid: ?) {userPosts(first: 10) {tid POST_ROW_FIELDS}}}': (placeEid: string | null) => { places: { place: { userPosts: Array<POST_ROW_FIELDS & { tid: string; }>; } | null; }; };
  'places {place(placeEid: ?) {userPosts(first: 10, after: ?) {POST_ROW_FIELDS}}}': (placeEid: string | null, after: string | null) => { places: { place: { userPosts: Array<POST_ROW_FIELDS>; } | null; }; };
  'places {place(placeEid: ?) {name altName branch PLACE_INFO_FIELDS}}': (placeEid: string | null) => { places: { place: PLACE_INFO_FIELDS & { name: string; altName: string; branch: string; } | null; }; };
  'places {place(placeEid: ?) {name translatedName altName branch translatedBranch PLACE_INFO_FIELDS}}': (placeEid: string | null) => { places: { place: PLACE_INFO_FIELDS & { name: string; translatedName: string; altName: string; branch: string; translatedBranch: string; } | null; }; };
  'places {place(placeEid: ?) {name translatedNameEnglish translatedName altName branch translatedBranchEnglish translatedBranch PLACE_INFO_FIELDS}}': (placeEid: string | null) => { places: { place: PLACE_INFO_FIELDS & { name: string; translatedNameEnglish: string; translatedName: string; altName: string; branch: string; translatedBranchEnglish: string; translatedBranch: string; } | null; }; };
  'places {place(placeEid: ?) {name translatedNameEnglish altName branch translatedBranchEnglish PLACE_INFO_FIELDS}}': (placeEid: string | null) => { places: { place: PLACE_INFO_FIELDS & { name: string; translatedNameEnglish: string; altName: string; branch: string; translatedBranchEnglish: string; } | null; }; };
  'places {place(placeEid: ?) {floorCustom}}': (placeEid: string | null) => { places: { place: { floorCustom: string; } | null; }; };
  'places {place(placeEid: ?) {timezoneOffset businessHours {weeklyHoliday {type weeklyClosingWeekdays monthlyClosingWeeks monthlyClosingWeekdays other} regularHoliday traditionalHoliday weeklyBusinessHours {no daysOfWeek {monday tuesday wednesday thursday friday saturday sunday} openTime {startingHour startingMinute endingHour endingMinute} breakTime {startingHour startingMinute endingHour endingMinute}} holidayBusinessHour {openTime {startingHour startingMinute endingHour endingMinute} breakTime {startingHour startingMinute endingHour endingMinute}} vacation {startingDate {year month day} endingDate {year month day}}}}}': (placeEid: string | null) => { places: { place: { timezoneOffset: number; businessHours: { weeklyHoliday: { type: WeeklyHolidayType; weeklyClosingWeekdays: Array<Weekday> | null; monthlyClosingWeeks: Array<WeekOfMonth> | null; monthlyClosingWeekdays: Array<Weekday> | null; other: string | null; }; regularHoliday: RegularHoliday | null; traditionalHoliday: TraditionalHoliday | null; weeklyBusinessHours: Array<{ no: number; daysOfWeek: { monday: boolean; tuesday: boolean; wednesday: boolean; thursday: boolean; friday: boolean; saturday: boolean; sunday: boolean; }; openTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; }; breakTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; } | null; }>; holidayBusinessHour: { openTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; }; breakTime: { startingHour: number; startingMinute: number; endingHour: number; endingMinute: number; } | null; } | null; vacation: { startingDate: { year: number; month: number; day: number; }; endingDate: { year: number; month: number; day: number; }; } | null; }; } | null; }; };
  'places {place(placeEid: ?) {positiveKeywords {name positive} automaticKeywords {name positive}}}': (placeEid: string | null) => { places: { place: { positiveKeywords: Array<{ name: string; positive: boolean; }>; automaticKeywords: Array<{ name: string; positive: boolean; }>; } | null; }; };
  'places {placesInSpace(spaceId: ?) {PLACE_ROW_FIELDS}}': (spaceId: number) => { places: { placesInSpace: Array<PLACE_ROW_FIELDS>; }; };
  'places {rate(placeEid: ?, rating: ?) {RATE_PLACE_FIELDS}}': (placeEid: string, rating: number) => { places: { rate: RATE_PLACE_FIELDS; }; };
  'places {cancelRating(placeEid: ?) {RATE_PLACE_FIELDS}}': (placeEid: string) => { places: { cancelRating: RATE_PLACE_FIELDS; }; };
  'places {pin(placeEid: ?, postEid: ?) {PIN_PLACE_FIELDS}}': (placeEid: string, postEid: string | null) => { places: { pin: PIN_PLACE_FIELDS | null; }; };
  'places {updatePin(placeEid: ?, memo: ?, linkUrl: ?) {PIN_PLACE_FIELDS}}': (placeEid: string, memo: string, linkUrl: string) => { places: { updatePin: PIN_PLACE_FIELDS | null; }; };
  'places {unpin(placeEid: ?)}': (placeEid: string) => { places: { unpin: boolean; }; };
  'places {createPlace(name: ?, altName: ?, branch: ?, nameTranslationDataJson: ?, branchTranslationDataJson: ?, icon: ?, type: ?, subtype: ?, floorType: ?, floorNo: ?, floorCustom: ?, number: ?, snsUrl: ?, countryCallingCode: ?, phoneNumber: ?, addressDataJson: ?, spaceType: ?, spaceId: ?, spaceName: ?, googleId: ?) {PLACE_ROW_FIELDS}}': (name: string, altName: string, branch: string, nameTranslationDataJson: string, branchTranslationDataJson: string, icon: PlaceIcon, type: string, subtype: string, floorType: FloorType, floorNo: number, floorCustom: string, number: string, snsUrl: string, countryCallingCode: string | null, phoneNumber: string, addressDataJson: string, spaceType: string, spaceId: number, spaceName: string, googleId: string | null) => { places: { createPlace: PLACE_ROW_FIELDS; }; };
  'places {updatePlaceKeywords(placeEid: ?, userAddedKeywords: ?, userRemovedKeywords: ?) {keywords {name positive}}}': (placeEid: string, userAddedKeywords: Array<string>, userRemovedKeywords: Array<string>) => { places: { updatePlaceKeywords: { keywords: Array<{ name: string; positive: boolean; }>; }; }; };
  'places {updatePlaceInfo(placeEid: ?, name: ?, altName: ?, branch: ?, nameTranslationDataJson: ?, branchTranslationDataJson: ?,icon: ?, type: ?, subtype: ?, countryCallingCode: ?, phoneNumber: ?, addressDataJson: ?, spaceType: ?, spaceId: ?, spaceName: ?, floorType: ?, floorNo: ?, floorCustom: ?, number: ?, snsUrl: ?)}': (placeEid: string, name: string, altName: string, branch: string, nameTranslationDataJson: string, branchTranslationDataJson: string, icon: PlaceIcon, type: string, subtype: string, countryCallingCode: string | null, phoneNumber: string, addressDataJson: string, spaceType: string, spaceId: number, spaceName: string, floorType: FloorType, floorNo: number, floorCustom: string | null, number: string, snsUrl: string) => { places: { updatePlaceInfo: boolean; }; };
  'places {updateOperationInfo(placeEid: ?, operationType: ?, bookingType: ?, remarks: ?)}': (placeEid: string, operationType: string, bookingType: BookingType | null, remarks: RemarksInput) => { places: { updateOperationInfo: boolean; }; };
  'places {updateMenu(placeEid: ?, menu: ?)}': (placeEid: string, menu: Array<MenuEntryInput>) => { places: { updateMenu: boolean; }; };
  'places {updateBusinessHours(placeEid: ?, businessHours: ?)}': (placeEid: string, businessHours: BusinessHoursInput) => { places: { updateBusinessHours: boolean; }; };
  'places {reportClosed(placeEid: ?, checkMethod: ?, etcText: ?)}': (placeEid: string, checkMethod: ClosureCheckMethod, etcText: string) => { places: { reportClosed: boolean; }; };
  'places {reportOther(placeEid: ?, type: ?, text: ?)}': (placeEid: string, type: PlaceReportType, text: string) => { places: { reportOther: boolean; }; };
  'items {item(itemEid: ?, loadFriendRatingsOrSaves: true) {ITEM_PAGE_FIELDS posts(sortKey: ?, first: 3) {POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}}}': (itemEid: string | null, sortKey: PostSortKey) => { items: { item: ITEM_PAGE_FIELDS & { posts: Array<POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE>; } | null; }; };
  'items {item(itemGid: ?, loadFriendRatingsOrSaves: true) {ITEM_PAGE_FIELDS posts(sortKey: ?, first: 3) {POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE}}}': (itemGid: string | null, sortKey: PostSortKey) => { items: { item: ITEM_PAGE_FIELDS & { posts: Array<POST_ROW_FIELDS_FOR_PLACE_OR_ITEM_PAGE>; } | null; }; };
  'items {item(itemEid: ?) {posts(sortKey: ?, first: 10) {POST_ROW_FIELDS}}}': (itemEid: string | null, sortKey: PostSortKey) => { items: { item: { posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'items {item(itemEid: ?) {posts(sortKey: ?, first: 10, offset: ?) {POST_ROW_FIELDS}}}': (itemEid: string | null, sortKey: PostSortKey, offset: number | null) => { items: { item: { posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'items {item(itemEid: ?) {userPosts(first: 1) {tid POST_ROW_FIELDS}}}': (itemEid: string | null) => { items: { item: { userPosts: Array<POST_ROW_FIELDS & { tid: string; }>; } | null; }; };
  'items {item(itemEid: ?) {userPosts(first: 10, after: ?) {POST_ROW_FIELDS}}}': (itemEid: string | null, after: string | null) => { items: { item: { userPosts: Array<POST_ROW_FIELDS>; } | null; }; };
  'items {item(itemEid: ?) {eid photos(first: 48) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}} photosCount}}': (itemEid: string | null) => { items: { item: { eid: string; photos: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; photosCount: number; } | null; }; };
  'items {item(itemEid: ?) {eid photos(first: 48, after:?) {eid uri width height post{eid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}}}}': (itemEid: string | null, after: string | null) => { items: { item: { eid: string; photos: Array<{ eid: string; uri: string; width: number; height: number; post: { eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; } | null; }>; } | null; }; };
  'items {item(itemEid: ?) {name altName icon type maker {eid name} url}}': (itemEid: string | null) => { items: { item: { name: string; altName: string; icon: ItemIcon; type: string; maker: { eid: string; name: string; } | null; url: string; } | null; }; };
  'items {item(itemEid: ?, loadFriendRatings: true) {friendRatingsCount friendRatings(first: 20) {mode rating ratingOld user {USER_DEFAULT_FIELDS}}}}': (itemEid: string | null) => { items: { item: { friendRatingsCount: number; friendRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; user: USER_DEFAULT_FIELDS; }>; } | null; }; };
  'items {item(itemEid: ?, loadFriendRatings: true) {friendRatingsCount friendRatings(first: 20, offset: ?) {mode rating ratingOld user {USER_DEFAULT_FIELDS}}}}': (itemEid: string | null, offset: number | null) => { items: { item: { friendRatingsCount: number; friendRatings: Array<{ mode: RatingMode; rating: number; ratingOld: OldRating | null; user: USER_DEFAULT_FIELDS; }>; } | null; }; };
  'items {item(itemEid: ?, loadFriendSaves: true) {friendSavesCount friendSaves(first: 20) {user {USER_DEFAULT_FIELDS}}}}': (itemEid: string | null) => { items: { item: { friendSavesCount: number; friendSaves: Array<{ user: USER_DEFAULT_FIELDS; }>; } | null; }; };
  'items {item(itemEid: ?, loadFriendSaves: true) {friendSavesCount friendSaves(first: 20, offset: ?) {user {USER_DEFAULT_FIELDS}}}}': (itemEid: string | null, offset: number | null) => { items: { item: { friendSavesCount: number; friendSaves: Array<{ user: USER_DEFAULT_FIELDS; }>; } | null; }; };
  'items {item(itemEid: ?) {keywords {name positive}}}': (itemEid: string | null) => { items: { item: { keywords: Array<{ name: string; positive: boolean; }>; } | null; }; };
  'items {rate(itemEid: ?, rating: ?) {RATE_ITEM_FIELDS}}': (itemEid: string, rating: number) => { items: { rate: RATE_ITEM_FIELDS; }; };
  'items {cancelRating(itemEid: ?) {RATE_ITEM_FIELDS}}': (itemEid: string) => { items: { cancelRating: RATE_ITEM_FIELDS; }; };
  'items {save(itemEid: ?, postEid: ?) {SAVE_ITEM_FIELDS}}': (itemEid: string, postEid: string | null) => { items: { save: SAVE_ITEM_FIELDS | null; }; };
  'items {updateSave(itemEid: ?, memo: ?, linkUrl: ?) {SAVE_ITEM_FIELDS}}': (itemEid: string, memo: string, linkUrl: string) => { items: { updateSave: SAVE_ITEM_FIELDS | null; }; };
  'items {unsave(itemEid: ?)}': (itemEid: string) => { items: { unsave: boolean; }; };
  'items {createItem(name: ?, altName: ?, icon: ?, type: ?, makerEid: ?, url: ?) {saved userItem {rating memo savedAt ratedAt updatedAt} eid gid name nameUpdateReported makerUpdateReported makerNameUpdateReported altName icon type typeUpdateReported keywords {name positive} defaultPhoto {uri uriSmallSquare} maker {name} subparCount goodCount recommendCount photos(first: 4) {uri width height} photosCount postsCount url urlUpdateReported}}': (name: string, altName: string, icon: ItemIcon, type: string, makerEid: string, url: string) => { items: { createItem: { saved: boolean; userItem: { rating: number; memo: string; savedAt: Moment | null; ratedAt: Moment | null; updatedAt: Moment | null; } | null; eid: string; gid: string; name: string; nameUpdateReported: boolean; makerUpdateReported: boolean; makerNameUpdateReported: boolean; altName: string; icon: ItemIcon; type: string; typeUpdateReported: boolean; keywords: Array<{ name: string; positive: boolean; }>; defaultPhoto: { uri: string; uriSmallSquare: string; } | null; maker: { name: string; } | null; subparCount: number; goodCount: number; recommendCount: number; photos: Array<{ uri: string; width: number; height: number; }>; photosCount: number; postsCount: number; url: string; urlUpdateReported: boolean; }; }; };
  'items {updateItemInfo(itemEid: ?, name: ?, altName: ?, icon: ?, type: ?, makerEid: ?, url: ?)}': (itemEid: string, name: string, altName: string, icon: ItemIcon, type: string, makerEid: string, url: string) => { items: { updateItemInfo: boolean; }; };
  'items {updateItemKeywords(itemEid: ?, userAddedKeywords: ?, userRemovedKeywords: ?) {keywords {name positive}}}': (itemEid: string, userAddedKeywords: Array<string>, userRemovedKeywords: Array<string>) => { items: { updateItemKeywords: { keywords: Array<{ name: string; positive: boolean; }>; }; }; };
  'items {createMaker(name: ?, altName: ?) {eid name altName profileImageUrl}}': (name: string, altName: string) => { items: { createMaker: { eid: string; name: string; altName: string; profileImageUrl: string | null; }; }; };
  'items {reportOther(itemEid: ?, type: ?, text: ?)}': (itemEid: string, type: ItemReportType, text: string) => { items: { reportOther: boolean; }; };
  'themes {recentlyUpdatedThemes {eid name defaultPhoto {uriSmallSquare}} largeTheme {randomRecentlyPopularItems(first: 10) { RECENTLY_POPULAR_ITEM_FIELDS }}} items {posts(first: 10) { POST_ROW_FIELDS }}': () => { themes: { recentlyUpdatedThemes: Array<{ eid: string; name: string; defaultPhoto: { uriSmallSquare: string; } | null; }>; largeTheme: { randomRecentlyPopularItems: Array<RECENTLY_POPULAR_ITEM_FIELDS> | null; } | null; }; items: { posts: Array<POST_ROW_FIELDS>; }; };
  'items {posts(first: 10, after: ?) { POST_ROW_FIELDS }}': (after: string | null) => { items: { posts: Array<POST_ROW_FIELDS>; }; };
  'catalog {recentItems(first: 7) {eid name icon type maker {name}}}': () => { catalog: { recentItems: Array<{ eid: string; name: string; icon: ItemIcon; type: string; maker: { name: string; } | null; }>; }; };
  'catalog {popularMakers {eid name profileImageUrl}}': () => { catalog: { popularMakers: Array<{ eid: string; name: string; profileImageUrl: string | null; }>; }; };
  'catalog {searchMakers(query: ?) {eid name profileImageUrl}}': (query: string) => { catalog: { searchMakers: Array<{ eid: string; name: string; profileImageUrl: string | null; }>; }; };
  'timeline {favoriteZones {zone {eid isFavorite name photoUrlSmall} updated} recommendedUsers { USER_DEFAULT_FIELDS followed} newCount posts(first: 10) { POST_ROW_FIELDS }}': () => { timeline: { favoriteZones: Array<{ zone: { eid: string; isFavorite: boolean; name: string; photoUrlSmall: string | null; }; updated: boolean; }>; recommendedUsers: Array<USER_DEFAULT_FIELDS & { followed: boolean; }>; newCount: number; posts: Array<POST_ROW_FIELDS>; }; };
  'timeline {posts(first: 10, after: ?) { POST_ROW_FIELDS }}': (after: string | null) => { timeline: { posts: Array<POST_ROW_FIELDS>; }; };
  'timeline {recommendedUsers { USER_DEFAULT_FIELDS followed} posts(last: 10, after: ?) { POST_ROW_FIELDS }}': (after: string | null) => { timeline: { recommendedUsers: Array<USER_DEFAULT_FIELDS & { followed: boolean; }>; posts: Array<POST_ROW_FIELDS>; }; };
  'timeline {checked(lastCheckedPostEid: ?)}': (lastCheckedPostEid: string) => { timeline: { checked: boolean; }; };
  'timeline {postInfo(postEid: ?) {likesCount commentsCount}}': (postEid: string) => { timeline: { postInfo: { likesCount: number; commentsCount: number; } | null; }; };
  'timeline {eventBanners {eid title imageUrl urlType url}} map {cell(latitude: ?, longitude: ?) {s2r18Index nearbyLargeZones {eid name} largeZone {eid countryNid name zoomLevel location {latitude longitude} randomRecentlyPopularPlaces { RECENTLY_POPULAR_PLACE_FIELDS } recommendedUsers(first: 10) {user { USER_DEFAULT_FIELDS followed} zonePostsCount} posts(first: 10) { POST_ROW_FIELDS }}}}': (latitude: number, longitude: number) => { timeline: { eventBanners: Array<{ eid: string; title: string; imageUrl: string; urlType: UrlType; url: string; }>; }; map: { cell: { s2r18Index: string | null; nearbyLargeZones: Array<{ eid: string; name: string; }>; largeZone: { eid: string; countryNid: string; name: string; zoomLevel: number; location: { latitude: number; longitude: number; }; randomRecentlyPopularPlaces: Array<RECENTLY_POPULAR_PLACE_FIELDS> | null; recommendedUsers: Array<{ user: USER_DEFAULT_FIELDS & { followed: boolean; }; zonePostsCount: number; }>; posts: Array<POST_ROW_FIELDS>; } | null; }; }; };
  'zones {zone(zoneEid: ?) {randomRecentlyPopularPlaces { RECENTLY_POPULAR_PLACE_FIELDS } recommendedUsers(first: 10) {user { USER_DEFAULT_FIELDS followed} zonePostsCount} posts(first: 10) { POST_ROW_FIELDS }}}': (zoneEid: string | null) => { zones: { zone: { randomRecentlyPopularPlaces: Array<RECENTLY_POPULAR_PLACE_FIELDS> | null; recommendedUsers: Array<{ user: USER_DEFAULT_FIELDS & { followed: boolean; }; zonePostsCount: number; }>; posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'home {posts(first: 10) { POST_ROW_FIELDS }}': () => { home: { posts: Array<POST_ROW_FIELDS>; }; };
  'home {posts(first: 10, after: ?) { POST_ROW_FIELDS }}': (after: string | null) => { home: { posts: Array<POST_ROW_FIELDS>; }; };
  'timeline {taggedPosts(tagName: ?, first: 10) {POST_ROW_FIELDS}}': (tagName: string) => { timeline: { taggedPosts: Array<POST_ROW_FIELDS>; }; };
  'timeline {taggedPosts(tagName: ?, first: 10, after: ?) {POST_ROW_FIELDS}}': (tagName: string, after: string | null) => { timeline: { taggedPosts: Array<POST_ROW_FIELDS>; }; };
  'timeline {deletePost(postEid: ?)}': (postEid: string) => { timeline: { deletePost: boolean; }; };
  'timeline {post(postEid: ?) {status post {POST_PAGE_FIELDS}}}': (postEid: string | null) => { timeline: { post: { status: PostStatus; post: POST_PAGE_FIELDS | null; }; }; };
  'timeline {post(userLogin: ?, postNo: ?) {status post {POST_PAGE_FIELDS}}}': (userLogin: string | null, postNo: number | null) => { timeline: { post: { status: PostStatus; post: POST_PAGE_FIELDS | null; }; }; };
  'timeline {post(postEid: ?) {status post {eid body photos {eid uri width height} type place {PLACE_DEFAULT_FIELDS} item {ITEM_DEFAULT_FIELDS} mode rating2 ratingOld}}}': (postEid: string | null) => { timeline: { post: { status: PostStatus; post: { eid: string; body: string; photos: Array<{ eid: string; uri: string; width: number; height: number; }>; type: PostType; place: PLACE_DEFAULT_FIELDS | null; item: ITEM_DEFAULT_FIELDS | null; mode: RatingMode; rating2: number; ratingOld: OldRating | null; } | null; }; }; };
  'timeline {likes(postEid: ?) {USER_DEFAULT_FIELDS followed}}': (postEid: string) => { timeline: { likes: Array<USER_DEFAULT_FIELDS & { followed: boolean; }>; }; };
  'timeline {likePost(postEid: ?) {liked likesCount commentsCount}}': (postEid: string) => { timeline: { likePost: { liked: boolean; likesCount: number; commentsCount: number; }; }; };
  'timeline {unlikePost(postEid: ?) {liked likesCount commentsCount}}': (postEid: string) => { timeline: { unlikePost: { liked: boolean; likesCount: number; commentsCount: number; }; }; };
  'timeline {createComment(postEid: ?, commentBody: ?) {comment {eid user {eid login name profileImageUrl profileImageThumbUrl} body likesCount createdAt} commentsCount likesCount}}': (postEid: string, commentBody: string) => { timeline: { createComment: { comment: { eid: string; user: { eid: string; login: string; name: string; profileImageUrl: string | null; profileImageThumbUrl: string | null; }; body: string; likesCount: number; createdAt: Moment; } | null; commentsCount: number; likesCount: number; }; }; };
  'timeline {updateComment(postEid: ?, commentEid: ?, commentBody: ?) {comment {eid user {eid login name profileImageUrl profileImageThumbUrl} body createdAt} commentsCount likesCount}}': (postEid: string, commentEid: string, commentBody: string) => { timeline: { updateComment: { comment: { eid: string; user: { eid: string; login: string; name: string; profileImageUrl: string | null; profileImageThumbUrl: string | null; }; body: string; createdAt: Moment; } | null; commentsCount: number; likesCount: number; }; }; };
  'timeline {deleteComment(postEid: ?, commentEid: ?) {deleted commentsCount likesCount}}': (postEid: string, commentEid: string) => { timeline: { deleteComment: { deleted: boolean; commentsCount: number; likesCount: number; }; }; };
  'timeline {likeComment(commentEid: ?) {liked likesCount}}': (commentEid: string) => { timeline: { likeComment: { liked: boolean; likesCount: number; }; }; };
  'timeline {unlikeComment(commentEid: ?) {liked likesCount}}': (commentEid: string) => { timeline: { unlikeComment: { liked: boolean; likesCount: number; }; }; };
  'reports {report(target: ?, sourceEid: ?, type: ?, data: ?)}': (target: ReportTarget, sourceEid: string, type: string, data: string) => { reports: { report: boolean; }; };
  'notifications {newCount notices {type eid read title body urlType url} notifications(first: 20) {eid type actioner {USER_DEFAULT_FIELDS followed} previewText previewPhoto {uriSmallSquare} data createdAt} commentsAndMentions(first: 20) {eid type actioner {USER_DEFAULT_FIELDS followed} previewText previewPhoto {uriSmallSquare} data createdAt}}': () => { notifications: { newCount: number; notices: Array<{ type: NoticeType; eid: string; read: boolean; title: string; body: string; urlType: UrlType; url: string; }>; notifications: Array<{ eid: string; type: NotificationType; actioner: USER_DEFAULT_FIELDS & { followed: boolean; } | null; previewText: string | null; previewPhoto: { uriSmallSquare: string; } | null; data: object | null; createdAt: Moment; }>; commentsAndMentions: Array<{ eid: string; type: NotificationType; actioner: USER_DEFAULT_FIELDS & { followed: boolean; } | null; previewText: string | null; previewPhoto: { uriSmallSquare: string; } | null; data: object | null; createdAt: Moment; }>; }; };
  'notifications {notifications(first: 20, after: ?) {eid type actioner {USER_DEFAULT_FIELDS followed} previewText previewPhoto {uriSmallSquare} data createdAt}}': (after: string | null) => { notifications: { notifications: Array<{ eid: string; type: NotificationType; actioner: USER_DEFAULT_FIELDS & { followed: boolean; } | null; previewText: string | null; previewPhoto: { uriSmallSquare: string; } | null; data: object | null; createdAt: Moment; }>; }; };
  'notifications {commentsAndMentions(first: 20, after: ?) {eid type actioner {USER_DEFAULT_FIELDS followed} previewText previewPhoto {uriSmallSquare} data createdAt}}': (after: string | null) => { notifications: { commentsAndMentions: Array<{ eid: string; type: NotificationType; actioner: USER_DEFAULT_FIELDS & { followed: boolean; } | null; previewText: string | null; previewPhoto: { uriSmallSquare: string; } | null; data: object | null; createdAt: Moment; }>; }; };
  'notifications {notices {type eid read title body urlType url} notifications(after: ?, last: 10) {eid type actioner {USER_DEFAULT_FIELDS followed} previewText previewPhoto {uriSmallSquare} data createdAt} commentsAndMentions(after: ?, last: 10) {eid type actioner {USER_DEFAULT_FIELDS followed} previewText previewPhoto {uriSmallSquare} data createdAt}}': (after: string | null, after_: string | null) => { notifications: { notices: Array<{ type: NoticeType; eid: string; read: boolean; title: string; body: string; urlType: UrlType; url: string; }>; notifications: Array<{ eid: string; type: NotificationType; actioner: USER_DEFAULT_FIELDS & { followed: boolean; } | null; previewText: string | null; previewPhoto: { uriSmallSquare: string; } | null; data: object | null; createdAt: Moment; }>; commentsAndMentions: Array<{ eid: string; type: NotificationType; actioner: USER_DEFAULT_FIELDS & { followed: boolean; } | null; previewText: string | null; previewPhoto: { uriSmallSquare: string; } | null; data: object | null; createdAt: Moment; }>; }; };
  'notifications {markNoticeAsRead(type: ?, eid: ?)}': (type: NoticeType, eid: string) => { notifications: { markNoticeAsRead: boolean; }; };
  'notifications {checked(lastCheckedNotificationEid: ?)}': (lastCheckedNotificationEid: string) => { notifications: { checked: boolean; }; };
  'map {cell(latitude: ?, longitude: ?) {info {countryNid} nearbySmallZones(first: 4) {eid name photoUrl location {latitude longitude} searchRadius}}}': (latitude: number, longitude: number) => { map: { cell: { info: { countryNid: string; } | null; nearbySmallZones: Array<{ eid: string; name: string; photoUrl: string | null; location: { latitude: number; longitude: number; }; searchRadius: number; }>; }; }; };
  'zones {largeZoneGroups {name largeZones {eid name}}} map {cell(latitude: ?, longitude: ?) {nearbySmallZones(first: 20) {eid name location {latitude longitude} searchRadius}}}': (latitude: number, longitude: number) => { zones: { largeZoneGroups: Array<{ name: string; largeZones: Array<{ eid: string; name: string; }>; }>; }; map: { cell: { nearbySmallZones: Array<{ eid: string; name: string; location: { latitude: number; longitude: number; }; searchRadius: number; }>; }; }; };
  'zones {zone(zoneEid: ?) {smallZones(sortOrder: ?) {eid name location {latitude longitude} searchRadius}}}': (zoneEid: string | null, sortOrder: ZoneSortOrder) => { zones: { zone: { smallZones: Array<{ eid: string; name: string; location: { latitude: number; longitude: number; }; searchRadius: number; }>; } | null; }; };
  'map {cell(latitude: ?, longitude: ?) {nearbySmallZones(first: 10) {eid name location {latitude longitude} searchRadius}}}': (latitude: number, longitude: number) => { map: { cell: { nearbySmallZones: Array<{ eid: string; name: string; location: { latitude: number; longitude: number; }; searchRadius: number; }>; }; }; };
  'zones {largeZoneGroups {name largeZones {eid name photoUrl}}}': () => { zones: { largeZoneGroups: Array<{ name: string; largeZones: Array<{ eid: string; name: string; photoUrl: string | null; }>; }>; }; };
  'zones {zone(zoneEid: ?) {eid gid isFavorite name countryNid zoomLevel location {latitude longitude} defaultPhoto {uriSmall} seasonRanking {seasonName enabled zoneMasters(first: 10) {user {USER_DEFAULT_FIELDS followed} no qualified uniqueEffectivePostsCount zonePostsCount}} recentlyPopularPlaces {RECENTLY_POPULAR_PLACE_FIELDS} newlyOpenedPlaces {PLACE_ROW_FIELDS} posts(first: 10) {POST_ROW_FIELDS} mostPopularPlaces(first: 10) {PLACE_DEFAULT_FIELDS}}}': (zoneEid: string | null) => { zones: { zone: { eid: string; gid: string; isFavorite: boolean; name: string; countryNid: string; zoomLevel: number; location: { latitude: number; longitude: number; }; defaultPhoto: { uriSmall: string; } | null; seasonRanking: { seasonName: string; enabled: boolean; zoneMasters: Array<{ user: USER_DEFAULT_FIELDS & { followed: boolean; }; no: number; qualified: boolean; uniqueEffectivePostsCount: number | null; zonePostsCount: number; }>; }; recentlyPopularPlaces: Array<RECENTLY_POPULAR_PLACE_FIELDS>; newlyOpenedPlaces: Array<PLACE_ROW_FIELDS>; posts: Array<POST_ROW_FIELDS>; mostPopularPlaces: Array<PLACE_DEFAULT_FIELDS>; } | null; }; };
  'zones {zone(zoneGid: ?) {eid gid isFavorite name countryNid zoomLevel location {latitude longitude} defaultPhoto {uriSmall} seasonRanking {seasonName enabled zoneMasters(first: 10) {user {USER_DEFAULT_FIELDS followed} no qualified uniqueEffectivePostsCount zonePostsCount}} recentlyPopularPlaces {RECENTLY_POPULAR_PLACE_FIELDS} newlyOpenedPlaces {PLACE_ROW_FIELDS} posts(first: 10) {POST_ROW_FIELDS} mostPopularPlaces(first: 10) {PLACE_DEFAULT_FIELDS}}}': (zoneGid: string | null) => { zones: { zone: { eid: string; gid: string; isFavorite: boolean; name: string; countryNid: string; zoomLevel: number; location: { latitude: number; longitude: number; }; defaultPhoto: { uriSmall: string; } | null; seasonRanking: { seasonName: string; enabled: boolean; zoneMasters: Array<{ user: USER_DEFAULT_FIELDS & { followed: boolean; }; no: number; qualified: boolean; uniqueEffectivePostsCount: number | null; zonePostsCount: number; }>; }; recentlyPopularPlaces: Array<RECENTLY_POPULAR_PLACE_FIELDS>; newlyOpenedPlaces: Array<PLACE_ROW_FIELDS>; posts: Array<POST_ROW_FIELDS>; mostPopularPlaces: Array<PLACE_DEFAULT_FIELDS>; } | null; }; };
  'zones {zone(zoneEid: ?) {posts(first: 10, after: ?) {POST_ROW_FIELDS}}}': (zoneEid: string | null, after: string | null) => { zones: { zone: { posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'zones {markFavorite(zoneEid: ?)}': (zoneEid: string) => { zones: { markFavorite: boolean; }; };
  'zones {unmarkFavorite(zoneEid: ?)}': (zoneEid: string) => { zones: { unmarkFavorite: boolean; }; };
  'themes {theme(themeEid: ?) {eid gid name bestThemeUsers(first: 10) {user {USER_DEFAULT_FIELDS followed} postsCount} randomPostsWithPhotos {eid user {eid login name profileImageThumbUrl} defaultPhoto {eid uri uriSmallSquare width height} photos {eid uri uriSmall width height} body rating} recentlyPopularItems(first: 10) {RECENTLY_POPULAR_ITEM_FIELDS} posts(first: 10) {POST_ROW_FIELDS}}}': (themeEid: string | null) => { themes: { theme: { eid: string; gid: string; name: string; bestThemeUsers: Array<{ user: USER_DEFAULT_FIELDS & { followed: boolean; }; postsCount: number; }>; randomPostsWithPhotos: Array<{ eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; defaultPhoto: { eid: string; uri: string; uriSmallSquare: string; width: number; height: number; } | null; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; }>; recentlyPopularItems: Array<RECENTLY_POPULAR_ITEM_FIELDS>; posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'themes {theme(themeGid: ?) {eid gid name bestThemeUsers(first: 10) {user {USER_DEFAULT_FIELDS followed} postsCount} randomPostsWithPhotos {eid user {eid login name profileImageThumbUrl} defaultPhoto {eid uri uriSmallSquare width height} photos {eid uri uriSmall width height} body rating} recentlyPopularItems(first: 10) {RECENTLY_POPULAR_ITEM_FIELDS} posts(first: 10) {POST_ROW_FIELDS}}}': (themeGid: string | null) => { themes: { theme: { eid: string; gid: string; name: string; bestThemeUsers: Array<{ user: USER_DEFAULT_FIELDS & { followed: boolean; }; postsCount: number; }>; randomPostsWithPhotos: Array<{ eid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; defaultPhoto: { eid: string; uri: string; uriSmallSquare: string; width: number; height: number; } | null; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; }>; recentlyPopularItems: Array<RECENTLY_POPULAR_ITEM_FIELDS>; posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'themes {theme(themeEid: ?) {posts(first: 10, after: ?) {POST_ROW_FIELDS}}}': (themeEid: string | null, after: string | null) => { themes: { theme: { posts: Array<POST_ROW_FIELDS>; } | null; }; };
  'themes {theme(themeEid: ?){eid name postsWithPhotos(first:48) {eid tid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}  }}': (themeEid: string | null) => { themes: { theme: { eid: string; name: string; postsWithPhotos: Array<{ eid: string; tid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; }>; } | null; }; };
  'themes {theme(themeEid: ?){eid name postsWithPhotos(first:48, after: ?) {eid tid user {eid login name profileImageThumbUrl} photos {eid uri uriSmall width height} body rating}  }}': (themeEid: string | null, after: string | null) => { themes: { theme: { eid: string; name: string; postsWithPhotos: Array<{ eid: string; tid: string; user: { eid: string; login: string; name: string; profileImageThumbUrl: string | null; }; photos: Array<{ eid: string; uri: string; uriSmall: string; width: number; height: number; }>; body: string; rating: number; }>; } | null; }; };
  'zones {rankingZones(countryNid: ?, latitude: ?, longitude: ?) {countryNid zoneEid zoneGid name} rankingZone(countryNid: ?, zoneGid: ?) {countryNid zoneEid zoneGid name randomRankingKeywords(rankingKeywordGid: ?) {eid gid name rankingKeywordName costRating costRatingOptions {eid gid name rankingKeywordName costRating}}}}': (countryNid: string, latitude: number, longitude: number, countryNid_: string, zoneGid: string | null, rankingKeywordGid: string | null) => { zones: { rankingZones: Array<{ countryNid: string; zoneEid: string; zoneGid: string; name: string; }>; rankingZone: { countryNid: string; zoneEid: string; zoneGid: string; name: string; randomRankingKeywords: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; costRatingOptions: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; }>; }>; } | null; }; };
  'zones {rankingZones(countryNid: ?, latitude: ?, longitude: ?) {countryNid zoneEid zoneGid name} rankingZone(countryNid: ?, zoneEid: ?) {countryNid zoneEid zoneGid name randomRankingKeywords {eid gid name rankingKeywordName costRating costRatingOptions {eid gid name rankingKeywordName costRating}}}}': (countryNid: string, latitude: number, longitude: number, countryNid_: string, zoneEid: string | null) => { zones: { rankingZones: Array<{ countryNid: string; zoneEid: string; zoneGid: string; name: string; }>; rankingZone: { countryNid: string; zoneEid: string; zoneGid: string; name: string; randomRankingKeywords: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; costRatingOptions: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; }>; }>; } | null; }; };
  'zones {rankingZone(countryNid: ?, zoneEid: ?) {countryNid zoneEid name randomRankingKeywords {eid gid name rankingKeywordName costRating costRatingOptions {eid gid name rankingKeywordName costRating}}}}': (countryNid: string, zoneEid: string | null) => { zones: { rankingZone: { countryNid: string; zoneEid: string; name: string; randomRankingKeywords: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; costRatingOptions: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; }>; }>; } | null; }; };
  'zones {rankingZone(countryNid: ?, zoneEid: ?) {countryNid zoneEid name randomRankingKeywords(rankingKeywordEid: ?) {eid gid name rankingKeywordName costRating costRatingOptions {eid gid name rankingKeywordName costRating}}}}': (countryNid: string, zoneEid: string | null, rankingKeywordEid: string | null) => { zones: { rankingZone: { countryNid: string; zoneEid: string; name: string; randomRankingKeywords: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; costRatingOptions: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; }>; }>; } | null; }; };
  'zones {rankingZone(countryNid: ?, zoneEid:?) {zoneEid name rankingKeywordGroups {nid name rankingKeywords {eid gid name rankingKeywordName costRatingOptions {eid gid name rankingKeywordName} defaultPhotoUrl}}}}': (countryNid: string, zoneEid: string | null) => { zones: { rankingZone: { zoneEid: string; name: string; rankingKeywordGroups: Array<{ nid: RankingKeywordGroupNid; name: string; rankingKeywords: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; costRatingOptions: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; }>; defaultPhotoUrl: string | null; }>; }>; } | null; }; };
  'zones {rankingZone(countryNid: ?, zoneEid:?) {zoneEid name rankingKeywordGroups {nid name rankingKeywords {eid gid rankingKeywordName costRatingOptions {eid gid name rankingKeywordName} defaultPhotoUrl}}}}': (countryNid: string, zoneEid: string | null) => { zones: { rankingZone: { zoneEid: string; name: string; rankingKeywordGroups: Array<{ nid: RankingKeywordGroupNid; name: string; rankingKeywords: Array<{ eid: string; gid: string; rankingKeywordName: string; costRatingOptions: Array<{ eid: string; gid: string; name: string; rankingKeywordName: string; }>; defaultPhotoUrl: string | null; }>; }>; } | null; }; };
  'zones {rankingZone(countryNid: ?, zoneEid: ?) {rankingKeyword(eid: ?) {eid name rankingKeywordName costRating places {PLACE_DEFAULT_FIELDS defaultPhotos {uri uriSmallSquare width height} zones {name} regionName ratingsCount}}}}': (countryNid: string, zoneEid: string | null, eid: string) => { zones: { rankingZone: { rankingKeyword: { eid: string; name: string; rankingKeywordName: string; costRating: CostRating | null; places: Array<PLACE_DEFAULT_FIELDS & { defaultPhotos: Array<{ uri: string; uriSmallSquare: string; width: number; height: number; }>; zones: Array<{ name: string; }>; regionName: string; ratingsCount: number; }>; } | null; } | null; }; };
}

/** The same for the search host. */
export interface SearchQueries {
  'map {cell(latitude: ?, longitude: ?) {fetchRestaurants(count: 30, radius: ?, sortKey: ?, isOpen: ?, minRatingScore: ?, costRatings: ?, attractive: ?, newlyOpened: ?, hasRoom: ?, parking: ?, booking: ?) {shortAddress radius places {no PLACE_ROW_FIELDS}}}}': (latitude: number, longitude: number, radius: number | null, sortKey: PlaceSortKey, isOpen: boolean, minRatingScore: string | null, costRatings: Array<CostRating> | null, attractive: boolean, newlyOpened: boolean, hasRoom: boolean, parking: boolean, booking: boolean) => { map: { cell: { fetchRestaurants: { shortAddress: string; radius: number; places: Array<PLACE_ROW_FIELDS & { no: number; }>; }; }; }; };
  'map {cell(latitude: ?, longitude: ?) {fetchRestaurants(count: 30, offset: ?, radius: ?, sortKey: ?, isOpen: ?, minRatingScore: ?, costRatings: ?, attractive: ?, newlyOpened: ?, hasRoom: ?, parking: ?, booking: ?) {radius places {no PLACE_ROW_FIELDS}}}}': (latitude: number, longitude: number, offset: number | null, radius: number | null, sortKey: PlaceSortKey, isOpen: boolean, minRatingScore: string | null, costRatings: Array<CostRating> | null, attractive: boolean, newlyOpened: boolean, hasRoom: boolean, parking: boolean, booking: boolean) => { map: { cell: { fetchRestaurants: { radius: number; places: Array<PLACE_ROW_FIELDS & { no: number; }>; }; }; }; };
  'zones {zone(zoneEid: ?) {fetchRestaurants(latitude: ?, longitude: ?, count: 30, sortKey: ?, isOpen: ?, minRatingScore: ?, typeKeyword: ?, costRatings: ?, attractive: ?, newlyOpened: ?, hasRoom: ?, parking: ?, booking: ?) {radius places {no PLACE_ROW_FIELDS}}}}': (zoneEid: string, latitude: number, longitude: number, sortKey: PlaceSortKey, isOpen: boolean, minRatingScore: string | null, typeKeyword: string | null, costRatings: Array<CostRating> | null, attractive: boolean, newlyOpened: boolean, hasRoom: boolean, parking: boolean, booking: boolean) => { zones: { zone: { fetchRestaurants: { radius: number; places: Array<PLACE_ROW_FIELDS & { no: number; }>; }; } | null; }; };
  'zones {zone(zoneEid: ?) {fetchRestaurants(latitude: ?, longitude: ?, count: 30, offset: ?, sortKey: ?, isOpen: ?, minRatingScore: ?, typeKeyword: ?, costRatings: ?, attractive: ?, newlyOpened: ?, hasRoom: ?, parking: ?, booking: ?) {radius places {no PLACE_ROW_FIELDS}}}}': (zoneEid: string, latitude: number, longitude: number, offset: number | null, sortKey: PlaceSortKey, isOpen: boolean, minRatingScore: string | null, typeKeyword: string | null, costRatings: Array<CostRating> | null, attractive: boolean, newlyOpened: boolean, hasRoom: boolean, parking: boolean, booking: boolean) => { zones: { zone: { fetchRestaurants: { radius: number; places: Array<PLACE_ROW_FIELDS & { no: number; }>; }; } | null; }; };
  'map {cell(latitude: ?, longitude: ?) {searchPlaces(query: ?, count: 30, radius: ?, sortKey: ?, isOpen: ?, minRatingScore: ?, costRatings: ?, attractive: ?, newlyOpened: ?, hasRoom: ?, parking: ?, booking: ?) {shortAddress radius places {no PLACE_ROW_FIELDS}}}}': (latitude: number, longitude: number, query: string, radius: number | null, sortKey: PlaceSortKey, isOpen: boolean, minRatingScore: string | null, costRatings: Array<CostRating> | null, attractive: boolean, newlyOpened: boolean, hasRoom: boolean, parking: boolean, booking: boolean) => { map: { cell: { searchPlaces: { shortAddress: string; radius: number; places: Array<PLACE_ROW_FIELDS & { no: number; }>; }; }; }; };
  'map {cell(latitude: ?, longitude: ?) {searchPlaces(query: ?, count: 30, offset: ?, radius: ?, sortKey: ?, isOpen: ?, minRatingScore: ?, costRatings: ?, attractive: ?, newlyOpened: ?, hasRoom: ?, parking: ?, booking: ?) {radius places {no PLACE_ROW_FIELDS}}}}': (latitude: number, longitude: number, query: string, offset: number | null, radius: number | null, sortKey: PlaceSortKey, isOpen: boolean, minRatingScore: string | null, costRatings: Array<CostRating> | null, attractive: boolean, newlyOpened: boolean, hasRoom: boolean, parking: boolean, booking: boolean) => { map: { cell: { searchPlaces: { radius: number; places: Array<PLACE_ROW_FIELDS & { no: number; }>; }; }; }; };
  'map {cell(latitude: ?, longitude: ?) {searchRegionsAndPlaces(query: ?) {type location {latitude longitude} shortAddress radius sortOrder places {PLACE_ROW_FIELDS} regions {eid name type label zoomLevel location {latitude longitude}}}}}': (latitude: number, longitude: number, query: string) => { map: { cell: { searchRegionsAndPlaces: { type: SearchResultType; location: { latitude: number; longitude: number; }; shortAddress: string; radius: number; sortOrder: string; places: Array<PLACE_ROW_FIELDS>; regions: Array<{ eid: string; name: string; type: string; label: string; zoomLevel: number; location: { latitude: number; longitude: number; }; }>; }; }; }; };
  'map {cell(latitude: ?, longitude: ?) {nearbyPlaces {PLACE_DEFAULT_FIELDS}}}': (latitude: number, longitude: number) => { map: { cell: { nearbyPlaces: Array<PLACE_DEFAULT_FIELDS>; }; }; };
  'map {cell(latitude: ?, longitude: ?) {autocompletePlaces(query: ?) {PLACE_DEFAULT_FIELDS}}}': (latitude: number, longitude: number, query: string) => { map: { cell: { autocompletePlaces: Array<PLACE_DEFAULT_FIELDS>; }; }; };
  'map {cell(latitude: ?, longitude: ?) {searchPlacesForPost(query: ?) {scope radius places {PLACE_DEFAULT_FIELDS}}}}': (latitude: number, longitude: number, query: string) => { map: { cell: { searchPlacesForPost: { scope: string; radius: number; places: Array<PLACE_DEFAULT_FIELDS>; }; }; }; };
  'map {cell(latitude: ?, longitude: ?) {autocompletePlaces(query: ?) {PLACE_DEFAULT_FIELDS} autocompleteKeywords(query: ?) {name}}}': (latitude: number, longitude: number, query: string, query_: string) => { map: { cell: { autocompletePlaces: Array<PLACE_DEFAULT_FIELDS>; autocompleteKeywords: Array<{ name: string; }>; }; }; };
  'catalog {autocompleteUserItems(query: ?) {item {eid name icon type maker {name}} saved}}': (query: string) => { catalog: { autocompleteUserItems: Array<{ item: { eid: string; name: string; icon: ItemIcon; type: string; maker: { name: string; } | null; }; saved: boolean; }>; }; };
  'catalog {searchItems(query: ?, sortOrder: ?) {scope count items {eid name altName icon type keywords {name positive}  maker {name} ratingsCount recommendCount goodCount subparCount defaultPhoto {uri uriSmallSquare width height}}}}': (query: string, sortOrder: ItemSortOrder) => { catalog: { searchItems: { scope: string; count: number; items: Array<{ eid: string; name: string; altName: string; icon: ItemIcon; type: string; keywords: Array<{ name: string; positive: boolean; }>; maker: { name: string; } | null; ratingsCount: number; recommendCount: number; goodCount: number; subparCount: number; defaultPhoto: { uri: string; uriSmallSquare: string; width: number; height: number; } | null; }>; }; }; };
  'catalog {searchItems(query: ?, sortOrder: ?) {scope count items {eid name altName icon type keywords {name positive}  maker {name} postsCount recommendCount goodCount subparCount defaultPhoto {uri uriSmallSquare width height}}}}': (query: string, sortOrder: ItemSortOrder) => { catalog: { searchItems: { scope: string; count: number; items: Array<{ eid: string; name: string; altName: string; icon: ItemIcon; type: string; keywords: Array<{ name: string; positive: boolean; }>; maker: { name: string; } | null; postsCount: number; recommendCount: number; goodCount: number; subparCount: number; defaultPhoto: { uri: string; uriSmallSquare: string; width: number; height: number; } | null; }>; }; }; };
  'catalog {autocompleteItems(query: ?) {eid name altName icon type maker {name} keywords {name positive} defaultPhoto {uri uriSmallSquare width height} postsCount recommendCount goodCount subparCount} autocompleteThemes(query: ?) {eid name defaultPhoto {uriSmall}} autocompleteKeywords(query: ?) {name}}': (query: string, query_: string, query__: string) => { catalog: { autocompleteItems: Array<{ eid: string; name: string; altName: string; icon: ItemIcon; type: string; maker: { name: string; } | null; keywords: Array<{ name: string; positive: boolean; }>; defaultPhoto: { uri: string; uriSmallSquare: string; width: number; height: number; } | null; postsCount: number; recommendCount: number; goodCount: number; subparCount: number; }>; autocompleteThemes: Array<{ eid: string; name: string; defaultPhoto: { uriSmall: string; } | null; }>; autocompleteKeywords: Array<{ name: string; }>; }; };
  'users {autocompleteUsers(query: ?) {USER_DEFAULT_FIELDS followed}}': (query: string) => { users: { autocompleteUsers: Array<USER_DEFAULT_FIELDS & { followed: boolean; }>; }; };
  'posts {autocompleteKeywords(query: ?) {name} autocompletePostTags(query: ?) {name}}': (query: string, query_: string) => { posts: { autocompleteKeywords: Array<{ name: string; }>; autocompletePostTags: Array<{ name: string; }>; }; };
  'posts {searchPosts(query: ?, first: 10) {scope count posts {POST_ROW_FIELDS}}}': (query: string) => { posts: { searchPosts: { scope: string; count: number; posts: Array<POST_ROW_FIELDS>; }; }; };
  'posts {searchPosts(query: ?, first: 10, after: ?) {posts {POST_ROW_FIELDS}}}': (query: string, after: string | null) => { posts: { searchPosts: { posts: Array<POST_ROW_FIELDS>; }; }; };
  'map {searchNaverPlaces(query: ?, latitude: ?, longitude: ?) {name addressText location {latitude longitude} address {type countryNid data text spaces {type id countryNid name location {longitude latitude} addressText placesCount points {longitude latitude}} location {longitude latitude}}}}': (query: string, latitude: number, longitude: number) => { map: { searchNaverPlaces: Array<{ name: string; addressText: string; location: { latitude: number; longitude: number; }; address: { type: AddressType; countryNid: string; data: string; text: string; spaces: Array<{ type: string; id: number; countryNid: string; name: string; location: { longitude: number; latitude: number; }; addressText: string; placesCount: number; points: Array<{ longitude: number; latitude: number; }>; }>; location: { longitude: number; latitude: number; }; }; }>; }; };
  'map {searchGooglePlaces(countryNid: ?, query: ?, latitude: ?, longitude: ?) {googleId name addressText location {latitude longitude} place {PLACE_ROW_FIELDS}}}': (countryNid: string, query: string, latitude: number, longitude: number) => { map: { searchGooglePlaces: Array<{ googleId: string; name: string; addressText: string; location: { latitude: number; longitude: number; }; place: PLACE_ROW_FIELDS | null; }>; }; };
  'map {fetchGooglePlaceDetail(googleId: ?) {googleId name nameEnglish phoneNumber address {type countryNid data text location {longitude latitude}}}}': (googleId: string) => { map: { fetchGooglePlaceDetail: { googleId: string; name: string; nameEnglish: string; phoneNumber: string; address: { type: AddressType; countryNid: string; data: string; text: string; location: { longitude: number; latitude: number; }; }; }; }; };
  'map {lookUpAddressAndMatchSpacesKorea(query: ?) {type countryNid spaces {type id countryNid name area location {longitude latitude} placesCount points {longitude latitude}} location {longitude latitude} zoomLevel text}}': (query: string) => { map: { lookUpAddressAndMatchSpacesKorea: Array<{ type: AddressType; countryNid: string; spaces: Array<{ type: string; id: number; countryNid: string; name: string; area: number; location: { longitude: number; latitude: number; }; placesCount: number; points: Array<{ longitude: number; latitude: number; }>; }>; location: { longitude: number; latitude: number; }; zoomLevel: number; text: string; }>; }; };
  'map {lookUpAddressAndLocation(countryNid: ?, query: ?) {type countryNid location {longitude latitude} zoomLevel text}}': (countryNid: string, query: string) => { map: { lookUpAddressAndLocation: Array<{ type: AddressType; countryNid: string; location: { longitude: number; latitude: number; }; zoomLevel: number; text: string; }>; }; };
  'map {cell(latitude: ?, longitude: ?) {lookupAddressByLocation {type countryNid data text location {longitude latitude}}}}': (latitude: number, longitude: number) => { map: { cell: { lookupAddressByLocation: { type: AddressType; countryNid: string; data: string; text: string; location: { longitude: number; latitude: number; }; } | null; }; }; };
  'map {cell(latitude: ?, longitude: ?) {info {countryNid} nearbySpaces {type id countryNid name location {longitude latitude} addressText placesCount points {longitude latitude}}}}': (latitude: number, longitude: number) => { map: { cell: { info: { countryNid: string; } | null; nearbySpaces: Array<{ type: string; id: number; countryNid: string; name: string; location: { longitude: number; latitude: number; }; addressText: string; placesCount: number; points: Array<{ longitude: number; latitude: number; }>; }>; }; }; };
  'map {cell(latitude: ?, longitude: ?) {info {countryNid} lookupAddressByLocation(latitude: ?, longitude: ?) {type countryNid data text location {longitude latitude}}}}': (latitude: number, longitude: number, latitude_: number | null, longitude_: number | null) => { map: { cell: { info: { countryNid: string; } | null; lookupAddressByLocation: { type: AddressType; countryNid: string; data: string; text: string; location: { longitude: number; latitude: number; }; } | null; }; }; };
}
