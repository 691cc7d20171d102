/*
 * Lists the ranking keywords of a zone in groups and hands the chosen one, with its zone, to a
 * callback of the page's opener. The node keeps the zone in its own state, so choosing another in
 * the header reloads the groups here and reaches the opener only when a keyword is pressed. The
 * groups are fetched when the page mounts and again after a zone was chosen.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { useNode } from '../core/useNode';
import { placeRankingGroupNidImageMappings } from '../img/placeTypePictures';
import { fontScale } from '../platform/screen';
import { Photo } from '../ui/gallery/Photo';
import { Icon } from '../ui/Icon';
import { List } from '../ui/lists/List';
import { PagedList } from '../ui/lists/PagedList';
import { contentWidth } from '../ui/measures';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { chooseRankingZone } from './chooseRankingZone';
import { loadKeywordGroups } from './rankingQueries';
import type { KeywordGroup, RankingKeyword, RankingZone } from './rankingQueries';

interface Props {
  /**
   * Only the zone to start with; the current one is in the node's state.
   */
  rankingZone: RankingZone;
  /** The zones to choose from. */
  rankingZones: RankingZone[];
  /**
   * Gets the zone shown at the time of the press, which may differ from rankingZone.
   */
  selectRankingZoneWithKeyword: (zone: RankingZone, keyword: RankingKeyword) => void;
}

function makeRankingKeywordsPage(props: Props) {
  const { rankingZone, rankingZones, selectRankingZoneWithKeyword } = props;
  const state = { zone: rankingZone };
  const page = createNode({
    state,
    groups: makePagedList<KeywordGroup>({
      id: ({ nid }) => nid,
      // The zone is read on each fetch, so one list serves all zones in turn. The written return
      // type is needed because page is used inside its own initializer, and TypeScript could not
      // infer its type otherwise.
      load: (): Promise<KeywordGroup[]> => loadKeywordGroups(page.state.zone),
      // One response counts as the whole list, so there is no next page to ask for.
      isComplete: () => true,
    }),
    componentDidMount() {
      void this.groups.fetch();
    },

    // The view passes this method and select on without their object, so both rely on createNode
    // to bind this.
    chooseZone() {
      chooseRankingZone(rankingZones, this.state.zone, zone => {
        this.setState({ zone });
        // The keywords of the previous zone must not be selected for this one.
        this.groups.setState({ entries: [] });
        // Must follow the change of the state, since load takes the zone from there.
        void this.groups.fetch();
      });
    },
    // The callback runs before the page closes, so the opener has been told of the selection by
    // the time it shows again.
    select(keyword: RankingKeyword) {
      selectRankingZoneWithKeyword(this.state.zone, keyword);
      nodeIndex.routes.back();
    },
  });
  return page;
}

type PageNode = ReturnType<typeof makeRankingKeywordsPage>;

/** The page with all ranking keywords of a neighbourhood, by kind of food. */
function RankingKeywordsView({ page }: { page: PageNode }) {
  const { actions, routes } = nodeIndex;
  const { zone } = useNode(page);
  // Stays the same function while the page does, so a redraw for a new zone gives the list no new
  // row renderer.
  const row = useCallback(
    (group: KeywordGroup) => <Group group={group} select={page.select} />,
    [page],
  );
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={`${zone.name} 전체 랭킹`}
        isTitleDropDown
        onPressTitle={page.chooseZone}
        onPressClose={() => actions.do(routes.back, 'button_pressed:close')}
      />
      <PagedList node={page.groups}>{groups => <List {...groups} row={row} />}</PagedList>
    </View>
  );
}

function Group({ group, select }: { group: KeywordGroup; select: PageNode['select'] }) {
  // A group without a mapping gets no icon, but the box around it keeps its size, so the names of
  // the groups still line up.
  const icon = placeRankingGroupNidImageMappings[group.nid];
  return (
    <View style={styles.group}>
      <View style={styles.heading}>
        <View style={styles.icon}>
          {icon && <Icon name={icon} size={ICON_SIZE} color={color.gray900} />}
        </View>
        <Text role="heading" style={typography.headingTertiary}>
          {group.name}
        </Text>
      </View>
      <View style={styles.tiles}>
        {group.rankingKeywords.map(keyword => (
          <Touchable key={keyword.eid} style={styles.tile} onPress={() => select(keyword)}>
            <Photo uri={keyword.defaultPhotoUrl} style={styles.photo} />
            <Text numberOfLines={1} style={styles.name}>
              {keyword.rankingKeywordName}
            </Text>
          </Touchable>
        ))}
      </View>
    </View>
  );
}

export const RankingKeywordsPage = definePage(
  'RankingKeywordsPage',
  makeRankingKeywordsPage,
  RankingKeywordsView,
);

/**
 * Scaled with the font so that the icon fits the heading beside it. It is computed once, when the
 * module loads.
 */
const ICON_SIZE = 20 * fontScale();
/**
 * Three tiles have two gaps between them. With a content width of 344, (344 - 16) / 3 is rounded
 * down to 109, and the row takes 343; without the rounding, a tiny excess could wrap the third
 * tile.
 */
const GAP = 8;
/** The width of a tile, with three in a row. */
const TILE_WIDTH = Math.floor((contentWidth - 2 * GAP) / 3);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  group: { paddingTop: 16, paddingBottom: 8, paddingHorizontal: size.pageHorizontalPadding },
  heading: { flexDirection: 'row', alignItems: 'center', gap: 4, marginBottom: 12 },
  icon: { width: ICON_SIZE, height: ICON_SIZE },
  tiles: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: GAP,
    rowGap: size.componentVerticalPadding,
  },
  tile: { width: TILE_WIDTH },
  photo: {
    width: TILE_WIDTH,
    height: 0.54 * TILE_WIDTH,
    borderRadius: size.photoBorderRadius,
    backgroundColor: color.gray300,
  },
  name: { ...typography.titleSecondary, marginTop: 6, marginRight: 8 },
});
