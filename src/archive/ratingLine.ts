import { oldRatingLabels } from '../ui/ratings/oldRatingLabels';
import { formatDateMonthSimple } from '../util/dateTexts';
import type { ArchiveMode } from './archiveLists';
import type { ArchiveEntry } from './archiveQueries';

interface RatingLine {
  stars?: string;
  /** The label of a rating from before there were stars. */
  oldRatingLabel?: { word: string; color: string };
  date: string;
}

/** The words after the date. For a review with stars, the date counts as that of the rating. */
const actionLabels = { rated: '평가', reviewed: '리뷰', pinned: '핀함', saved: '저장함' };

/** The viewer's rating and the date, as a card shows them; null if it shows neither. */
export function ratingLine(
  mode: ArchiveMode,
  { rating, date }: Pick<ArchiveEntry, 'rating' | 'date'>,
): RatingLine | null {
  const withDate = (label: string) => ({ date: `${formatDateMonthSimple(date)} ${label}` });
  if (rating?.mode === 'star' && rating.rating > 0) {
    const label = mode === 'reviewed' ? actionLabels.rated : actionLabels[mode];
    return { stars: rating.rating.toFixed(1), ...withDate(label) };
  }
  if (rating?.mode === 'old') {
    const oldRatingLabel = rating.ratingOld && oldRatingLabels[rating.ratingOld];
    return { ...(oldRatingLabel && { oldRatingLabel }), ...withDate(actionLabels[mode]) };
  }
  const showsDateOnly = mode === 'reviewed' || (mode !== 'rated' && rating === null);
  return showsDateOnly ? withDate(actionLabels[mode]) : null;
}
