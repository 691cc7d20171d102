/*
 * Lays out an archive page: a header, a row of tabs, and a strip of lists that is moved sideways
 * until the chosen one fills the screen. The page node's `mode` decides everything here: a press
 * on another tab calls `page.select`, the new mode renders this view again, and the index found
 * from it sets the highlighted tab, the offset and which lists are covered. Pressing the title or
 * the current tab scrolls up instead.
 */
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { screen } from '../platform/screen';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Layer } from '../ui/Layer';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { covered } from '../ui/navigation/slide';
import { Text } from '../ui/Text';
import { color } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ArchiveList } from './archiveLists';
import { ArchiveListView } from './ArchiveListView';
import type { ArchivePageNode } from './makeArchivePage';

interface Props {
  page: ArchivePageNode;
  title: string;
  showActions?: () => void;
}

/** The places or items that the viewer has rated, reviewed, and pinned or saved, in three tabs. */
export function ArchiveView({ page, title, showActions }: Props) {
  const { actions, routes } = nodeIndex;
  const { mode } = useNode(page);
  // The order of `page.lists` sets both the order of the tabs and the place of each list in the
  // strip. The mode has to belong to one of them: otherwise the index is -1, which moves the strip
  // the wrong way and covers all lists.
  const index = page.lists.findIndex(({ config }) => config.mode === mode);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={title}
        onPressBack={() => actions.do(routes.back, 'button_pressed:back')}
        onPressTitle={() => actions.do(page.scrollUp, 'title_pressed:page_scroll_up')}
        onPressMore={showActions}
      />
      <View role="tablist" style={styles.tabs}>
        {page.lists.map(({ config }) => (
          <Tab key={config.mode} config={config} page={page} isOn={config.mode === mode} />
        ))}
      </View>
      {/* All three lists stay mounted side by side, so that each keeps its scroll position. */}
      <View style={[styles.lists, { transform: [{ translateX: -index * screen.width }] }]}>
        {page.lists.map((list, position) => (
          <Layer
            key={list.config.mode}
            style={[styles.list, position !== index && covered]}
            isCovered={position !== index}
          >
            <ArchiveListView list={list} />
          </Layer>
        ))}
      </View>
    </View>
  );
}

interface TabProps {
  config: ArchiveList;
  page: ArchivePageNode;
  isOn: boolean;
}

/**
 * The current tab passes null to switch off the pressed style. The other tabs leave the property
 * out entirely, because passing undefined or null could override the default of Touchable.
 */
function Tab({ config: { mode, title }, page, isOn }: TabProps) {
  return (
    <Touchable
      role="tab"
      aria-selected={isOn}
      style={[styles.tab, isOn && styles.tabOn]}
      {...(isOn && { pressedStyle: null })}
      onPress={() => (isOn ? page.scrollUp() : page.select(mode))}
    >
      <Text allowFontScaling={false} style={[styles.text, isOn && styles.textOn]}>
        {title}
      </Text>
    </Touchable>
  );
}

/**
 * The bottom padding and border of a tab add up to 16 in both states, 15 + 1 and 12 + 4, so the
 * text does not jump when the tab is chosen. The strip is three screens wide and must match the
 * number of lists. On a screen 375 wide, the third list is shown by moving the strip 750 to the
 * left, and the page clips whatever lies outside it.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: color.background },
  tabs: { flexDirection: 'row' },
  tab: {
    flex: 1,
    alignItems: 'center',
    paddingTop: 16,
    paddingBottom: 15,
    borderBottomWidth: 1,
    borderBottomColor: color.gray200,
  },
  tabOn: { paddingBottom: 12, borderBottomWidth: 4, borderBottomColor: color.orange600 },
  text: { ...fixFontWeight('400'), fontSize: 17, lineHeight: 22, color: '#7D7D7D' },
  textOn: { ...fixFontWeight('600'), color: color.orange600 },
  lists: {
    flex: 1,
    flexDirection: 'row',
    width: 3 * screen.width,
  },
  list: { width: screen.width },
});
