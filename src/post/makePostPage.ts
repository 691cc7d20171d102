import { createRef } from 'react';
import type { TextInput } from 'react-native';
import { createNode } from '../core/createNode';
import { newestQuestion } from '../core/lateAnswers';
import type { RowsHandle } from '../core/ListHandle';
import { commentNews, postNews, postRemoved, together, userNews } from '../core/news';
import { newsOfPosts } from '../core/newsOfPosts';
import { nodeIndex } from '../core/nodeIndex';
import { updateUserInPosts } from '../core/postLists';
import { failureOf } from '../core/QueryError';
import { afterSlide } from '../core/slides';
import { upToDate } from '../core/upToDate';
import type { NewsOf } from '../core/upToDate';
import { openKeyboard } from '../platform/keyboard';
import { os } from '../platform/os';
import { isOnTop } from '../shell/routes/isOnTop';
import { Navigator } from '../ui/navigation/Navigator';
import { showNotice } from '../ui/popups/notice';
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

const newsOfPost: NewsOf<PostPageRecord> = change =>
  together(
    newsOfPosts<PostPageRecord>(update => change(post => update([post])[0]!)),
    commentNews.hear(news =>
      change(post => ({
        ...post,
        comments: post.comments.map(comment =>
          comment.eid === news.eid ? { ...comment, ...news } : comment,
        ),
      })),
    ),
    userNews.hear(news =>
      change(post => ({ ...post, comments: updateUserInPosts(post.comments, news) })),
    ),
  );

export function makePostPage(props: PostPageProps) {
  const { postEid, userLogin = '', postNo = 0, action } = props;
  const { actions, routes } = nodeIndex;
  const startLoad = newestQuestion();
  const keys = { post_eid: postEid, user_login: props.userLogin, post_no: props.postNo };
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
    keys,
    list: createRef<RowsHandle>(),
    listHeight: 0,
    /** What shows above the keyboard once it is open; null for what was being read. */
    aboveKeyboard: null as CommentRecord | 'last' | null,
    commentInput: createRef<TextInput>(),
    stopHearing: () => {},

    componentDidMount() {
      actions.log('page_loaded', keys);
      this.stopHearing = together(
        newsOfPost(update => {
          const { post } = this.state;
          if (post) this.setState({ post: update(post) });
        }),
        newsOfPosts<PostPreviewRecord>(update => {
          const { post, preview } = this.state;
          if (!post && preview) this.setState({ preview: update([preview])[0]! });
        }),
      );
      void this.loadPost();
    },
    componentWillUnmount() {
      this.stopHearing();
      routes.restoreTabbarOnAndroid();
    },

    retry(): void {
      void this.loadPost();
    },

    focusCommentInput(): void {
      openKeyboard(this.commentInput.current);
    },
    commentInputFocused(): void {
      actions.log('text_input_focused:comment', { ...keys });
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
      const isWanted = startLoad();
      this.setState({ loadingStatus: 'LOADING' });
      try {
        const key = postEid === undefined ? { userLogin, postNo } : { postEid };
        const answer = loadPost(key, status => {
          if (isWanted()) actions.log('data_loaded:post', { ...keys, status });
        });
        const post = await upToDate(afterSlide(answer), newsOfPost);
        if (!isWanted()) return;
        this.setState({ loadingStatus: 'LOADED', post });
        // Lists go on showing a reported review that its reader asked to see.
        const { hidden: _hidden, ...news } = post;
        postNews.tell(news);
        if (this.isTyping()) {
          requestAnimationFrame(() => this.list.current?.scrollToEnd());
        } else if (action === 'comments' && isOnTop(this)) {
          this.aboveKeyboard = 'last';
          this.focusCommentInput();
        }
      } catch (error) {
        if (!isWanted()) return;
        const { type, message } = failureOf(error);
        if (type === UNAVAILABLE) {
          showNotice('', message, this.leaveUnavailable);
          return;
        }
        actions.log('data_load_failed:post', { ...keys, error: type });
        this.setState({ loadingStatus: type, errorStatusMessage: message });
      }
    },

    /** The lists that still have the post lose it once its page has slid away. */
    leaveUnavailable() {
      if (isOnTop(this)) routes.back();
      if (postEid === undefined) return;
      Navigator.runAfterAnimations(() => postRemoved.tell({ eid: postEid }));
    },

    /** The author has deleted the post here. */
    close() {
      if (isOnTop(this)) routes.back();
    },
  });
  return Object.assign(page, makeComments(page));
}
