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

// Formats user text with highlighted mentions, tags and links. Each function returns the children of one <Text>.

/** For list rows. `budget` limits the number of characters. */
export function formatPreviewPostBody(body: string, budget?: number): ReactNode[] {
  return previewTokens(body, budget).map(plainRun);
}

/** For cards: line breaks become spaces, so that the text is one paragraph. */
export function formatPreviewPostBodyWithoutNewline(body: string, budget?: number): ReactNode[] {
  return previewTokens(body, budget).map((token, position) =>
    token[0] === 'string' ? token[1].replace(/\r\n|\n|\r/g, ' ') : plainRun(token, position),
  );
}

/** For the review's own page. Its text can be copied, so it stays exactly as it was written. */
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
    const handlePress = (event: GestureResponderEvent) => {
      const { open, params } = destinationOf(token);
      nodeIndex.actions.do(open, `${eventName}:${token[0]}`, { ...params, ...eids, event });
    };
    return (
      <TouchableText
        key={`part_${position}`}
        accessibilityRole="link"
        suppressHighlighting
        style={styles.accent}
        onPress={handlePress}
      >
        {textOf(token)}
      </TouchableText>
    );
  });
}

/** What a mention, tag or link opens, and the parameters of its usage event. */
function destinationOf([kind, text, link = text]: PostBodyToken) {
  const { routes } = nodeIndex;
  if (kind === 'user') {
    return { open: () => routes.showUserPageWithLogin(text), params: { user_login: text } };
  }
  if (kind === 'tag') return { open: () => routes.showTaggedPosts(text), params: { tag: text } };
  return { open: () => openUrl(link), params: { url: link } };
}

/** Opens a link from user text: pages of the service's own site in the app, all others in the web view. */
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
