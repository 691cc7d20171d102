import { createRef } from 'react';
import { makeMutable } from 'react-native-reanimated';
import {
  mergeSubscriptions,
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
import { updatePostInPosts, updateUserInPosts, withoutPost } from '../core/postPatches';
import type { PostPatch, RemovedPost } from '../core/postPatches';
import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import type { SubscribeTo } from '../core/withMissedUpdates';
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

/** How a page was opened. */
interface Opened<Known> {
  /** By the id of the record, or by the short one that links have. */
  eid: string | undefined;
  gid: string | undefined;
  /** What the opener knows already. */
  preview: Known | null;
  /** The post that led here. */
  postEid: string | undefined;
}

export interface SubjectState<Known, Subject> {
  loadingStatus: LoadingStatus;
  errorStatusMessage: string;
  /** Shows until the place or item has loaded. */
  preview: Known | null;
  subject: Subject | null;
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

/** What the page knows of its place or item; null while it knows nothing. */
export const knownSubject = <Known, Subject extends Known>({
  subject,
  preview,
}: SubjectState<Known, Subject>): Known | null => subject ?? preview;

/** The viewer's newest post is held twice: in the list, and by itself for the line under the stars. */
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

/** The viewer's own post no longer counts once it is deleted, or about something else. */
function withoutRemovedPost<Subject extends LoadedSubject>(
  held: SubjectWithPosts<Subject>,
  { eid, deletedFrom }: RemovedPost,
) {
  const posts = withoutPost(held.posts, eid);
  if (deletedFrom !== held.subject.eid) return { ...held, posts };
  const { postsCount, userPostsCount, recentUserPost } = held.subject;
  const subject = {
    ...held.subject,
    postsCount: postsCount - 1,
    userPostsCount: userPostsCount - 1,
    recentUserPost: recentUserPost?.eid === eid ? null : recentUserPost,
  };
  return { subject, posts };
}

const noGesture = (): GestureHandle => ({ current: undefined });

/** A page of the kind, as far as places and items are alike. */
export type SubjectPageNode = ReturnType<
  typeof makeSubjectPage<KnownSubject, LoadedSubject, { eid: string }>
>;

/** Loads a place or item with its posts, and keeps them up to date. */
export function makeSubjectPage<
  Known extends KnownSubject,
  Subject extends Known & LoadedSubject,
  Patch extends { eid: string },
>({ eid, gid, preview, postEid }: Opened<Known>, source: SubjectSource<Subject, Patch>) {
  const { actions, modal, routes } = nodeIndex;
  const { kind } = source;
  const startSubject = latestOnly();
  /** The posts on show are those asked for last. */
  const startPosts = latestOnly();
  const about = (subjectEid: string | undefined) => ({
    [`${kind}_eid`]: subjectEid,
    [`${kind}_gid`]: gid,
  });
  const ids = about(eid);
  const eventParams = { ...ids, post_eid: postEid };
  const state: SubjectState<Known, Subject> = {
    loadingStatus: 'LOADING',
    errorStatusMessage: '',
    preview,
    subject: null,
    posts: [],
    postSortKey: 'latest',
    isFetching: false,
    photoIndex: 0,
    hasLanded: false,
  };

  const subscribeToSubject: SubscribeTo<SubjectWithPosts<Subject>> = change =>
    mergeSubscriptions(
      source.subjectUpdated.subscribe(patch =>
        change(({ subject, posts }) => ({
          subject: subject.eid === patch.eid ? { ...subject, ...patch } : subject,
          posts: source.updateInPosts(posts, patch),
        })),
      ),
      postUpdated.subscribe(patch => change(held => withPostPatch(held, patch))),
      userUpdated.subscribe(patch =>
        change(held => ({ ...held, posts: updateUserInPosts(held.posts, patch) })),
      ),
      postRemoved.subscribe(post => change(held => withoutRemovedPost(held, post))),
      postMoved.subscribe(({ movedFrom, ...post }) =>
        change(held =>
          held.subject.eid === movedFrom
            ? withoutRemovedPost(held, { ...post, deletedFrom: movedFrom })
            : held,
        ),
      ),
    );

  return createNode({
    state,
    kind,
    /** By which ids the page was opened, as its usage events name them. */
    ids,
    /** The same with the post that led here. */
    eventParams,
    /** Names a place or item in usage events. */
    about,
    eventParamsOf: (subjectEid: string) => ({ ...about(subjectEid), post_eid: postEid }),
    list: createRef<ListHandle>(),
    /** How far the list is scrolled. */
    scrollY: makeMutable(0),
    /** The height of the name's block, which the bar's title takes the place of; 0 until it stands. */
    nameHeight: makeMutable(0),
    /** The drag of the stars: the page itself must not move with it. */
    starRating: noGesture(),
    /** By which the posts on show are sorted. */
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
        postRemoved.subscribe(({ deletedFrom }) => void this.refreshWithoutPost(deletedFrom)),
        postMoved.subscribe(({ movedFrom }) => void this.refreshWithoutPost(movedFrom)),
      );
      routes.pushWaitForRef(this.starRating);
      void this.refresh();
      // An answer that waits for the same moment comes first: then all is drawn in one go.
      Navigator.runAfterAnimations(() => setTimeout(() => this.setState({ hasLanded: true })));
    },
    componentWillUnmount() {
      this.unsubscribe();
      routes.popWaitForRef(this.starRating);
    },
    scrollUp(): boolean {
      return scrollToTop(this.list.current);
    },

    /** A finger has pushed another photo in, or let the same one slide back. */
    photoTurned(photoIndex: number) {
      const turned = photoIndex === this.state.photoIndex ? 'bounce_back' : photoIndex + 1;
      actions.log(`photo_scrolled:${turned}`, ids);
      this.setState({ photoIndex });
    },

    /** Loads the subject and its first posts, or loads them anew. */
    async refresh(): Promise<void> {
      const isSubjectCurrent = startSubject();
      const arePostsCurrent = startPosts();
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
        source.tell(subject);
      } catch (error) {
        if (!isSubjectCurrent()) return;
        const { type, message } = toQueryError(error);
        actions.log(`data_load_failed:${kind}`, { ...eventParams, error: type });
        this.setState({ loadingStatus: type, errorStatusMessage: message });
        if (arePostsCurrent()) this.setState({ isFetching: false });
      }
    },

    /** The photos of a review go with it, and only the server knows which are left. The posts stay. */
    async refreshWithoutPost(formerSubjectEid: string | undefined): Promise<void> {
      const { loadingStatus, subject: held, postSortKey } = this.state;
      if (loadingStatus !== 'LOADED' || !held || held.eid !== formerSubjectEid) return;
      const isCurrent = startSubject();
      try {
        const { subject } = await withMissedUpdates(
          source.load({ eid: held.eid }, postSortKey),
          subscribeToSubject,
        );
        if (!isCurrent()) return;
        this.showSubject(subject);
        source.tell(subject);
      } catch {
        // The next visit shows it.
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

    /** Asks for a further page, one at a time. */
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
      const isCurrent = startPosts();
      const asked = { [`${kind}_eid`]: subject.eid, sort_key: sortKey };
      this.setState({ isFetching: true });
      try {
        const loaded = await source.loadPosts(subject.eid, sortKey, offset);
        if (!isCurrent()) return;
        actions.log(`data_loaded:${kind}_${name}`, { ...asked, posts_count: loaded.length });
        const posts = loaded.map(post => source.postOf(post, this.state.subject ?? subject));
        const before = offset > 0 ? this.state.posts : [];
        this.showPosts(uniqueItemsArray([...before, ...posts]), sortKey);
      } catch (error) {
        if (!isCurrent()) return;
        const failure = toQueryError(error);
        actions.log(`data_load_failed:${kind}_${name}`, { ...asked, error: failure.type });
        this.setState({ isFetching: false });
        if (offset > 0) return; // the next drag at the end of the list asks again
        this.setState({ postSortKey: this.sortedBy });
        showFailureAlert(failure);
      }
    },

    /** Until the subject has loaded, its updates are about what the opener knew. */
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

    /** A review just written then stands first. */
    showNewPost(): void {
      this.setState({ postSortKey: 'latest' });
      void this.refresh();
    },
  });
}
