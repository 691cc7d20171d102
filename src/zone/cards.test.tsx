// oxlint-disable-next-line import/no-unassigned-import -- it mocks the native modules
import '../core/testing';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { samplePlace, sampleUser } from '../../sandbox/samples';
import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import { UserCard } from '../profile/UserCard';
import { BestThemeUserListItem } from './BestThemeUserListItem';
import { RankedPlaceCell } from './RankedPlaceCell';
import { ZoneSeasonMasterListItem } from './ZoneSeasonMasterListItem';

/** All texts of a card, from top to bottom. */
const texts = () => {
  // Walks the rendered tree depth first. A Text is joined into one entry with everything nested in
  // it, so the children "1,204" and "개" give "1,204개", while other elements pass on the entries of
  // their children. Null, when nothing is rendered, gives no entries.
  const read = (node: ReturnType<typeof screen.toJSON> | string): string[] =>
    node === null
      ? []
      : typeof node === 'string'
        ? [node]
        : Array.isArray(node)
          ? node.flatMap(read)
          : node.type === 'Text'
            ? [(node.children ?? []).flatMap(read).join('')]
            : (node.children ?? []).flatMap(read);
  return read(screen.toJSON()).join(' | ');
};

/**
 * Null stands for a guest. In the tables below, "u2" is the sample user of the card itself, and
 * "me" is somebody else.
 */
const logIn = (eid: string | null) =>
  nodeIndex.login.setState({ user: eid === null ? null : (sampleUser({ eid }) as never) });

/**
 * The entry that the rows below override. The count is added at render time, before the row's own
 * fields, so that a row can replace 1204 with 0 or null.
 */
const master = { user: sampleUser(), no: 1, qualified: true, zonePostsCount: 9 };

// Each row has a title, changes to the entry, the viewer and the expected texts. Third place still
// prints its number, but fourth place prints none. The season card has no follow button for the
// user's own card, nor for a guest, because it sets `requiresLogin`.
test.each([
  ['the winner', {}, 'me', '1 | 담솔 | 이도윤 | 이번 시즌 리뷰 | 1,204개 | ... | 팔로우'],
  [
    'a leader who does not qualify',
    { qualified: false },
    'me',
    '1 | 이도윤 | 이번 시즌 리뷰 | 1,204개 | ... | 팔로우',
  ],
  ['the third', { no: 3 }, 'me', '3 | 이도윤 | 이번 시즌 리뷰 | 1,204개 | ... | 팔로우'],
  [
    'a hidden count',
    { no: 4, uniqueEffectivePostsCount: 0 },
    'me',
    '이도윤 | 이번 시즌 리뷰 | ??개 | ... | 팔로우',
  ],
  [
    'no count',
    { no: 4, uniqueEffectivePostsCount: null },
    'me',
    '이도윤 | 이번 시즌 리뷰 | ??개 | ... | 팔로우',
  ],
  [
    'somebody followed',
    { no: 4, user: sampleUser({ followed: true }) },
    'me',
    '이도윤 | 이번 시즌 리뷰 | 1,204개 | ... | 팔로잉',
  ],
  ['the viewer', { no: 4 }, 'u2', '이도윤 | 이번 시즌 리뷰 | 1,204개 | ...'],
  ['no login', { no: 4 }, null, '이도윤 | 이번 시즌 리뷰 | 1,204개 | ...'],
])('the season card of %s', (_, item, viewer, text) => {
  logIn(viewer);
  render(
    <ZoneSeasonMasterListItem
      item={{ ...master, uniqueEffectivePostsCount: 1204, ...item }}
      onPress={() => {}}
    />,
  );
  expect(texts()).toBe(text);
});

// Each row has a title, the rank, the count, changes to the user, the viewer and the expected
// texts. Unlike the season card, this one prints a count of 0 as it is. It also offers a guest
// "팔로우", even if the user's record says `followed: true`.
test.each([
  ['the first', 1, 12, {}, 'me', '1 | 이도윤 | 카테고리 리뷰 | 12개 | ... | 팔로우'],
  [
    'the fourth',
    4,
    0,
    { introduction: '면만 먹어요' },
    'me',
    '이도윤 | 카테고리 리뷰 | 0개 | 면만 먹어요 | 팔로우',
  ],
  [
    'somebody followed',
    4,
    1,
    { followed: true },
    'me',
    '이도윤 | 카테고리 리뷰 | 1개 | ... | 팔로잉',
  ],
  ['the viewer', 4, 1, {}, 'u2', '이도윤 | 카테고리 리뷰 | 1개 | ...'],
  ['no login', 4, 1, { followed: true }, null, '이도윤 | 카테고리 리뷰 | 1개 | ... | 팔로우'],
])('the theme card of %s', (_, no, postsCount, user, viewer, text) => {
  logIn(viewer);
  render(
    <BestThemeUserListItem
      item={{ user: sampleUser(user), postsCount }}
      no={no}
      onPress={() => {}}
    />,
  );
  expect(texts()).toBe(text);
});

// The card is rendered without `requiresLogin`, so a guest does see the button. The press must end
// in the alert and must not reach the `follow` callback.
test('a guest who presses "팔로우" is only asked to log in', () => {
  logIn(null);
  const follow = jest.fn();
  const count = { countLabel: '리뷰', count: '1' };
  render(<UserCard {...count} user={sampleUser()} onPress={() => {}} follow={follow} />);
  fireEvent.press(screen.getByText('팔로우'));
  // If no alert was shown, the value is undefined and the expectation fails.
  expect(jest.mocked(showAlert).mock.lastCall?.[0]).toContain('로그인이 필요한 기능입니다.');
  expect(follow).not.toHaveBeenCalled();
});

const zone = { countryNid: 'korea', zoneEid: 'z1', zoneGid: 'Z1', name: '종로' };
const keyword = {
  eid: 'k1',
  gid: 'K1',
  name: '전체',
  rankingKeywordName: '국밥',
  costRating: null,
};

// Each row has a title, the rank, changes to the place, its zones and the expected texts. A score
// of 4.25 is printed as 4.3. The place in both 서촌 and 종로 is labelled 서촌 on the ranking of 종로, and
// a place without zones falls back to its `regionName`.
test.each([
  ['a place', 1, {}, [{ name: '서촌' }, { name: '종로' }], '1 | 솥밥집 | 4.3 | 서촌 | 평가 12개'],
  [
    'a branch',
    10,
    { branch: '본점' },
    [{ name: '서촌' }],
    '10 | 솥밥집 (본점) | 4.3 | 서촌 | 평가 12개',
  ],
  [
    'one outside all zones, not rated yet',
    100,
    { ratingScore: 0, ratingsCount: 0 },
    [],
    '100 | 솥밥집 | –\u2005– | 통인동 | 평가 0개',
  ],
])('the ranked cell of %s', (_, no, fields, zones, text) => {
  // The row's fields come last in the call, so they win over the default score of 4.25 and the 12
  // ratings.
  const place = {
    ...samplePlace({ name: '솥밥집', branch: '', ratingScore: 4.25, ratingsCount: 12, ...fields }),
    zones,
    regionName: '통인동',
  };
  render(<RankedPlaceCell place={place} no={no} zone={zone} keyword={keyword} />);
  expect(texts()).toBe(text);
});
