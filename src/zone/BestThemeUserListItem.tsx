/*
 * Adapts one entry of a theme's ranking of users to the shared user card: the rank becomes a
 * medal, the count a formatted text, and following is started without waiting for its result.
 */
import { StyleSheet } from 'react-native';
import { follow } from '../profile/following';
import { UserCard } from '../profile/UserCard';
import { Medal } from '../ui/Medal';
import { formatNumber } from '../util/numberTexts';
import type { BestThemeUser } from './themeQueries';

interface Props {
  item: BestThemeUser;
  /** From 1. */
  no: number;
  onPress: () => void;
}

/** A card for a user who writes many reviews about a theme. */
export const BestThemeUserListItem = ({ item: { user, postsCount }, no, onPress }: Props) => (
  <UserCard
    user={user}
    countLabel="카테고리 리뷰"
    count={formatNumber(postsCount)}
    mark={<Medal no={no} style={styles.medal} />}
    onPress={onPress}
    follow={() => void follow(user.eid)}
  />
);

/**
 * Absolute, so the medal lies over the card and takes no room in its layout.
 */
const styles = StyleSheet.create({ medal: { position: 'absolute', top: 8, left: 8 } });
