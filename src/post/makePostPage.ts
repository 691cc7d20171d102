import { createRef } from 'react';
import type { TextInput } from 'react-native';
import {
  commentUpdated,
  mergeSubscriptions,
  postRemoved,
  postUpdated,
  userUpdated,
} from '../core/appEvents';
import { createNode } from '../core/createNode';
import type { RowsHandle } from '../core/ListHandle';
import { nodeIndex } from '../core/nodeIndex';
import { afterTransition } from '../core/pageTransitions';
import { updateUserInPosts } from '../core/postPatches';
import { subscribeToPosts } from '../core/postSubscriptions';
import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { openKeyboard } from '../platform/keyboard';
import { os } from '../platform/os';
import { isOnTop } from '../shell/routes/isOnTop';
import { Navigator } from '../ui/navigation/Navigator';
import { showMessageAlert } from '../ui/popups/messageAlert';
import type { LoadingStatus } from '../util/errorTexts';
import type { CommentRecord, PostPageRecord, PostPreviewRecord } from '../util/records';
import { makeComments } from './comments';
import { loadPost, UNAVAILABLE } from './postQueries';

interface PostPageProps {
  /** The post is opened by its id, or as links know it. */
  postEid?: string;
  userLogin?: string;
  postNo?: number;
  /** What the opener knows of the post already. */
  post?: PostPreviewRecord | null;
  /** Whoever came for the comments finds the keyboard open. */
  action?: 'comments';
  referrer?: object | undefined;
}

interface State {
  loadingStatus: LoadingStatus;
  errorStatusMessage: string;
  /** Shows until the post has loaded. */
  preview: PostPreviewRecord | null;
  post: PostPageRecord | null;
  commentInputText: string;
  /** A comment is on its way. */
  isFetching: boolean;
}

/** What the page knows of its post; null while it knows nothing. */
export const knownPost = ({ post, preview }: State): PostPreviewRecord | null => post ?? preview;

export type PostPageNode = ReturnType<typeof makePostPage>;

const subscribeToPost: SubscribeTo<PostPageRecord> = change =>
  mergeSubscriptions(
    subscribeToPosts<PostPageRecord>(update => change(post => update([post])[0]!)),
    commentUpdated.subscribe(patch =>
      change(post => ({
        ...post,
        comments: post.comments.map(comment =>
          comment.eid === patch.eid ? { ...comment, ...patch } : comment,
        ),
      })),
    ),
    userUpdated.subscribe(patch =>
      change(post => ({ ...post, comments: updateUserInPosts(post.comments, patch) })),
    ),
  );

export function makePostPage(props: PostPageProps) {
  const { postEid, userLogin = '', postNo = 0, action } = props;
  const { actions, routes } = nodeIndex;
  const startLoad = latestOnly();
  const eventParams = { post_eid: postEid, user_login: props.userLogin, post_no: props.postNo };
  const state: State = {
    loadingStatus: 'LOADING',
    errorStatusMessage: '',
    preview: props.post ?? null,
    post: null,
    commentInputText: '',
    isFetching: false,
  };

  const page = createNode({
    state,
    name: 'post_page' as const,
    /** The ids with which the page was opened, as its events name them. */
    eventParams,
    list: createRef<RowsHandle>(),
    listHeight: 0,
    /** What shows above the keyboard once it is open; null for what was being read. */
    aboveKeyboard: null as CommentRecord | 'last' | null,
    commentInput: createRef<TextInput>(),
    unsubscribe: () => {},

    componentDidMount() {
      actions.log('page_loaded', eventParams);
      this.unsubscribe = mergeSubscriptions(
        subscribeToPost(update => {
          const { post } = this.state;
          if (post) this.setState({ post: update(post) });
        }),
        subscribeToPosts<PostPreviewRecord>(update => {
          const { post, preview } = this.state;
          if (!post && preview) this.setState({ preview: update([preview])[0]! });
        }),
      );
      void this.loadPost();
    },
    componentWillUnmount() {
      this.unsubscribe();
      routes.restoreTabbarOnAndroid();
    },

    retry(): void {
      void this.loadPost();
    },

    focusCommentInput(): void {
      openKeyboard(this.commentInput.current);
    },
    commentInputFocused(): void {
      actions.log('text_input_focused:comment', { ...eventParams });
      if (os === 'ios') return;
      routes.hideTabbarOnAndroid();
      this.aboveKeyboard ??= 'last';
      // A keyboard that floats, or is none of the phone's, takes no room from the list.
      if (this.aboveKeyboard === 'last') this.list.current?.scrollToEnd();
    },
    /** Scrolls only once the keyboard has made the list shorter: before, its end is too near. */
    listResized(height: number): void {
      const by = this.listHeight - height;
      this.listHeight = height;
      const list = this.list.current;
      if (by <= 0 || !list || !this.isTyping()) return; // it may be another page's keyboard
      if (this.aboveKeyboard === 'last') list.scrollToEnd();
      else if (this.aboveKeyboard) list.show(this.aboveKeyboard);
      else list.scrollTo(list.offset() + by, true);
      this.aboveKeyboard = null;
    },
    isTyping(): boolean {
      return this.commentInput.current?.isFocused() === true;
    },

    async loadPost(): Promise<void> {
      const isCurrent = startLoad();
      this.setState({ loadingStatus: 'LOADING' });
      try {
        const key = postEid === undefined ? { userLogin, postNo } : { postEid };
        const answer = loadPost(key, status => {
          if (isCurrent()) actions.log('data_loaded:post', { ...eventParams, status });
        });
        const post = await withMissedUpdates(afterTransition(answer), subscribeToPost);
        if (!isCurrent()) return;
        this.setState({ loadingStatus: 'LOADED', post });
        // Lists go on showing a reported review that its reader asked to see.
        const { hidden: _hidden, ...patch } = post;
        postUpdated.emit(patch);
        if (this.isTyping()) {
          requestAnimationFrame(() => this.list.current?.scrollToEnd());
        } else if (action === 'comments' && isOnTop(this)) {
          this.aboveKeyboard = 'last';
          this.focusCommentInput();
        }
      } catch (error) {
        if (!isCurrent()) return;
        const { type, message } = toQueryError(error);
        if (type === UNAVAILABLE) {
          showMessageAlert('', message, this.leaveUnavailable);
          return;
        }
        actions.log('data_load_failed:post', { ...eventParams, error: type });
        this.setState({ loadingStatus: type, errorStatusMessage: message });
      }
    },

    /** The lists that still have the post lose it once its page has slid away. */
    leaveUnavailable() {
      if (isOnTop(this)) routes.back();
      if (postEid === undefined) return;
      Navigator.runAfterAnimations(() => postRemoved.emit({ eid: postEid }));
    },

    /** The author has deleted the post here. */
    close() {
      if (isOnTop(this)) routes.back();
    },
  });
  return Object.assign(page, makeComments(page));
}
