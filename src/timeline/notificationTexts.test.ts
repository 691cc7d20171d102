import type { NotificationRecord } from '../util/records';
import { notificationText, selectKoreanJosaEulReul, splitAtBold } from './notificationTexts';

const actioner = { name: '이도윤' } as NotificationRecord['actioner'];
const post = { eid: 'po1', triggersCount: 12 };
const zone = { eid: 'z1', name: '성수' };
const season = { no: 1, seasonName: '2027년 봄', remainingDays: 12, masterName: '한소담' };

const text = (type: string, fields: Partial<NotificationRecord> = {}) => {
  const record = { eid: 'n1', actioner, previewText: '첫 줄\n둘째 줄', data: {}, ...fields };
  const expected = notificationText({ ...record, type } as NotificationRecord, '김하늘');
  if (!expected) return null;
  const [before, bold, after] = splitAtBold(expected.text);
  return [`${before}[${bold}]${after}`, expected.detail];
};

const winning = (no: number) => ({ data: { zone, zoneSeasonMaster: { ...season, no } } });
const deadline = '2027년 봄 마감 D-12';

test.each<[string, Partial<NotificationRecord>, [text: string, detail: string] | null]>([
  ['followed', {}, ['[이도윤]님이 나를 팔로우하기 시작했습니다', '']],
  ['mentioned_in_post', {}, ['[이도윤]님이 리뷰에서 나를 언급했습니다', '첫 줄 둘째 줄']],
  ['post_liked', {}, ['[이도윤]님이 내 리뷰를 좋아합니다', '']],
  ['post_commented', {}, ['[이도윤]님이 내 리뷰에 댓글을 남겼습니다', '첫 줄 둘째 줄']],
  ['mentioned_in_comment', {}, ['[이도윤]님이 댓글에서 나를 언급했습니다', '첫 줄 둘째 줄']],
  ['post_comment_liked', {}, ['[이도윤]님이 내 댓글을 좋아합니다', '']],
  [
    'pins_triggered',
    { data: { post, place: { name: '김밥천국' } } },
    ['김하늘님 리뷰를 보고 12명이 [김밥천국]을 핀했어요', ''],
  ],
  [
    'saves_triggered',
    { data: { post, item: { name: '메밀차' } } },
    ['김하늘님 리뷰를 보고 12명이 [메밀차]를 저장했어요', ''],
  ],
  [
    'zone_season_master_winning',
    winning(1),
    ['김하늘님은 현재 [성수] 동네담솔 1위예요🎉', deadline],
  ],
  ['zone_season_master_winning', winning(2), ['김하늘님은 [성수] 동네담솔 2위예요🥳', deadline]],
  [
    'zone_season_master_winning',
    winning(4),
    ['김하늘님이 [성수] 동네담솔 3위에 진입했어요👏', deadline],
  ],
  [
    'zone_season_master_losing',
    winning(2),
    ['[성수] 동네담솔을 한소담님에게 뺏겼어요💦', deadline],
  ],
  ['badge_earned', {}, null],
  ['post_liked', { actioner: null }, null],
  ['pins_triggered', { data: { post } }, null],
  ['pins_triggered', { data: { post, place: { name: null } } }, null],
])('the text of %s', (type, fields, expected) => {
  expect(text(type, fields)).toEqual(expected);
});

test.each([
  ['을', ['국', '0', '1', '3', '6', '7', '8', 'A', ')', '🎉', '']],
  ['를', ['스', '2', '4', '5', '9']],
])('%s follows %j', (particle, characters) => {
  expect(characters.filter(last => selectKoreanJosaEulReul(last) !== particle)).toEqual([]);
});
