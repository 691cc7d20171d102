/**
 * Looks up display texts by section and key and fills in their parameters. A caller binds a
 * section once with localize and then asks for keys; the Korean text wins and the English one is
 * used only where the Korean is empty. Bold tags are left in the result, so whoever displays it
 * has to interpret them.
 */
interface LocalizedText {
  ko: string;
  en?: string;
}

/** "$1" to "$4" are placeholders for the parameters; "<b>" and "</b>" enclose bold text. */
const texts: Record<string, Record<string, LocalizedText>> = {
  common: {
    CANCEL: { ko: '취소', en: 'Cancel' },
  },
  post: {
    DAYS_SHORT: { ko: '일', en: 'd' },
    HOURS_SHORT: { ko: '시간', en: 'h' },
    MINUTES_SHORT: { ko: '분', en: 'm' },
    SECONDS_SHORT: { ko: '초', en: 's' },
  },
  timeline: {
    TIMELINE: { ko: '타임라인', en: 'Timeline' },
  },
  notifications: {
    NOTIFICATIONS: { ko: '알림', en: 'Notifications' },
    TEXT_FOLLOWED: {
      ko: '<b>$1</b>님이 나를 팔로우하기 시작했습니다',
      en: '<b>$1</b> started following you',
    },
    TEXT_MENTIONED_IN_POST: {
      ko: '<b>$1</b>님이 리뷰에서 나를 언급했습니다',
      en: '<b>$1</b> has mentioned you in Post',
    },
    TEXT_POST_LIKED: { ko: '<b>$1</b>님이 내 리뷰를 좋아합니다', en: '<b>$1</b> liked your Post' },
    TEXT_POST_COMMENTED: {
      ko: '<b>$1</b>님이 내 리뷰에 댓글을 남겼습니다',
      en: '<b>$1</b> has commented on your Post',
    },
    TEXT_MENTIONED_IN_COMMENT: {
      ko: '<b>$1</b>님이 댓글에서 나를 언급했습니다',
      en: '<b>$1</b> has mentioned you in Comment',
    },
    TEXT_POST_COMMENT_LIKED: {
      ko: '<b>$1</b>님이 내 댓글을 좋아합니다',
      en: '<b>$1</b> liked your Comment',
    },
    TEXT_PINS_TRIGGERED: {
      ko: '$1님 리뷰를 보고 $2명이 <b>$3</b>$4 핀했어요',
      en: "After reading $1's Post, $2 users have pinned <b>$3</b>",
    },
    TEXT_SAVES_TRIGGERED: { ko: '$1님 리뷰를 보고 $2명이 <b>$3</b>$4 저장했어요' },
    TEXT_ZONE_SEASON_MASTER_WINNING_1: {
      ko: '$1님은 현재 <b>$2</b> 동네담솔 1위예요🎉',
      en: '$1 has achieved 1st place in <b>$2</b> zone master race',
    },
    TEXT_ZONE_SEASON_MASTER_WINNING_2: {
      ko: '$1님은 <b>$2</b> 동네담솔 2위예요🥳',
      en: '$1 has achieved 2nd place in <b>$2</b> zone master race',
    },
    TEXT_ZONE_SEASON_MASTER_WINNING_3: {
      ko: '$1님이 <b>$2</b> 동네담솔 3위에 진입했어요👏',
      en: '$1 has achieved 3rd place in <b>$2</b> zone master race',
    },
    TEXT_ZONE_SEASON_MASTER_LOSING: {
      ko: '<b>$1</b> 동네담솔을 $2님에게 뺏겼어요💦',
      en: '$2 has taken 1st place in <b>$1</b> zone master race from you',
    },
    TEXT_POST_BLINDED: { ko: '내 리뷰가 블라인드 처리됐습니다', en: 'Your post has been blinded' },
  },
  me: {
    POSTS: { ko: '리뷰', en: 'POSTS' },
    FOLLOWING: { ko: '팔로잉', en: 'FOLLOWING' },
    FOLLOWERS: { ko: '팔로워', en: 'FOLLOWERS' },
    EDIT_PROFILE: { ko: '프로필 수정', en: 'Edit profile' },
    USER_GUIDE: { ko: '누비코 설명서', en: 'User Guide' },
    LIKED_POSTS: { ko: '좋아한 리뷰', en: 'Liked Posts' },
    INVITE_FRIENDS: { ko: '친구 초대하기', en: 'Invite Friends' },
    COPY_PROFILE_URL: { ko: '프로필 URL 복사', en: 'Copy Profile URL' },
    SETTINGS: { ko: '설정', en: 'Settings' },
  },
};

/** Returns a function for the texts of a section. A key such as "common/CANCEL" refers to another section. */
export const localize =
  (section: string) =>
  (key: string, parameters: (string | number)[] = []): string => {
    // "common/CANCEL" gives the section "common" and the name "CANCEL". When the pattern does not
    // match, the empty array lets both defaults apply: the bound section and the whole key. The
    // pattern allows no digits, so a key such as TEXT_ZONE_SEASON_MASTER_WINNING_1 is looked up
    // from within its own section.
    const [, otherSection = section, name = key] = /^([a-z_]+)\/([A-Z_]+)$/.exec(key) ?? [];
    // An unknown section or name yields an empty string instead of an exception.
    const { ko = '', en = '' } = texts[otherSection]?.[name] ?? {};
    return renderTemplateWithParams(ko || en, parameters);
  };

/** Replaces all placeholders in one pass, because a name may itself contain "$2". */
function renderTemplateWithParams(template: string, parameters: (string | number)[]): string {
  // There are placeholders for four parameters only; with more, the template comes back with its
  // placeholders unfilled.
  if (parameters.length > 4) return template;
  // The callback's result is inserted literally, so "$&" in a name has no special meaning, as it
  // would in a replacement string. "$1" reads index 0; a placeholder without a parameter stays
  // visible.
  return template.replace(/\$([1-4])/g, (placeholder, number: string) =>
    String(parameters[Number(number) - 1] ?? placeholder),
  );
}
