import type { Report } from '../post/reports';
import type { UserPageRecord } from '../util/records';

/** Includes the current profile, which may have changed when a moderator reads the report. */
export const reportOfUser = (user: UserPageRecord): Report => ({
  target: 'user',
  sourceEid: user.eid,
  question: '이 사용자의 어떤 활동이 문제인가요?',
  reasons: [
    { type: 'spam', text: '스팸성 글을 작성합니다.', label: '스팸성 글을 작성' },
    {
      type: 'harmful',
      text: '남에게 피해를 주거나 유해한 활동을 합니다.',
      label: '남에게 피해를 주거나 유해한 활동',
    },
    { type: 'other', text: '기타', label: '기타' },
  ],
  harms: [
    { value: 'slander', label: '가게/타인에 대한 비방', chosenLabel: '타인에 대한 비방' },
    { value: 'displeasure', label: '불쾌감 또는 공포감 유발' },
    { value: 'privacy', label: '개인 정보 공개' },
    { value: 'etc', label: '기타' },
  ],
  isHarmRequired: true,
  about: {
    userEid: user.eid,
    userLogin: user.login,
    userName: user.name,
    userProfileImageUrl: user.profileImageUrl,
    userIntroduction: user.introduction,
    userArea: user.area,
    userPostsCount: user.postsCount,
    userFolloweesCount: user.followeesCount,
    userFollowersCount: user.followersCount,
  },
  eventParams: { user_eid: user.eid },
  reportedEvent: ['user_reported', { user_eid: user.eid }],
});
