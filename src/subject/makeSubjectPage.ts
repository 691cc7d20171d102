import { createRef } from 'react';
import { makeMutable } from 'react-native-reanimated';
import {
  mergeSubscriptions,
  postEdited,
  postMoved,
  postRemoved,
  postUpdated,
  userUpdated,
} from '../core/appEvents';
import { createNode } from '../core/createNode';
import { showFailureAlert } from '../core/failureAlert';
import type { ListHandle } from '../core/ListHandle';
import { nodeIndex } from '../core/nodeIndex';
import { afterTransition } from '../core/pageTransitions';
import { updatePostInPosts, withoutPost } from '../core/postPatches';
import type { PostPatch, RemovedPost } from '../core/postPatches';
import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { withUserPatch } from '../core/withPatch';
import { settings } from '../platform/settings';
import { share } from '../platform/share';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { Navigator } from '../ui/navigation/Navigator';
import type { GestureHandle } from '../ui/navigation/Navigator';
import { SelectModal } from '../ui/popups/SelectModal';
import type { PostSortKey } from '../util/apiTypes';
import type { LoadingStatus } from '../util/errorTexts';
import { uniqueItemsArray } from '../util/lists';
import type { PostRecord } from '../util/records';
import type { KnownSubject, LoadedSubject, SubjectSource, SubjectWithPosts } from './subjectSource';

/** What a page is opened with. */
interface PageOptions<Known> {
  /** A subject is identified by its `eid` or, in links, by its short `gid`. */
  eid: string | undefined;
  gid: string | undefined;
  /** What the previous page already knows. */
  preview: Known | null;
  /** The post that the page was opened from. */
  postEid: string | undefined;
}

export interface SubjectState<Known, Subject> {
  loadingStatus: LoadingStatus;
  errorStatusMessage: string;
  /** Shown until the place or item has loaded. */
  preview: Known | null;
  subject: Subject | null;
  posts: PostRecord[];
  postSortKey: PostSortKey;
  /** True while posts are loading. */
  isFetching: boolean;
  /** True while the viewer's new pin or save is being sent. */
  isBookmarking: boolean;
  /** The index of the current photo at the top. */
  photoIndex: number;
  /** True after the page transition. */
  isTransitionDone: boolean;
}

/** The options for sorting the posts. */
export const postOrders: { value: PostSortKey; label: string }[] = [
  { value: 'latest', label: '최신순' },
  { value: 'best', label: '평점좋은순' },
  { value: 'worst', label: '평점나쁜순' },
];

/** The loaded place or item, or its preview; null if there is neither. */
export const knownSubject = <Known, Subject extends Known>({
  subject,
  preview,
}: SubjectState<Known, Subject>): Known | null => subject ?? preview;

/** Updates a post both in the list and, if it is the viewer's latest one, in `recentUserPost`. */
function withPostPatch<Subject extends LoadedSubject>(
  { subject, posts }: SubjectWithPosts<Subject>,
  patch: PostPatch,
) {
  const { recentUserPost } = subject;
  return {
    subject:
      recentUserPost?.eid === patch.eid
        ? { ...subject, recentUserPost: { ...recentUserPost, ...patch } }
        : subject,
    posts: updatePostInPosts(posts, patch),
  };
}

/** Removes a post that was deleted or moved. If it belonged to this subject, the counts change, too. */
function withoutRemovedPost<Subject extends LoadedSubject>(
  current: SubjectWithPosts<Subject>,
  { eid, deletedFrom }: RemovedPost,
) {
  const posts = withoutPost(current.posts, eid);
  if (deletedFrom !== current.subject.eid) return { ...current, posts };
  const { postsCount, userPostsCount, recentUserPost } = current.subject;
  const subject = {
    ...current.subject,
    postsCount: postsCount - 1,
    userPostsCount: userPostsCount - 1,
    recentUserPost: recentUserPost?.eid === eid ? null : recentUserPost,
  };
  return { subject, posts };
}

const noGesture = (): GestureHandle => ({ current: undefined });

/** The common type of the pages of places and items. */
export type SubjectPageNode = ReturnType<
  typeof makeSubjectPage<KnownSubject, LoadedSubject, { eid: string }>
>;

/** Loads a place or item with its posts, and keeps them up to date. */
export function makeSubjectPage<
  Known extends KnownSubject,
  Subject extends Known & LoadedSubject,
  Patch extends { eid: string },
>({ eid, gid, preview, postEid }: PageOptions<Known>, source: SubjectSource<Subject, Patch>) {
  const { actions, modal, routes } = nodeIndex;
  const { kind } = source;
  const beginSubjectRequest = latestOnly();
  /** Separate, so that sorting the posts does not cancel loading the subject. */
  const beginPostsRequest = latestOnly();
  const idParams = (subjectEid: string | undefined) => ({
    [`${kind}_eid`]: subjectEid,
    [`${kind}_gid`]: gid,
  });
  const ids = idParams(eid);
  const eventParams = { ...ids, post_eid: postEid };
  const state: SubjectState<Known, Subject> = {
    loadingStatus: 'LOADING',
    errorStatusMessage: '',
    preview,
    subject: null,
    posts: [],
    postSortKey: 'latest',
    isFetching: false,
    isBookmarking: false,
    photoIndex: 0,
    isTransitionDone: false,
  };

  const subscribeToSubject: SubscribeTo<SubjectWithPosts<Subject>> = change =>
    mergeSubscriptions(
      source.subjectUpdated.subscribe(patch =>
        change(({ subject, posts }) => ({
          subject: subject.eid === patch.eid ? { ...subject, ...patch } : subject,
          posts: source.updateInPosts(posts, patch),
        })),
      ),
      postUpdated.subscribe(patch => change(current => withPostPatch(current, patch))),
      userUpdated.subscribe(patch =>
        change(current => ({ ...current, posts: withUserPatch(current.posts, patch) })),
      ),
      postRemoved.subscribe(post => change(current => withoutRemovedPost(current, post))),
      postMoved.subscribe(({ movedFrom, ...post }) =>
        change(current =>
          current.subject.eid === movedFrom
            ? withoutRemovedPost(current, { ...post, deletedFrom: movedFrom })
            : current,
        ),
      ),
    );

  return createNode({
    state,
    kind,
    /** The ids that the page was opened with, as parameters of usage events. */
    ids,
    /** `ids` and the post that the page was opened from. */
    eventParams,
    /** The ids of a place or item, as parameters of usage events. */
    idParams,
    eventParamsOf: (subjectEid: string) => ({ ...idParams(subjectEid), post_eid: postEid }),
    list: createRef<ListHandle>(),
    /** The scroll position of the list. */
    scrollY: makeMutable(0),
    /** The height of the name on the page, which the title in the bar replaces; 0 before layout. */
    nameHeight: makeMutable(0),
    /** The gesture of the star rating. The back swipe waits for it. */
    starRating: noGesture(),
    /** The order of the visible posts. */
    sortedBy: state.postSortKey,
    unsubscribe: () => {},

    componentDidMount() {
      actions.log('page_loaded', eventParams);
      this.unsubscribe = mergeSubscriptions(
        source.subjectUpdated.subscribe(this.updatePreview),
        subscribeToSubject(update => {
          const { subject, posts } = this.state;
          if (subject) this.setState(update({ subject, posts }));
        }),
        postEdited.subscribe(({ place, item }) => void this.refreshSubject((place ?? item)?.eid)),
        postRemoved.subscribe(({ deletedFrom }) => void this.refreshSubject(deletedFrom)),
        postMoved.subscribe(({ movedFrom }) => void this.refreshSubject(movedFrom)),
      );
      routes.pushWaitForRef(this.starRating);
      void this.refresh();
      // Delayed once more, so that a response that also waits for the transition renders together with this.
      Navigator.runAfterAnimations(() =>
        setTimeout(() => this.setState({ isTransitionDone: true })),
      );
    },
    componentWillUnmount() {
      this.unsubscribe();
      routes.popWaitForRef(this.starRating);
    },
    scrollUp(): boolean {
      return scrollToTop(this.list.current);
    },

    /** Called after a swipe, even if it snapped back to the same photo. */
    photoTurned(photoIndex: number) {
      const turned = photoIndex === this.state.photoIndex ? 'bounce_back' : photoIndex + 1;
      actions.log(`photo_scrolled:${turned}`, ids);
      this.setState({ photoIndex });
    },

    /** Loads or reloads the subject and its first posts. */
    async refresh(): Promise<void> {
      const isSubjectCurrent = beginSubjectRequest();
      const arePostsCurrent = beginPostsRequest();
      const { postSortKey } = this.state;
      this.setState({ loadingStatus: 'LOADING', isFetching: true });
      try {
        const key = eid === undefined ? { gid: gid ?? '' } : { eid };
        const loading = afterTransition(source.load(key, postSortKey));
        const { subject, posts } = await withMissedUpdates(loading, subscribeToSubject);
        if (!isSubjectCurrent()) return;
        actions.log(`data_loaded:${kind}`, eventParams);
        this.showSubject(subject);
        if (arePostsCurrent()) this.showPosts(posts, postSortKey);
        source.emitUpdate(subject);
      } catch (error) {
        if (!isSubjectCurrent()) return;
        const { type, message } = toQueryError(error);
        actions.log(`data_load_failed:${kind}`, { ...eventParams, error: type });
        this.setState({ loadingStatus: type, errorStatusMessage: message });
        if (arePostsCurrent()) this.setState({ isFetching: false });
      }
    },

    /**
     * Reloads the subject, but not its posts, after one was changed or removed: only the server knows the
     * remaining photos.
     */
    async refreshSubject(subjectEid: string | undefined): Promise<void> {
      const { loadingStatus, subject: current, postSortKey } = this.state;
      if (loadingStatus !== 'LOADED' || !current || current.eid !== subjectEid) return;
      const isCurrent = beginSubjectRequest();
      try {
        const { subject } = await withMissedUpdates(
          source.load({ eid: current.eid }, postSortKey),
          subscribeToSubject,
        );
        if (!isCurrent()) return;
        this.showSubject(subject);
        source.emitUpdate(subject);
      } catch {
        // Ignored: the next visit loads it again.
      }
    },

    showSubject(subject: Subject) {
      const lastPhoto = Math.max(0, subject.headerPhotos.length - 1);
      const photoIndex = Math.min(this.state.photoIndex, lastPhoto);
      this.setState({ loadingStatus: 'LOADED', subject, photoIndex });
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
      if (!this.state.subject) return;
      this.setState({ postSortKey });
      await this.fetchPosts('posts', postSortKey, 0);
    },

    endReached() {
      actions.do(() => void this.fetchMorePosts(), 'page_scroll:end_reached', {});
    },

    /** Loads the next page of posts, one at a time. */
    async fetchMorePosts(): Promise<void> {
      const { posts, isFetching } = this.state;
      if (posts.length === 0 || isFetching) return;
      await this.fetchPosts('posts_more', this.sortedBy, posts.length);
    },

    async fetchPosts(
      name: 'posts' | 'posts_more',
      sortKey: PostSortKey,
      offset: number,
    ): Promise<void> {
      const { subject } = this.state;
      if (!subject) return;
      const isCurrent = beginPostsRequest();
      const requestParams = { [`${kind}_eid`]: subject.eid, sort_key: sortKey };
      this.setState({ isFetching: true });
      try {
        const nextPosts = await source.loadPosts(subject.eid, sortKey, offset);
        if (!isCurrent()) return;
        actions.log(`data_loaded:${kind}_${name}`, {
          ...requestParams,
          posts_count: nextPosts.length,
        });
        const posts = nextPosts.map(post => source.postOf(post, this.state.subject ?? subject));
        const before = offset > 0 ? this.state.posts : [];
        this.showPosts(uniqueItemsArray([...before, ...posts]), sortKey);
      } catch (error) {
        if (!isCurrent()) return;
        const failure = toQueryError(error);
        actions.log(`data_load_failed:${kind}_${name}`, { ...requestParams, error: failure.type });
        this.setState({ isFetching: false });
        if (offset > 0) return; // retried when the end of the list is reached again
        this.setState({ postSortKey: this.sortedBy });
        showFailureAlert(failure);
      }
    },

    /** Updates the preview until the subject has loaded. */
    updatePreview(patch: Patch) {
      const { subject, preview: known } = this.state;
      if (subject || known?.eid !== patch.eid) return;
      this.setState({ preview: { ...known, ...patch } });
    },

    showSharingActions(): void {
      const known = knownSubject(this.state);
      if (known?.gid === undefined) return;
      const shared = this.eventParamsOf(known.eid);
      actions.log(`button_pressed:share_${kind}`, shared);
      actions.log(`share_sheet_displayed:share_${kind}`, shared);
      void share({ url: `https://${settings.siteDomain}/${source.linkPath}/${known.gid}` });
    },

    /** Reloads the posts by date, so that the new one comes first. */
    showNewPost(): void {
      this.setState({ postSortKey: 'latest' });
      void this.refresh();
    },
  });
}
