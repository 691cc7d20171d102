import type { OldRating } from '../../util/apiTypes';
import { color } from '../theme';

/** The labels of ratings from before there were stars. */
export const oldRatingLabels: Record<OldRating, { text: string; word: string; color: string }> = {
  recommend: { text: '추천해요', word: '추천', color: color.onRecommend },
  good: { text: '좋아요', word: '좋음', color: color.onGood },
  deferred: { text: '평가보류', word: '보류', color: color.onDefer },
  subpar: { text: '별로예요', word: '별로', color: color.onSubpar },
};
