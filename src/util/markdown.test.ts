/*
 * Tests the Markdown parser through a compact text form of its paragraphs, and the placeholder
 * replacement of localize.
 */
import { localize } from './localize';
import { basicMarkdownToText } from './markdown';

/** The paragraphs as text: "# " marks a heading, <…> a link. */
const toText = (markdown: string | null) =>
  basicMarkdownToText(markdown).map(
    ({ isHeading, runs }) =>
      (isHeading ? '# ' : '') +
      runs.map(({ text, address }) => (address ? `<${text}=${address}>` : text)).join('|'),
  );

// Four line breaks leave an empty paragraph without runs. A heading inside a paragraph replaces
// all of its other lines, and a line break keeps a link as plain text.
test.each<[string | null, string[]]>([
  [null, []],
  ['가\n\n\n\n나', ['가', '', '나']],
  ['# 약관', ['# 약관']],
  ['#약관', ['#약관']],
  ['머리말\n# 약관\n본문', ['# 약관']],
  [
    '전문은 [여기](https://a.kr/1) 또는 [저기](https://a.kr/2)',
    ['전문은 |<여기=https://a.kr/1>| 또는 |<저기=https://a.kr/2>'],
  ],
  ['두 줄\n[여기](https://a.kr)', ['두 줄\n[여기](https://a.kr)']],
])('%j', (markdown, paragraphs) => {
  expect(toText(markdown)).toEqual(paragraphs);
});

test('a parameter that looks like a placeholder is not replaced', () => {
  const text = localize('notifications');
  expect(text('TEXT_PINS_TRIGGERED', ['$2 $& 민지', 3, '한강식당', '을'])).toBe(
    '$2 $& 민지님 리뷰를 보고 3명이 <b>한강식당</b>을 핀했어요',
  );
  expect(text('common/CANCEL')).toBe('취소');
  // Five parameters exceed the limit, so "$1" remains.
  expect(text('TEXT_FOLLOWED', [1, 2, 3, 4, 5])).toContain('$1');
});
