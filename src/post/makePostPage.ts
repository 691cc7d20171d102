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
import { subscribeToPosts } from '../core/postSubscriptions';
import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import type { SubscribeTo } from '../core/withMissedUpdates';
import { withPatch, withUserPatch } from '../core/withPatch';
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
  /** A post is identified by its id or, in links, by its author and number. */
  postEid?: string;
  userLogin?: string;
  postNo?: number;
  /** What the previous page already knows about the post. */
  post?: PostPreviewRecord | null;
  /** Opens the keyboard to write a comment. */
  action?: 'comments';
  referrer?: object | undefined;
}

interface State {
  loadingStatus: LoadingStatus;
  errorStatusMessage: string;
  /** Shown until the post has loaded. */
  preview: PostPreviewRecord | null;
  post: PostPageRecord | null;
  commentInputText: string;
  /** True while a comment is being sent. */
  isFetching: boolean;
}

/** The loaded post or its preview; null if there is neither. */
export const knownPost = ({ post, preview }: State): PostPreviewRecord | null => post ?? preview;

export type PostPageNode = ReturnType<typeof makePostPage>;

const subscribeToPost: SubscribeTo<PostPageRecord> = change =>
  mergeSubscriptions(
    subscribeToPosts<PostPageRecord>(update => change(post => update([post])[0]!)),
    commentUpdated.subscribe(patch =>
      change(post => ({ ...post, comments: withPatch(post.comments, patch) })),
    ),
    userUpdated.subscribe(patch =>
      change(post => ({ ...post, comments: withUserPatch(post.comments, patch) })),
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
    /** How the page was opened: by the post's id, or by its author and number. */
    eventParams,
    list: createRef<RowsHandle>(),
    listHeight: 0,
    /** What to scroll to after the keyboard has opened. Null keeps the last visible comment in view. */
    scrollTarget: null as CommentRecord | 'last' | null,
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
      actions.log('text_input_focused:comment', eventParams);
      if (os === 'ios') return;
      routes.hideTabbarOnAndroid();
      this.scrollTarget ??= 'last';
      // A floating or hardware keyboard does not resize the list, so scroll here.
      if (this.scrollTarget === 'last') this.list.current?.scrollToEnd();
    },
    /** Scrolls after the keyboard has made the list shorter. Before that, its end is too close. */
    listResized(height: number): void {
      const shrunkBy = this.listHeight - height;
      this.listHeight = height;
      const list = this.list.current;
      if (shrunkBy <= 0 || !list || !this.isTyping()) return; // the keyboard may belong to another page
      if (this.scrollTarget === 'last') list.scrollToEnd();
      else if (this.scrollTarget) list.show(this.scrollTarget);
      else list.scrollTo(list.offset() + shrunkBy, true);
      this.scrollTarget = null;
    },
    isTyping(): boolean {
      return this.commentInput.current?.isFocused() === true;
    },

    async loadPost(): Promise<void> {
      const isCurrent = startLoad();
      this.setState({ loadingStatus: 'LOADING' });
      try {
        const key = postEid === undefined ? { userLogin, postNo } : { postEid };
        const response = loadPost(key, status => {
          if (isCurrent()) actions.log('data_loaded:post', { ...eventParams, status });
        });
        const post = await withMissedUpdates(afterTransition(response), subscribeToPost);
        if (!isCurrent()) return;
        this.setState({ loadingStatus: 'LOADED', post });
        // Keeps a reported review visible in lists where the viewer chose to see it.
        const { hidden: _hidden, ...patch } = post;
        postUpdated.emit(patch);
        if (this.isTyping()) {
          requestAnimationFrame(() => this.list.current?.scrollToEnd());
        } else if (action === 'comments' && isOnTop(this)) {
          this.scrollTarget = 'last';
          this.focusCommentInput();
        }
      } catch (error) {
        if (!isCurrent()) return;
        const { type, message } = toQueryError(error);
        // If the user has left the page meanwhile, the alert would appear over another one.
        if (type === UNAVAILABLE && isOnTop(this)) {
          showMessageAlert('', message, this.leaveUnavailable);
          return;
        }
        actions.log('data_load_failed:post', { ...eventParams, error: type });
        this.setState({ loadingStatus: type, errorStatusMessage: message });
      }
    },

    /** Removes the post from other lists after the page transition. */
    leaveUnavailable() {
      if (isOnTop(this)) routes.back();
      if (postEid === undefined) return;
      Navigator.runAfterAnimations(() => postRemoved.emit({ eid: postEid }));
    },

    /** Called after the author has deleted the post on this page. */
    close() {
      if (isOnTop(this)) routes.back();
    },
  });
  return Object.assign(page, makeComments(page));
}
