import { oldRatingLabels } from '../ui/ratings/oldRatingLabels';
import { formatDateMonthSimple } from '../util/dateTexts';
import type { ArchiveMode } from './archiveLists';
import type { ArchiveEntry } from './archiveQueries';

interface RatingLine {
  stars?: string;
  /** One of the words that people chose before there were stars. */
  oldRatingLabel?: { word: string; color: string };
  date: string;
}

/** What the date is called. The day of a review with stars counts as that of the rating. */
const deeds = { rated: '평가', reviewed: '리뷰', pinned: '핀함', saved: '저장함' };

/** How the viewer found it, and when; null where a card says neither. */
export function ratingLine(
  mode: ArchiveMode,
  { rating, date }: Pick<ArchiveEntry, 'rating' | 'date'>,
): RatingLine | null {
  const dated = (deed: string) => ({ date: `${formatDateMonthSimple(date)} ${deed}` });
  if (rating?.mode === 'star' && rating.rating > 0) {
    const deed = mode === 'reviewed' ? deeds.rated : deeds[mode];
    return { stars: rating.rating.toFixed(1), ...dated(deed) };
  }
  if (rating?.mode === 'old') {
    const oldRatingLabel = rating.ratingOld && oldRatingLabels[rating.ratingOld];
    return { ...(oldRatingLabel && { oldRatingLabel }), ...dated(deeds[mode]) };
  }
  const isDatedAlone = mode === 'reviewed' || (mode !== 'rated' && rating === null);
  return isDatedAlone ? dated(deeds[mode]) : null;
}
