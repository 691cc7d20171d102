import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import type { GestureResponderEvent } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { settings } from '../platform/settings';
import { matchLink } from '../util/linkMatching';
import { keepTagsWhole, lexPostBody, previewTokens, tokenText } from '../util/postBody';
import type { PostBodyToken } from '../util/postBody';
import { Text } from './Text';
import { TouchableText } from './TouchableText';
import { color } from './theme';

// What people write, with its mentions, tags and links in colour. Each function gives the pieces to
// place inside one <Text>.

/** For rows; with a budget, only that many characters. */
export function formatPreviewPostBody(body: string, budget?: number): ReactNode[] {
  return previewTokens(body, budget).map(plainRun);
}

/** For cards, where the text runs on in one paragraph. */
export function formatPreviewPostBodyWithoutNewline(body: string, budget?: number): ReactNode[] {
  return previewTokens(body, budget).map((token, position) =>
    token[0] === 'string' ? token[1].replace(/\r\n|\n|\r/g, ' ') : plainRun(token, position),
  );
}

/** For the review's own page, where the text can be copied: all stands there as it was written. */
export function formatPostBody(postEid: string, body: string): ReactNode[] {
  return pressableRuns(body, tokenText, 'post_link_pressed', { post_eid: postEid });
}

export function formatCommentBody(postEid: string, commentEid: string, body: string): ReactNode[] {
  return pressableRuns(body, wholeText, 'comment_link_pressed', {
    comment_eid: commentEid,
    post_eid: postEid,
  });
}

const wholeText = (token: PostBodyToken) => keepTagsWhole(tokenText(token));

function plainRun(token: PostBodyToken, position: number): ReactNode {
  if (token[0] === 'string') return token[1];
  return (
    <Text key={`part_${position}`} style={styles.accent}>
      {wholeText(token)}
    </Text>
  );
}

function pressableRuns(
  body: string,
  textOf: (token: PostBodyToken) => string,
  eventName: string,
  eids: Record<string, string>,
): ReactNode[] {
  return lexPostBody(body).map((token, position) => {
    if (token[0] === 'string') return token[1];
    const press = (event: GestureResponderEvent) => {
      const { open, detail } = destinationOf(token);
      nodeIndex.actions.do(open, `${eventName}:${token[0]}`, { ...detail, ...eids, event });
    };
    return (
      <TouchableText
        key={`part_${position}`}
        accessibilityRole="link"
        suppressHighlighting
        style={styles.accent}
        onPress={press}
      >
        {textOf(token)}
      </TouchableText>
    );
  });
}

/** Where a mention, tag or link leads, and how its press is logged. */
function destinationOf([kind, text, link = text]: PostBodyToken) {
  const { routes } = nodeIndex;
  if (kind === 'user') {
    return { open: () => routes.showUserPageWithLogin(text), detail: { user_login: text } };
  }
  if (kind === 'tag') return { open: () => routes.showTaggedPosts(text), detail: { tag: text } };
  return { open: () => openUrl(link), detail: { url: link } };
}

/** Opens a link from a text: pages of the service's site in the app, all others in the web view. */
export function openUrl(link: string): void {
  const { routes } = nodeIndex;
  const page = matchLink(link, settings.siteDomain);
  if (page === null) return;
  if (page === 'web') {
    void routes.showWebView(link, 'SlideFromRight');
    return;
  }

  const referrer = { page: null, type: 'internal_link' } as const;
  switch (page.type) {
    case 'place': {
      const stub = page.name === null ? null : { name: page.name, branch: '' };
      routes.showPlacePageWithGid(page.gid, stub, referrer);
      break;
    }
    case 'item': {
      const stub = page.name === null ? null : { name: page.name };
      routes.showItemPageWithGid(page.gid, stub, referrer);
      break;
    }
    case 'post':
      routes.showPostPageWithUserLoginAndNo(page.userLogin, page.no, referrer);
      break;
    case 'user':
      routes.showUserPageWithLogin(page.login, referrer);
      break;
  }
}

const styles = StyleSheet.create({ accent: { color: color.orange550 } });
