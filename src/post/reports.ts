/*
 * Builds the data for reporting a post or a comment: the question, the reasons to choose from and
 * a copy of the reported content. The type of the post selects the reasons, so a comment gets
 * those that fit the post it belongs to. Nothing is sent from here; a report is a plain object,
 * with a callback for posts that runs once the server has accepted it.
 */
import type { EventParams } from '../core/actionsNode';
import { postUpdated } from '../core/appEvents';
import type { ReportTarget } from '../util/apiTypes';
import type { CommentRecord, PostPageRecord, PostPreviewRecord, PostRecord } from '../util/records';

/** A report about a post, comment or user, with the data that moderators see besides the reporter's text. */
export interface Report {
  target: ReportTarget;
  /**
   * The id of what is reported: for a comment this is the comment's own id, not that of its post.
   */
  sourceEid: string;
  question: string;
  reasons: Reason[];
  /** Subtypes of the reason "harmful". */
  harms: Harm[];
  /** True if the report cannot be sent without a subtype. */
  isHarmRequired?: true;
  /**
   * Has to survive `JSON.stringify`, which drops undefined fields and writes dates as ISO strings.
   */
  about: object;
  /** The parameters of usage events. */
  eventParams: EventParams;
  reportedEvent: [name: string, params: EventParams];
  /** Called after the server has accepted the report. */
  onAccepted?: () => void;
}

export interface Reason {
  type: string;
  text: string;
  /** Shown on its own after it was chosen. */
  label: string;
}

interface Harm {
  value: string;
  label: string;
  /** Shown after it was chosen, if different from `label`. */
  chosenLabel?: string;
}

const harms: Harm[] = [
  { value: 'slander', label: '타인에 대한 비방' },
  { value: 'displeasure', label: '불쾌감 또는 공포감 유발' },
  { value: 'privacy', label: '개인 정보 포함' },
  { value: 'etc', label: '기타' },
];

/**
 * The type and label are the same everywhere; only the full sentence names what the content is
 * unrelated to.
 */
const spam = (text: string) => ({ type: 'spam', text, label: '스팸 또는 관련 없는 내용' });
const harmful = {
  type: 'harmful',
  text: '남에게 피해를 주거나 유해한 내용이 포함돼 있습니다.',
  label: '남에게 피해를 주거나 유해한 내용',
};
const other = { type: 'other', text: '기타', label: '기타' };
/**
 * Makes the sentence from the label by adding an ending: "업장 관계자의 글" becomes "업장 관계자의 글입니다.", so
 * the label has to be a noun phrase.
 */
const plain = (type: string, label: string) => ({ type, text: `${label}입니다.`, label });
/**
 * `whom` has to include its object particle, as in "업장을", because it is inserted as it is.
 */
const falsehood = (whom: string) => ({
  type: 'falsehood',
  text: `허위 사실 또는 ${whom} 악의적으로 비방하는 내용이 포함돼 있습니다.`,
  label: '허위 사실 또는 악의적으로 비방하는 내용',
});
/**
 * `role` has to end in a vowel, as "업장 관계자" does, since "로서" is attached to it directly.
 */
const explanation = (role: string) => ({
  type: 'explanation',
  text: `${role}로서 리뷰에 해명 혹은 설명을 보충하고 싶습니다.`,
  label: '리뷰에 해명 혹은 설명을 보충',
});

/** The reasons depend on what the post is about. */
const postReasons: Record<PostRecord['type'], Reason[]> = {
  place: [
    spam('스팸 또는 해당 장소와 관련 없는 내용입니다.'),
    harmful,
    plain('owner', '업장 관계자의 글'),
    plain('not_visited', '방문하지 않고 평가한 리뷰'),
    falsehood('업장을'),
    explanation('업장 관계자'),
    other,
  ],
  item: [
    spam('스팸 또는 해당 상품과 관련 없는 내용입니다.'),
    harmful,
    plain('owner', '상품 메이커/판매자의 글'),
    plain('not_visited', '구매하지 않고 평가한 리뷰'),
    falsehood('메이커/판매자를'),
    explanation('메이커/판매자'),
    other,
  ],
  none: [spam('스팸성 내용입니다.'), harmful, other],
};

/**
 * Speaks of the post in general, so one object serves all three types.
 */
const commentSpam = spam('스팸 또는 해당 글과 관련 없는 내용입니다.');
/**
 * Unlike the reasons for posts, these leave out "not_visited" and "explanation", whose texts are
 * about reviews.
 */
const commentReasons: Record<PostRecord['type'], Reason[]> = {
  place: [commentSpam, harmful, plain('owner', '업장 관계자의 댓글'), falsehood('업장을'), other],
  item: [
    commentSpam,
    harmful,
    plain('owner', '상품 메이커/판매자의 댓글'),
    falsehood('메이커/판매자를'),
    other,
  ],
  none: [commentSpam, harmful, other],
};

/**
 * Copies the text and author as the reporter saw them, without the likes.
 */
const snapshot = ({ eid, user, body, createdAt }: CommentRecord) => ({
  commentEid: eid,
  userEid: user.eid,
  userLogin: user.login,
  userName: user.name,
  userProfileImageUrl: user.profileImageUrl,
  body,
  createdAt,
});

/**
 * `postSourceEid` is the id of the place or item, depending on the type. It is an empty string for
 * the type "none" or if the place or item is missing, so the field is always sent.
 */
const aboutPost = ({ eid, user, body, type, place, item, rating, photos }: PostPreviewRecord) => ({
  postBody: body,
  postEid: eid,
  postUserEid: user.eid,
  postUserLogin: user.login,
  postUserName: user.name,
  postUserProfileImageUrl: user.profileImageUrl,
  postType: type,
  postSourceEid: (type === 'place' ? place?.eid : type === 'item' ? item?.eid : '') ?? '',
  postRating: rating,
  postPhotoUris: photos.map(({ uri }) => uri),
});

/** A reported post is hidden from the reporter. */
export const reportOfPost = (
  post: PostPreviewRecord & Partial<Pick<PostPageRecord, 'comments'>>,
): Report => ({
  target: 'post',
  sourceEid: post.eid,
  question: '이 글의 어떤 점이 문제인가요?',
  reasons: postReasons[post.type],
  harms,
  about: {
    ...aboutPost(post),
    postCommentsCount: post.commentsCount,
    postComments: post.comments?.map(snapshot) ?? {}, // only the post's page has loaded them
    postCreatedAt: post.createdAt,
  },
  eventParams: { post_eid: post.eid },
  reportedEvent: ['post_reported', { post_eid: post.eid }],
  // Publishes only the id and the flag, since nothing else about the post has changed.
  onAccepted: () => postUpdated.emit({ eid: post.eid, hidden: true }),
});

/**
 * Needs the post as loaded by its page, because the report includes all its comments as context.
 * There is no `onAccepted`, so an accepted report does not hide the comment.
 */
export const reportOfComment = (post: PostPageRecord, comment: CommentRecord): Report => ({
  target: 'comment',
  sourceEid: comment.eid,
  question: '이 댓글의 어떤 점이 문제인가요?',
  reasons: commentReasons[post.type],
  harms,
  about: {
    ...aboutPost(post),
    postComments: post.comments.map(snapshot),
    postCreatedAt: post.createdAt,
    commentEid: comment.eid,
    commentBody: comment.body,
    commentUserEid: comment.user.eid,
    commentUserLogin: comment.user.login,
    commentUserName: comment.user.name,
    commentUserProfileImageUrl: comment.user.profileImageUrl,
    commentCreatedAt: comment.createdAt,
  },
  eventParams: { post_eid: post.eid, comment_eid: comment.eid },
  reportedEvent: ['comment_reported', { comment_eid: comment.eid }],
});
