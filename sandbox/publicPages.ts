/*
 * Turns the path of a shared link into a small standalone HTML document. The first path segment
 * picks the kind of page, and the second is mostly the gid of a record, which is looked up in the
 * given world or in the constant list of themes. The branches that find something hand a title and
 * a text to one shared template; the others return null.
 */
import type { World } from './data/world';
import { themes } from './theme';

/**
 * The ampersand has to be replaced first. The later steps insert ampersands themselves, so in the
 * opposite order `<` would end up as `&amp;lt;`.
 */
const escapeText = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('"', '&quot;');

function page(title: string, text: string): string {
  // Each line of the text becomes a paragraph, and blank lines are dropped: 'a\n\nb' gives two
  // paragraphs, not three.
  const paragraphs = text
    .split('\n')
    .filter(Boolean)
    .map(line => `<p>${escapeText(line)}</p>`)
    .join('');
  return `<!doctype html>
<html lang="ko">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${escapeText(title)} - 누비코</title>
<style>
  body { margin: 0 auto; max-width: 640px; padding: 32px 20px; color: #26231f; font: 16px/1.7 Pretendard, -apple-system, 'Apple SD Gothic Neo', 'Noto Sans CJK KR', sans-serif; word-break: keep-all; }
  small { color: #ff7b27; font-weight: 700; }
  h1 { font-size: 24px; line-height: 1.4; margin: 8px 0 20px; }
</style>
<small>누비코</small>
<h1>${escapeText(title)}</h1>
${paragraphs}
</html>`;
}

const policies: Record<string, [title: string, text: string]> = {
  terms: [
    '이용약관',
    '누비코는 직접 가본 곳의 솔직한 이야기를 나누는 서비스입니다.\n리뷰와 사진의 권리는 쓴 사람에게 있습니다.\n대가를 받은 리뷰나 가보지 않고 쓴 리뷰는 숨기거나 지울 수 있습니다.',
  ],
  privacy: [
    '개인정보 처리방침',
    '가입할 때 휴대폰 번호, 이름, 성별, 생년월일을 받습니다.\n다른 이용자에게는 이름과 아이디만 보입니다.\n탈퇴하면 2주 뒤에 모든 정보를 지웁니다.',
  ],
  location: [
    '위치기반서비스 이용약관',
    '지금 있는 곳 근처의 장소를 찾는 데에만 위치를 씁니다.\n위치 기록은 저장하지 않습니다.',
  ],
};

/** The HTML of the public page that a shared link with this path opens; null if there is none. */
export function publicPage(path: string, world: World): string | null {
  // The slice drops the piece before the leading slash, so '/posts/tag/빙수' gives 'posts', 'tag'
  // and '빙수'.
  const [first = '', second = '', third = ''] = decodeURIComponent(path).split('/').slice(1);
  const findByGid = <T extends { gid: string }>(records: Iterable<T>) =>
    [...records].find(({ gid }) => gid === second);
  if (first === 'policy') {
    // An unknown or absent policy name still gets a general page, so this branch does not return
    // null.
    const [title, text] = policies[second] ?? [
      '누비코 정책',
      '이용약관, 개인정보 처리방침, 위치기반서비스 이용약관을 볼 수 있습니다.',
    ];
    return page(title, text);
  }
  if (first === 'help') {
    return page(
      '도움말',
      '궁금한 점은 help@nuvico.kr로 보내 주세요.\n평일 10시부터 18시 사이에 답해 드립니다.',
    );
  }
  if (first === 'p' || first === 'place') {
    const place = findByGid(world.places.values());
    return place
      ? page(`${place.name} ${place.branch}`, `${place.type}\n${place.addressText}`)
      : null;
  }
  if (first === 'i' || first === 'item') {
    const item = findByGid(world.items.values());
    return item ? page(item.name, item.type) : null;
  }
  if (first === 'zone') {
    const zone = findByGid(world.zones.values());
    return zone ? page(zone.name, '동네의 새로운 리뷰와 인기 있는 곳') : null;
  }
  if (first === 'theme') {
    const theme = findByGid(themes);
    return theme ? page(theme.name, '이 주제의 새로운 리뷰') : null;
  }
  if (first === 'rankings') return page('동네 순위', '동네마다 가장 사랑받는 곳');
  if (first === 'posts' && second === 'tag') return page(`#${third}`, '이 태그가 달린 리뷰');
  if (first === 'post') {
    const post = world.posts.find(second);
    return post ? page(world.users.get(post.userEid)?.name ?? '', post.body) : null;
  }
  // The fixed words above are compared first, so only a first segment that none of them has
  // handled is taken for a login.
  const user = [...world.users.values()].find(({ login }) => login === first);
  if (user === undefined) return null;
  if (second !== 'posts') return page(user.name, `@${user.login}\n${user.introduction}`);
  // Post numbers are looked up among this author's posts only. A segment that is not numeric
  // becomes NaN, which equals no number.
  const post = world.posts.by(user.eid).find(({ no }) => no === Number(third));
  return post === undefined ? null : page(`${user.name}님의 리뷰`, post.body);
}
