/*
 * Checks how user text becomes pressable runs and where its links lead, with the routes and the
 * usage log replaced by mocks. Pressing a rendered mention or calling openUrl runs the real lexing
 * and link matching, and the assertions read which mocked route was called and with what.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { nodeIndex } from '../core/nodeIndex';
import {
  formatCommentBody,
  formatPostBody,
  formatPreviewPostBodyWithoutNewline,
  openUrl,
} from './PressableText';
import { Text } from './Text';

// The link matcher gets this domain, which is why nuvico.kr links count as internal below.
jest.mock('../platform/settings', () => ({ settings: { siteDomain: 'nuvico.kr' } }));
// The mocked do runs its action at once; without that, a press would be logged but no route
// called.
jest.mock('../core/nodeIndex', () => ({
  nodeIndex: {
    actions: { do: jest.fn((action: () => void) => action()) },
    routes: {
      showUserPageWithLogin: jest.fn(),
      showPlacePageWithGid: jest.fn(),
      showWebView: jest.fn(),
    },
  },
}));

test('a mention in a comment opens the user, and its usage event contains the comment', () => {
  render(<Text>{formatCommentBody('P1', 'C1', '고마워요 @minji')}</Text>);
  // The second argument reaches the handler as its event, hence the plain string 'touch' in the
  // expected parameters.
  fireEvent.press(screen.getByText('@minji'), 'touch');

  const { actions, routes } = nodeIndex;
  expect(routes.showUserPageWithLogin).toHaveBeenCalledWith('minji');
  expect(actions.do).toHaveBeenCalledWith(expect.any(Function), 'comment_link_pressed:user', {
    user_login: 'minji',
    comment_eid: 'C1',
    post_eid: 'P1',
    event: 'touch',
  });
});

test('links to the site open in the app, others in the web view, and invalid ones do nothing', () => {
  const { routes } = nodeIndex;
  // The last path segment is percent-encoded and arrives in the stub decoded, as 한강.
  openUrl('https://nuvico.kr/place/Ab3/%ED%95%9C%EA%B0%95');
  openUrl('https://naver.com/');
  openUrl('http://%');

  const referrer = { page: null, type: 'internal_link' };
  const stub = { name: '한강', branch: '' };
  expect(routes.showPlacePageWithGid).toHaveBeenCalledWith('Ab3', stub, referrer);
  // One call for three links shows that neither the site link nor the malformed one reached the
  // web view.
  expect(routes.showWebView).toHaveBeenCalledTimes(1);
  expect(routes.showWebView).toHaveBeenCalledWith('https://naver.com/', 'SlideFromRight');
});

test('a tag on the review page has no invisible characters, so that it can be copied', () => {
  render(<Text>{formatPostBody('P1', '또 갈래 #냉면')}</Text>);
  expect(screen.getByText('#냉면')).toBeOnTheScreen();
});

test('a card shows a post as one paragraph', () => {
  render(<Text>{formatPreviewPostBodyWithoutNewline('맛있다\r\n또 갈래\n#냉면')}</Text>);
  // Previews keep a word joiner after '#', unlike the review page tested above.
  expect(screen.getByText('맛있다 또 갈래 #\u2060냉면')).toBeOnTheScreen();
});
