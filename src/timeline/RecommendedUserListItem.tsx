import { UserCard } from '../profile/UserCard';
import { formatNumber } from '../util/numberTexts';
import type { RecommendedUser } from './timelineQueries';

interface Props {
  user: RecommendedUser;
  /** The place of the counted posts; "" for all. */
  where: string;
  postsCount: number;
  onPress: () => void;
  follow: () => void;
}

/** Somebody whom the viewer may like to follow. */
export const RecommendedUserListItem = ({ where, postsCount, ...card }: Props) => (
  <UserCard {...card} countLabel={`${where} 리뷰`.trim()} count={formatNumber(postsCount)} />
);
