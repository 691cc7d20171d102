import type { PageComponent } from '../../core/definePage';
import type { AnyPage } from '../../ui/navigation/Navigator';

/**
 * The pages that are opened by name, with their files. A file is loaded when its page is first opened. In the
 * browser build all these files are in one folder, so their names have to be unique.
 */
const pages = {
  PlacePage: () => import('../../place/PlacePage'),
  PlacePhotosPage: () => import('../../place/PlacePhotosPage'),
  FriendRatingsOrPinsPage: () => import('../../place/FriendRatingsOrPinsPage'),
  PlaceUserPostsPage: () => import('../../place/PlaceUserPostsPage'),
  CostRatingInfoPage: () => import('../../place/CostRatingInfoPage'),
  PlaceMapPage: () => import('../../place/PlaceMapPage'),
  GooglePlaceMapPage: () => import('../../place_edit/address/FoundPlaceMapPages'),
  NaverPlaceMapPage: () => import('../../place_edit/address/FoundPlaceMapPages'),
  ItemPage: () => import('../../item/ItemPage'),
  ItemPhotosPage: () => import('../../item/ItemPhotosPage'),
  FriendRatingsOrSavesPage: () => import('../../item/FriendRatingsOrSavesPage'),
  ItemUserPostsPage: () => import('../../item/ItemUserPostsPage'),
  PostPage: () => import('../../post/PostPage'),
  PostLikesPage: () => import('../../post/PostLikesPage'),
  EditCommentPage: () => import('../../post/EditCommentPage'),
  ReportPostPage: () => import('../../post/ReportPage'),
  ReportCommentPage: () => import('../../post/ReportPage'),
  TaggedPostsPage: () => import('../../timeline/TaggedPostsPage'),
  TimelineSearchPage: () => import('../../search/TimelineSearchPage'),
  UserPage: () => import('../../profile/UserPage'),
  WebViewPage: () => import('../../ui/WebViewPage'),
  EditUserInfoPage: () => import('../../account/EditUserInfoPage'),
  EditProfilePage: () => import('../../profile/EditProfilePage'),
  PlaceArchivePage: () => import('../../archive/PlaceArchivePage'),
  ItemArchivePage: () => import('../../archive/ItemArchivePage'),
  ReportUserPage: () => import('../../post/ReportPage'),
  SelectSmallZonePage: () => import('../../home/SelectSmallZonePage'),
  ZonePage: () => import('../../zone/ZonePage'),
  ThemePage: () => import('../../zone/ThemePage'),
  RankingsPage: () => import('../../zone/RankingsPage'),
  RankingKeywordsPage: () => import('../../zone/RankingKeywordsPage'),
  WritePostPage: () => import('../../compose/WritePostPage'),
  EditPostPage: () => import('../../compose/EditPostPage'),
  SignupMobileNumberFormPage: () => import('../../auth/SignupMobileNumberFormPage'),
  MobileNumberFormPage: () => import('../../auth/MobileNumberFormPage'),
  EditPlaceInfoPage: () => import('../../place_edit/info/EditPlaceInfoPage'),
  EditBusinessHoursPage: () => import('../../place_edit/hours/EditBusinessHoursPage'),
  EditOperationInfoPage: () => import('../../place_edit/EditOperationInfoPage'),
  EditMenuPage: () => import('../../place_edit/menu/EditMenuPage'),
  EditPlaceKeywordsPage: () => import('../../place_edit/EditPlaceKeywordsPage'),
  ReportClosedPage: () => import('../../place_edit/ReportClosedPage'),
  ReportOtherPage: () => import('../../place_edit/ReportOtherPage'),
  EditItemInfoPage: () => import('../../item/EditItemInfoPage'),
  EditItemKeywordsPage: () => import('../../item/EditItemKeywordsPage'),
  ReportOtherItemPage: () => import('../../item/ReportOtherItemPage'),
  AddNewItemPage: () => import('../../item/AddNewItemPage'),
  AddNewPlacePage: () => import('../../place_edit/info/AddNewPlacePage'),
  FindAddressPage: () => import('../../place_edit/address/FindAddressPage'),
  FindNaverPlacePage: () => import('../../place_edit/address/FindNaverPlacePage'),
  FindGooglePlacePage: () => import('../../place_edit/address/FindGooglePlacePage'),
  ListPlacesInSpacePage: () => import('../../place_edit/address/ListPlacesInSpacePage'),
  SelectSpaceOrLocationOnMapPage: () =>
    import('../../place_edit/address/SelectSpaceOrLocationOnMapPage'),
};

export type PageName = keyof typeof pages;

type PageOf<Name extends PageName> =
  Awaited<ReturnType<(typeof pages)[Name]>> extends Record<Name, infer Page> ? Page : never;

/** The props that the opener of a page passes to it. */
export type PropsOf<Name extends PageName> =
  PageOf<Name> extends PageComponent<infer Props> ? Props : never;

export async function loadPage(name: PageName): Promise<AnyPage> {
  const file = (await pages[name]()) as Record<PageName, AnyPage>;
  return file[name];
}

/** Loads the pages that most users open next, so that the first tap does not have to wait for them. */
export async function preloadLikelyPages(): Promise<void> {
  const names = ['PlacePage', 'PostPage', 'UserPage', 'WritePostPage'] as const;
  await Promise.all(names.map(loadPage));
}
