import { createRef } from 'react';
import { makeMutable } from 'react-native-reanimated';
import { createNode } from '../core/createNode';
import { showFailureAlert } from '../core/failureAlert';
import { newestQuestion } from '../core/lateAnswers';
import { placeNews, postNews, postRemoved, together } from '../core/news';
import { nodeIndex } from '../core/nodeIndex';
import { updatePlaceInPosts, updatePostInPosts, withoutPost } from '../core/postLists';
import type { PlaceNews, RemovedPost } from '../core/postLists';
import { failureOf } from '../core/QueryError';
import { upToDate } from '../core/upToDate';
import type { NewsOf } from '../core/upToDate';
import type { ListHandle } from '../ui/List';
import { scrollToTop } from '../ui/scrollToTop';
import { afterSlide } from '../ui/afterSlide';
import { Navigator } from '../ui/Navigator';
import type { GestureHandle } from '../ui/Navigator';
import { SelectModal } from '../ui/SelectModal';
import { postOfPlace } from '../util/convertRecords';
import { uniqueItemsArray } from '../util/lists';
import type { PostSortKey } from '../util/questions';
import type { MapPlaceRecord, PlacePageRecord, PlaceRecord, PostRecord } from '../util/records';
import { makePlaceActions } from './placeActions';
import { placeSummary } from './placeSummary';
import { loadPlace, loadPlacePosts } from './placeQueries';
import type { PlaceWithPosts } from './placeQueries';

export interface PlacePageProps {
  /** The place is opened by its record's id, or by the short one that links have. */
  placeEid?: string;
  placeGid?: string;
  /** What the opener knows of the place already: little of it from the map, a name alone from a link. */
  place?: Partial<PlaceRecord> | MapPlaceRecord | null;
  /** The post from which the place was opened. */
  postEid?: string;
  referrer?: object | undefined;
}

/** A place as far as it is known: whole, or what the opener had. */
export type KnownPlace = MapPlaceRecord & Partial<PlacePageRecord>;

interface State {
  /** "LOADING", "LOADED", or the type of the error. */
  loadingStatus: string;
  errorStatusMessage: string;
  /** Shows until the place has loaded. */
  preview: KnownPlace | null;
  place: PlacePageRecord | null;
  posts: PostRecord[];
  postSortKey: PostSortKey;
  /** Posts are on their way. */
  isFetching: boolean;
  /** The photo on show at the top. */
  photoIndex: number;
  /** The page has slid in. */
  hasLanded: boolean;
}

/** The orders of the posts, as people choose them. */
export const postOrders: { value: PostSortKey; label: string }[] = [
  { value: 'latest', label: '최신순' },
  { value: 'best', label: '평점좋은순' },
  { value: 'worst', label: '평점나쁜순' },
];

/** What the page knows of its place; null while it knows nothing. */
export const knownPlace = ({ place, preview }: State): KnownPlace | null => place ?? preview;

/** Null while only a card on the map has told of the place, which knows no address or phone number. */
export const wholePlace = (place: KnownPlace): PlaceRecord | null =>
  place.countryNid === undefined ? null : (place as PlaceRecord);

export type PlacePageNode = ReturnType<typeof makePlacePage>;

const isPlace = (place: PlacePageProps['place']): place is KnownPlace =>
  place?.businessHours !== undefined;

function withPlaceNews<Held extends PlaceWithPosts>(held: Held, news: PlaceNews): Held {
  if (held.place.eid !== news.eid) return held;
  return {
    ...held,
    place: { ...held.place, ...news },
    posts: updatePlaceInPosts(held.posts, news),
  };
}

/** The viewer's own deleted post no longer counts for the place. */
function withoutRemovedPost(held: PlaceWithPosts, { eid, deletedFrom }: RemovedPost) {
  const posts = withoutPost(held.posts, eid);
  if (deletedFrom !== held.place.eid) return { ...held, posts };
  const { postsCount, userPostsCount, recentUserPost } = held.place;
  const place = {
    ...held.place,
    postsCount: postsCount - 1,
    userPostsCount: userPostsCount - 1,
    recentUserPost: recentUserPost?.eid === eid ? null : recentUserPost,
  };
  return { place, posts };
}

const newsOfPlace: NewsOf<PlaceWithPosts> = change =>
  together(
    placeNews.hear(news => change(held => withPlaceNews(held, news))),
    postNews.hear(news =>
      change(held => ({ ...held, posts: updatePostInPosts(held.posts, news) })),
    ),
    postRemoved.hear(post => change(held => withoutRemovedPost(held, post))),
  );

const noGesture = (): GestureHandle => ({ current: undefined });

export function makePlacePage(props: PlacePageProps) {
  const { placeEid, placeGid = '', postEid } = props;
  const { actions, modal, places, routes } = nodeIndex;
  const startPlace = newestQuestion();
  /** The posts on show are those asked for last. */
  const startPosts = newestQuestion();
  const keys = { place_eid: placeEid, place_gid: props.placeGid, post_eid: postEid };
  const state: State = {
    loadingStatus: 'LOADING',
    errorStatusMessage: '',
    preview: isPlace(props.place) ? props.place : null,
    place: null,
    posts: [],
    postSortKey: 'latest',
    isFetching: false,
    photoIndex: 0,
    hasLanded: false,
  };

  const page = createNode({
    state,
    /** The ids with which the page was opened, as its events name them. */
    keys,
    list: createRef<ListHandle>(),
    /** How far the list is scrolled. */
    scrollY: makeMutable(0),
    /** The height of the name's block, which the bar's title takes the place of; 0 until it stands. */
    nameHeight: makeMutable(0),
    /** The drag of the stars: the page itself must not move with it. */
    starRating: noGesture(),
    /** By which the posts on show are sorted. */
    sortedBy: state.postSortKey,
    stopHearing: () => {},

    componentDidMount() {
      actions.log('page_loaded', keys);
      this.stopHearing = together(
        placeNews.hear(this.updatePreview),
        newsOfPlace(update => {
          const { place, posts } = this.state;
          if (place) this.setState(update({ place, posts }));
        }),
      );
      routes.pushWaitForRef(this.starRating);
      void this.refresh();
      // An answer that waits for the same moment comes first: then all is drawn in one go.
      Navigator.runAfterAnimations(() => setTimeout(() => this.setState({ hasLanded: true })));
    },
    componentWillUnmount() {
      this.stopHearing();
      routes.popWaitForRef(this.starRating);
    },
    scrollUp(): boolean {
      return scrollToTop(this.list.current);
    },

    /** A finger has pushed another photo in, or let the same one slide back. */
    photoTurned(photoIndex: number) {
      const turned = photoIndex === this.state.photoIndex ? 'bounce_back' : photoIndex + 1;
      actions.log(`photo_scrolled:${turned}`, { place_eid: placeEid, place_gid: props.placeGid });
      this.setState({ photoIndex });
    },

    /** Loads the place and its first posts, or loads them anew. */
    async refresh(): Promise<void> {
      const isPlaceWanted = startPlace();
      const arePostsWanted = startPosts();
      const { postSortKey } = this.state;
      this.setState({ loadingStatus: 'LOADING', isFetching: true });
      try {
        const key = placeEid === undefined ? { gid: placeGid } : { eid: placeEid };
        const loading = afterSlide(loadPlace(key, postSortKey));
        const { place, posts } = await upToDate(loading, newsOfPlace);
        if (!isPlaceWanted()) return;
        actions.log('data_loaded:place', keys);
        const lastPhoto = Math.max(0, place.headerPhotos.length - 1);
        const photoIndex = Math.min(this.state.photoIndex, lastPhoto);
        this.setState({ loadingStatus: 'LOADED', place, photoIndex });
        if (arePostsWanted()) this.showPosts(posts, postSortKey);
        places.updatePlaceStatus(placeSummary(place));
      } catch (error) {
        if (!isPlaceWanted()) return;
        const { type, message } = failureOf(error);
        actions.log('data_load_failed:place', { ...keys, error: type });
        this.setState({ loadingStatus: type, errorStatusMessage: message });
        if (arePostsWanted()) this.setState({ isFetching: false });
      }
    },

    showPosts(posts: PostRecord[], sortKey: PostSortKey) {
      this.sortedBy = sortKey;
      this.setState({ posts, isFetching: false });
    },

    showSelectSortKey() {
      modal.openModalWithComponent(SelectModal<PostSortKey>, {
        title: '정렬',
        options: postOrders,
        selected: this.state.postSortKey,
        select: sortKey => void this.updateSortKey(sortKey),
      });
    },

    async updateSortKey(postSortKey: PostSortKey): Promise<void> {
      if (!this.state.place) return;
      this.setState({ postSortKey });
      await this.fetchPosts('place_posts', postSortKey, 0);
    },

    endReached() {
      actions.do(() => void this.fetchMorePlacePosts(), 'page_scroll:end_reached', {});
    },

    /** Asks for a further page, one at a time. */
    async fetchMorePlacePosts(): Promise<void> {
      const { posts, isFetching } = this.state;
      if (posts.length === 0 || isFetching) return;
      await this.fetchPosts('place_posts_more', this.sortedBy, posts.length);
    },

    async fetchPosts(
      name: 'place_posts' | 'place_posts_more',
      sortKey: PostSortKey,
      offset: number,
    ): Promise<void> {
      const { place } = this.state;
      if (!place) return;
      const isWanted = startPosts();
      const about = { place_eid: place.eid, sort_key: sortKey };
      this.setState({ isFetching: true });
      try {
        const loaded = await loadPlacePosts(place.eid, sortKey, offset);
        if (!isWanted()) return;
        actions.log(`data_loaded:${name}`, { ...about, posts_count: loaded.length });
        const posts = loaded.map(post => postOfPlace(post, this.state.place ?? place));
        const before = offset > 0 ? this.state.posts : [];
        this.showPosts(uniqueItemsArray([...before, ...posts]), sortKey);
      } catch (error) {
        if (!isWanted()) return;
        const failure = failureOf(error);
        actions.log(`data_load_failed:${name}`, { ...about, error: failure.type });
        this.setState({ isFetching: false });
        if (offset > 0) return; // the next drag at the end of the list asks again
        this.setState({ postSortKey: this.sortedBy });
        showFailureAlert(failure);
      }
    },

    /** Until the place has loaded, its news are about what the opener knew. */
    updatePreview(news: PlaceNews) {
      const { place, preview } = this.state;
      if (place || preview?.eid !== news.eid) return;
      this.setState({ preview: { ...preview, ...news } });
    },
  });
  return Object.assign(page, makePlaceActions(page));
}
