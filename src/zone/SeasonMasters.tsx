/*
 * Shows the season's ranking of a zone as a horizontal strip of user cards, under a heading that
 * opens an explanation of the rules. The ranking comes with the zone, so nothing is loaded here
 * and the cards keep the order they arrive in. Presses go through actions.do, which takes the
 * action together with its event, while the end of a drag is only logged.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { Icon } from '../ui/Icon';
import { EdgeStrip } from '../ui/navigation/EdgeStrip';
import { InfoLongPopup } from '../ui/popups/InfoPopup';
import { home } from '../ui/styles/home';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { seasonRules } from './seasonRules';
import { strips } from './strips';
import type { Zone, ZoneSeasonMaster } from './zonePageQueries';
import { ZoneSeasonMasterListItem } from './ZoneSeasonMasterListItem';

/** The users who have written the most reviews about the neighbourhood this season. */
export function SeasonMasters({ zone }: { zone: Zone }) {
  const { actions, modal, routes } = nodeIndex;
  const { seasonName, zoneMasters } = zone.seasonRanking;

  const showRules = () =>
    void modal.openModalWithComponent(InfoLongPopup, {
      title: '이번 시즌 동네담솔은 누구?',
      description: seasonRules,
    });
  // The rank and the count come from the entry itself, not from its place in the strip. The count
  // is passed on as postsCount together with the zone, so the user's page opens with the zone it
  // was reached from.
  function open({ user, no, zonePostsCount: postsCount }: ZoneSeasonMaster) {
    const { eid, name, zoomLevel, location } = zone;
    // The constant type keeps the literal 'zone' from widening to string; the theme page passes
    // the same kind of object with 'theme'.
    const selectedZoneOrTheme = {
      type: 'zone' as const,
      eid,
      name,
      postsCount,
      zoomLevel,
      location,
    };
    actions.do(
      () => routes.showUserPage(user.eid, { user, selectedZoneOrTheme }),
      'zone_season_masters:user_pressed',
      { no, user_eid: user.eid, zone_eid: eid },
    );
  }
  return (
    <View>
      <Touchable
        style={strips.question}
        onPress={() => actions.do(showRules, 'zone_season_masters:info_button_pressed')}
      >
        <Text maxFontSizeMultiplier={1.25} style={home.headingText}>
          동네담솔 랭킹
        </Text>
        <Text numberOfLines={1} style={[home.headingSubText, styles.season]}>
          {seasonName}
        </Text>
        <Icon name="attribute/question" size={18} color={color.gray500} />
      </Touchable>
      <EdgeStrip
        contentStyle={strips.content}
        onDragEnd={offset => actions.log('zone_season_masters:scroll_end', { offset })}
      >
        {zoneMasters.map(master => (
          <ZoneSeasonMasterListItem
            key={master.user.eid}
            item={master}
            onPress={() => open(master)}
          />
        ))}
      </EdgeStrip>
    </View>
  );
}

/**
 * Lets a long season name be cut to one line instead of pushing the question icon out.
 */
const styles = StyleSheet.create({ season: { flexShrink: 1 } });
