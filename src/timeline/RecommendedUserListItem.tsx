import { UserCard } from '../profile/UserCard';
import { formatNumber } from '../util/numberTexts';
import type { RecommendedUser } from './timelineQueries';

interface Props {
  user: RecommendedUser;
  /** The name of the zone whose posts are counted; "" for all posts. */
  where: string;
  postsCount: number;
  onPress: () => void;
  follow: () => void;
}

/** A card for a recommended user. */
export const RecommendedUserListItem = ({ where, postsCount, ...card }: Props) => (
  <UserCard {...card} countLabel={`${where} 리뷰`.trim()} count={formatNumber(postsCount)} />
);
