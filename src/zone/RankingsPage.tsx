/*
 * Shows the places ranked for a zone under the selected keyword, with strips above them to switch
 * the keyword and its cost option. Zone, keyword and loading status live in the page node; the
 * sections read them through useNode and pass presses back to the node's methods. The sections are
 * mounted only once the status is LOADED, and they rely on a zone and a keyword being set by then.
 */
import { useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { LoadingOrError } from '../ui/LoadingOrError';
import { EdgeStrip } from '../ui/navigation/EdgeStrip';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { makeRankingsPage } from './makeRankingsPage';
import { RankingPlacesView } from './RankingPlacesView';

interface ViewProps {
  page: ReturnType<typeof makeRankingsPage>;
}

/** The rankings of a neighbourhood: the best places for each keyword. */
function RankingsView({ page }: ViewProps) {
  // Zone and keyword can still be missing here. The title then goes without the name, sharing is
  // off without a keyword, and the title can be pressed only if there are zones to choose from.
  const { status, errorMessage, zone, zones, keyword } = useNode(page);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={`누비코 ${zone?.name ?? ''} 랭킹`}
        isTitleDropDown={zones.length > 0}
        onPressTitle={zones.length > 0 ? page.chooseZone : undefined}
        onPressBack={nodeIndex.routes.back}
        onPressShare={keyword ? page.share : undefined}
      />
      {status !== 'LOADED' ? (
        <LoadingOrError status={status} errorMessage={errorMessage} retry={page.retry} />
      ) : (
        <>
          <Keywords page={page} />
          <CostOptions page={page} />
          <Places page={page} />
        </>
      )}
    </View>
  );
}

function Keywords({ page }: ViewProps) {
  const { zone, zones, keywords, keyword } = useNode(page);
  // The other page reports its choice through the node's method, so zone and keyword change
  // together and this component only has to render the result.
  const showAll = () =>
    nodeIndex.routes.showRankingKeywords({
      rankingZone: zone!,
      rankingZones: zones,
      selectRankingZoneWithKeyword: page.selectRankingZoneWithKeyword,
    });
  return (
    <EdgeStrip contentStyle={styles.keywords}>
      {keywords.map(option => {
        // Compared by name, because the selected keyword can carry the eid of one of its cost
        // options, as the comparison in CostOptions shows. By eid, no capsule would be marked
        // after such a choice.
        const isSelected = option.rankingKeywordName === keyword!.rankingKeywordName;
        return (
          <Touchable
            key={option.eid}
            aria-selected={isSelected}
            style={[styles.capsule, isSelected && styles.selected]}
            hitSlop={{ top: 6, bottom: 6 }}
            onPress={() => page.selectKeyword(option)}
          >
            <Text
              allowFontScaling={false}
              style={[styles.keywordText, isSelected && styles.selectedKeywordText]}
            >
              {option.rankingKeywordName}
            </Text>
          </Touchable>
        );
      })}
      <Touchable
        style={[styles.capsule, styles.all]}
        hitSlop={{ top: 6, bottom: 6 }}
        onPress={showAll}
      >
        <Text allowFontScaling={false} style={[styles.keywordText, styles.allText]}>
          전체보기
        </Text>
        <Icon name="navigation/more_right" size={16} color={color.background} />
      </Touchable>
    </EdgeStrip>
  );
}

function CostOptions({ page }: ViewProps) {
  const { keyword } = useNode(page);
  // The selected keyword brings its own cost options along, so the strip changes with it and
  // disappears for a keyword without any.
  const options = keyword!.costRatingOptions;
  if (options.length === 0) return null;
  return (
    <EdgeStrip contentStyle={styles.options}>
      {options.map(option => {
        // Here the eid decides, since each option is a ranking of its own: the places are loaded
        // by this eid.
        const isSelected = option.eid === keyword!.eid;
        return (
          <Touchable
            key={option.name}
            aria-selected={isSelected}
            style={styles.option}
            onPress={() => page.selectCost(option)}
          >
            <Text style={[styles.cost, isSelected && styles.selectedCost]}>{option.name}</Text>
          </Touchable>
        );
      })}
    </EdgeStrip>
  );
}

/** The keyword is highlighted at once; the places take longer to render and follow at a lower priority. */
function Places({ page }: ViewProps) {
  const { zone, keyword } = useNode(page);
  // After a switch from A to B, the urgent render still gets A here and keeps its places on
  // screen; the deferred render then gets B.
  const deferredKeyword = useDeferredValue(keyword!);
  // The key is needed because RankingPlacesView keeps the keyword it was mounted with. A new eid
  // mounts a new view, which makes its own list and fetches it.
  return <RankingPlacesView key={deferredKeyword.eid} zone={zone!} keyword={deferredKeyword} />;
}

export const RankingsPage = definePage('RankingsPage', makeRankingsPage, RankingsView);

/**
 * The strip of options is padded 8 less than the page because each option adds 8 of its own. With
 * a page padding of 16, the first text starts at 8 + 8 = 16, in line with the first capsule above.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  keywords: { gap: 8, paddingVertical: 12, paddingHorizontal: size.pageHorizontalPadding },
  capsule: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingVertical: 6,
    paddingHorizontal: 12,
    borderRadius: size.buttonBorderRadius,
    borderWidth: 1,
    borderColor: color.gray300,
  },
  selected: { borderColor: color.orange300 },
  keywordText: { ...typography.titleTertiary, color: color.gray700 },
  selectedKeywordText: { color: color.orange600 },
  all: { borderColor: color.orange500, backgroundColor: color.orange500 },
  allText: { color: color.background },
  options: { paddingBottom: 4, paddingHorizontal: size.pageHorizontalPadding - 8 },
  option: { paddingVertical: 8, paddingHorizontal: 8 },
  cost: { ...typography.bodySecondary, ...fixFontWeight('500'), color: color.gray700 },
  selectedCost: { ...fixFontWeight('700'), color: color.orange500 },
});
