/*
 * Fills a UserCard for one entry of a season ranking, choosing the mark in its corner and the text
 * of its count. A qualified first place gets the Winner mark, while other entries get a Medal with
 * their number. The follow action passes along the text to use for a rejection.
 */
import { StyleSheet, View } from 'react-native';
import { follow } from '../profile/following';
import { UserCard } from '../profile/UserCard';
import { Icon } from '../ui/Icon';
import { Medal } from '../ui/Medal';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { formatNumber } from '../util/numberTexts';
import type { ZoneSeasonMaster } from './zonePageQueries';

interface Props {
  item: ZoneSeasonMaster;
  onPress: () => void;
}

/** A card for one of the users who write the most reviews about a neighbourhood this season. */
export function ZoneSeasonMasterListItem({ item, onPress }: Props) {
  // A count of null or 0 is shown as "??" rather than as a number; 1204 becomes "1,204".
  const { user, no, qualified, uniqueEffectivePostsCount: count } = item;
  return (
    <UserCard
      user={user}
      countLabel="이번 시즌 리뷰"
      count={count === null || count === 0 ? '??' : formatNumber(count)}
      mark={no === 1 && qualified ? <Winner /> : <Medal no={no} style={styles.corner} />}
      requiresLogin
      onPress={onPress}
      follow={() => void follow(user.eid, { rejection: '팔로우에 실패했습니다.' })}
    />
  );
}

/**
 * Two separate pieces in opposite corners of the card. The star is positioned absolutely, so it
 * takes no room and the "1" is centred over it. Font scaling is off because the box is fixed at 27
 * by 27.
 */
const Winner = () => (
  <>
    <View style={[styles.corner, styles.winner]}>
      <Icon name="etc/winner" size={27} color={color.onFirst} style={styles.star} />
      <Text allowFontScaling={false} style={styles.no}>
        1
      </Text>
    </View>
    <Text allowFontScaling={false} style={styles.title}>
      담솔
    </Text>
  </>
);

const styles = StyleSheet.create({
  corner: { position: 'absolute', top: 8, left: 8, zIndex: 1 },
  winner: { alignItems: 'center', justifyContent: 'center', width: 27, height: 27 },
  star: { position: 'absolute' },
  no: { ...typography.titleTertiary, color: color.background },
  title: {
    ...typography.subSecondary,
    position: 'absolute',
    top: 8,
    right: 8,
    paddingHorizontal: 5,
    borderWidth: 1,
    borderRadius: size.cardBorderRadius,
    borderColor: color.onFirst,
    color: color.onFirst,
  },
});
