/*
 * Checks how the text of a post is split into tokens, shortened for a preview and measured in
 * visible characters. The token helpers below build the expected results. Further tables cover
 * which page a link leads to and how texts are cut to a limit.
 */
import { limited, startOf, stringLength, subString } from './characters';
import { matchLink } from './linkMatching';
import { formatPreviewPostBodyWithoutStyle, lexPostBody, previewTokens } from './postBody';
import type { PostBodyToken } from './postBody';

const user = (login: string): PostBodyToken => ['user', login];
const tag = (name: string): PostBodyToken => ['tag', name];
const plain = (text: string): PostBodyToken => ['string', text];
const link = (text: string, address = text): PostBodyToken => ['url', text, address];

/**
 * Exactly the longest login allowed; one more letter turns the mention into plain text.
 */
const login20 = 'a'.repeat(20);

test.each<[string, PostBodyToken[]]>([
  ['@minji님과 #냉면 먹음', [user('minji'), plain('님과 '), tag('냉면'), plain(' 먹음')]],
  ['@minji.kim. 최고', [user('minji.kim.'), plain(' 최고')]],
  ['@ab @abc@naver', [plain('@ab '), plain('@abc@naver')]],
  ['@abcd.efg@h', [user('abcd'), plain('.efg@h')]],
  [`@${login20} @${login20}b`, [user(login20), plain(' '), plain(`@${login20}b`)]],
  ['mail@naver.com', [plain('mail@naver.com')]],
  ['＃평양냉면 #12 #1등', [tag('평양냉면'), plain(' #12 '), tag('1등')]],
  ['#맛집@a', [tag('맛'), plain('집@a')]],
  ['@minji#냉면', [user('minji'), tag('냉면')]],
  ['가자\r\nHTTPS://a.kr/b?c=1!', [plain('가자\r\n'), link('HTTPS://a.kr/b?c=1'), plain('!')]],
  ['www.nuvico.kr.에서', [link('www.nuvico.kr', 'http://www.nuvico.kr'), plain('.에서')]],
  ['\u202A@minji\u202C 안녕', [user('minji'), plain(' 안녕')]],
  ['', []],
])('reads %j', (body, tokens) => {
  expect(lexPostBody(body)).toEqual(tokens);
});

const family = '👨‍👩‍👧‍👦';

// Flags, skin tones, accents and joined emojis count as one character with their base, but "\r\n"
// as two.
test.each([
  ['한글', 2],
  ['e\u0301\u0301', 1],
  ['🇰🇷🇯🇵', 2],
  ['👍🏽', 1],
  [`${family}❤️`, 2],
  ['\r\n', 2],
  ['\u{1F3FD}\u{1F3FD}', 2],
  ['', 0],
])('%j has %i characters', (text, length) => {
  expect(stringLength(text)).toBe(length);
});

test('a preview ends after the given number of characters, even inside a name, but never inside an emoji', () => {
  // "hello " takes 6 of the 10 characters and the "@" one, which leaves 3 for the name.
  expect(previewTokens('hello @minji and more', 10)).toEqual([plain('hello '), user('min')]);
  expect(formatPreviewPostBodyWithoutStyle('hello @minji and more', 10)).toBe('hello @min');
  expect(formatPreviewPostBodyWithoutStyle(`${family}${family}맛`, 2)).toBe(family + family);
  expect(formatPreviewPostBodyWithoutStyle('abc', 0)).toBe('');
  expect(subString(`a${family}b`, 1, 2)).toBe(family);
});

// An encoded slash stays encoded in the name, and a malformed "50%" is kept as it is. Other valid
// addresses give "web", invalid ones null.
test.each([
  [
    'https://nuvico.kr/place/Ab3/%ED%95%9C%EA%B0%95%2F1/2?a=1',
    { type: 'place', gid: 'Ab3', name: '한강%2F1/2' },
  ],
  ['https://nuvico.kr/place/Ab3/', { type: 'place', gid: 'Ab3', name: '' }],
  ['https://nuvico.kr/item/Ab3/50%', { type: 'item', gid: 'Ab3', name: '50%' }],
  ['https://nuvico.kr/p/Ab3', { type: 'place', gid: 'Ab3', name: null }],
  ['https://nuvico.kr/some.one/posts/12', { type: 'post', userLogin: 'some.one', no: 12 }],
  ['https://nuvico.kr/zone', { type: 'user', login: 'zone' }],
  ['https://nuvico.kr/zone/Z1', 'web'],
  ['https://www.nuvico.kr/p/Ab3', 'web'],
  ['http://%', null],
])('%s', (address, page) => {
  expect(matchLink(address, 'nuvico.kr')).toEqual(page);
});

// The limit counts UTF-16 units: the emoji would take the 7th and 8th, so the text ends after 6.
test.each([
  ['갈매기살연구소장', '갈매기살연구소'],
  ['갈매기살연구🥓소장', '갈매기살연구'],
  ['밥', '밥'],
])('%s is not cut inside a character', (text, start) => {
  expect(startOf(text, 7)).toBe(start);
});

// An insertion into a full field is refused, not cut at the end. A text already over the limit may
// still get shorter.
test.each([
  ['고추튀기', '고추튀김', '고추튀김'],
  ['고추튀김', '고추튀김ㅇ', '고추튀김'],
  ['고추튀김', '매고추튀김', '고추튀김'],
  ['고추', '고추튀김 한 접시', '고추튀김'],
  ['고추튀김 한 접시', '고추튀김 한 접', '고추튀김 한 접'],
])('a field for four characters with "%s" changes "%s" to "%s"', (before, text, expected) => {
  expect(limited(text, before, 4)).toBe(expected);
});
