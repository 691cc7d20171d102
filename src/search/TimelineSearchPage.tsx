/*
 * Puts one search field over three tabs and shows the content that fits the selected tab and the
 * stage of the search. The page node from makeTimelineSearchPage holds the shared state: the field
 * and the tabs change it through type, submit and select, and both the view and Content read it
 * with useNode. Content asks contentOf for the query and the step, then picks a history, a
 * suggestion list or a result list. The histories and suggestions of reviews and items get the
 * node's search functions, so that a choice made there can start a search.
 */
import { StyleSheet, View } from 'react-native';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { useNode } from '../core/useNode';
import { fixFontWeight } from '../ui/fixFontWeight';
import { Icon } from '../ui/Icon';
import { SearchBar } from '../ui/SearchBar';
import { navigation } from '../ui/styles/navigation';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import { AutocompleteItems } from './AutocompleteItems';
import { AutocompletePosts } from './AutocompletePosts';
import { AutocompleteUsers } from './AutocompleteUsers';
import { contentOf, makeTimelineSearchPage } from './makeTimelineSearchPage';
import type { SearchMode } from './makeTimelineSearchPage';
import { SearchHistoryItems } from './SearchHistoryItems';
import { SearchHistoryPosts } from './SearchHistoryPosts';
import { SearchHistoryUsers } from './SearchHistoryUsers';
import { SearchResultItems } from './SearchResultItems';
import { SearchResultPosts } from './SearchResultPosts';

type PageNode = ReturnType<typeof makeTimelineSearchPage>;

/**
 * Sets the order of the tabs and also supplies the name in the placeholder. Each mode that the
 * page can take needs an entry here, because the lookup in the view assumes that it finds one.
 */
const tabs: { mode: SearchMode; name: string }[] = [
  { mode: 'user', name: '사용자' },
  { mode: 'post', name: '리뷰' },
  { mode: 'item', name: '상품' },
];

/** The search for users, reviews and items: one search field for three tabs. */
function TimelineSearchView({ page }: { page: PageNode }) {
  const { mode, searchQuery } = useNode(page);
  // In the mode "post" this gives "리뷰 검색".
  const placeHolder = `${tabs.find(tab => tab.mode === mode)!.name} 검색`;
  return (
    <View style={styles.page}>
      <View style={[navigation.outerContainer, styles.header]}>
        <Touchable
          aria-label="뒤로"
          style={navigation.backButton}
          pressedStyle={styles.pressed}
          hitSlop={8}
          onPress={nodeIndex.routes.back}
        >
          <Icon name="navigation/back" size={24} color={color.gray500} />
        </Touchable>
        <SearchBar
          placeHolder={placeHolder}
          autoFocus
          value={searchQuery}
          onFocus={page.fieldFocused}
          onBlur={nodeIndex.routes.restoreTabbarOnAndroid}
          onChangeText={page.type}
          onSubmitEditing={page.submit}
        />
      </View>
      <View role="tablist" style={styles.tabs}>
        {tabs.map(tab => (
          <Tab
            key={tab.mode}
            name={tab.name}
            isSelected={tab.mode === mode}
            select={() => page.select(tab.mode)}
          />
        ))}
      </View>
      <Content page={page} />
    </View>
  );
}

interface TabProps {
  name: string;
  isSelected: boolean;
  select: () => void;
}

/**
 * The bar is positioned absolutely, so selecting a tab does not move its name.
 */
const Tab = ({ name, isSelected, select }: TabProps) => (
  <Touchable role="tab" aria-selected={isSelected} style={styles.tab} onPress={select}>
    <Text allowFontScaling={false} style={[styles.tabName, isSelected && styles.selectedName]}>
      {name}
    </Text>
    {isSelected && <View style={styles.bar} />}
  </Touchable>
);

function Content({ page }: { page: PageNode }) {
  const { searchPosts, searchItems } = page;
  const state = useNode(page);
  // The query comes from contentOf and not straight from the field, whose raw text is in
  // searchQuery.
  const { query, step } = contentOf(state);
  // Joins tab and step into one key, such as "post results". The default takes whatever has no
  // case of its own, which includes "item results"; a new mode or step must get a case above or it
  // shows the item list.
  switch (`${state.mode} ${step}`) {
    case 'user history':
      return <SearchHistoryUsers />;
    case 'user suggestions':
      return <AutocompleteUsers query={query} />;
    case 'post history':
      return <SearchHistoryPosts searchPosts={searchPosts} />;
    case 'post suggestions':
      return <AutocompletePosts query={query} searchPosts={searchPosts} />;
    case 'post results':
      // The key is needed because the component creates its results once. When the query changes
      // from "국" to "국밥", React unmounts the old list and mounts a new one that fetches again;
      // without the key the old reviews would stay.
      return <SearchResultPosts key={query} query={query} />;
    case 'item history':
      return <SearchHistoryItems searchItems={searchItems} />;
    case 'item suggestions':
      return <AutocompleteItems query={query} searchItems={searchItems} />;
    default:
      // Keyed for the same reason as the reviews.
      return <SearchResultItems key={query} query={query} />;
  }
}

/**
 * Binds the page's name to the function that makes its node and to the view that receives this
 * node as its page.
 */
export const TimelineSearchPage = definePage(
  'TimelineSearchPage',
  makeTimelineSearchPage,
  TimelineSearchView,
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  header: { paddingRight: size.pageHorizontalPadding, borderBottomWidth: 0 },
  pressed: { backgroundColor: color.gray100 },
  tabs: { flexDirection: 'row' },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'center', height: 44 },
  tabName: { ...typography.body, ...fixFontWeight('500'), color: color.gray600 },
  selectedName: { ...fixFontWeight('700'), color: color.orange600 },
  bar: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 4,
    backgroundColor: color.orange600,
  },
});
