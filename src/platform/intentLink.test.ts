import { intentLink } from './intentLink';

test.each([
  [
    'intent://pay?id=1#Intent;scheme=kakaotalk;package=com.kakao.talk;end',
    'kakaotalk://pay?id=1',
    'market://details?id=com.kakao.talk',
  ],
  [
    'intent://a#Intent;scheme=navermaps;S.browser_fallback_url=https%3A%2F%2Fnaver.com%2Fa;end',
    'navermaps://a',
    'https://naver.com/a',
  ],
  ['tel:0212345678', 'tel:0212345678', null],
])('%s opens %s, else %s', (url, link, fallback) => {
  expect(intentLink(url)).toEqual({ link, fallback });
});
