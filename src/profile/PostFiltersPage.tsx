/*
 * Lists a user's review filters and hands the chosen one to the caller. The page node owns a paged
 * list that is fetched once on mount, and the view draws its rows. Choosing a row first calls
 * selectZoneOrTheme and then closes the page, so this page keeps no selection of its own.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import { nodeIndex } from '../core/nodeIndex';
import { makePagedList } from '../core/pagedList';
import { Photo } from '../ui/gallery/Photo';
import { List } from '../ui/lists/List';
import { PagedList } from '../ui/lists/PagedList';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { hairline } from '../ui/measures';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { Touchable } from '../ui/Touchable';
import type { ZoneOrThemeFilter } from '../util/records';
import { loadPostFilters } from './userQueries';
import type { PostFilter } from './userQueries';

/**
 * The name is used only in the title, and the eid is what the filters are loaded by.
 */
interface Props {
  userEid: string;
  userName: string;
  selectZoneOrTheme: (filter: ZoneOrThemeFilter) => void;
}

const makePostFiltersPage = ({ userEid }: Props) =>
  createNode({
    state: {},
    filters: makePagedList<PostFilter>({
      // Includes the type because an eid alone may not be unique across types: a zone and a theme
      // that both have the eid 7 would otherwise count as one entry.
      id: ({ type, eid }) => `${type} ${eid}`,
      load: () => loadPostFilters(userEid),
      isComplete: () => true, // the server sends all at once
    }),
    componentDidMount() {
      // The promise is deliberately not awaited. The view draws from the list node, which it is
      // given before the fetch has finished.
      void this.filters.fetch();
    },
  });

/**
 * The view receives the props that the page was opened with, along with the node made from them.
 */
type PageProps = Props & { page: ReturnType<typeof makePostFiltersPage> };

function PostFiltersView({ page, userName, selectZoneOrTheme }: PageProps) {
  const { actions, routes } = nodeIndex;
  // The list ref is read at the press, not during the render, when the list may not be mounted
  // yet.
  const scrollUp = () => scrollToTop(page.filters.list.current);
  // Keeps the same row function between renders, so that List is not given a new one each time. It
  // changes only with routes or the callback, and both must stay in the dependencies, or a row
  // could call an outdated one.
  const row = useCallback(
    (filter: PostFilter) => (
      <FilterRow
        filter={filter}
        select={() => {
          // The filter is applied before the page closes, so the screen behind is already being
          // updated when it comes into view.
          selectZoneOrTheme(filter);
          routes.back();
        }}
      />
    ),
    [routes, selectZoneOrTheme],
  );
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={`${userName}님의 리뷰 필터`}
        onPressTitle={() => actions.do(scrollUp, 'title_pressed:page_scroll_up')}
        onPressClose={() => actions.do(routes.back, 'button_pressed:close')}
      />
      <PagedList node={page.filters}>{list => <List {...list} row={row} />}</PagedList>
    </View>
  );
}

function FilterRow({ filter, select }: { filter: PostFilter; select: () => void }) {
  // Without a photo, a plain view with the same style takes its place. It keeps the grey circle
  // and its margin, 40 plus 12, so the names stay aligned across rows.
  const { name, postsCount, type, defaultPhoto } = filter;
  return (
    <Touchable style={styles.row} pressedStyle={styles.pressed} onPress={select}>
      {defaultPhoto ? (
        <Photo uri={defaultPhoto.uriSmallSquare} style={styles.photo} />
      ) : (
        <View style={styles.photo} />
      )}
      <View style={styles.texts}>
        <Text numberOfLines={1} style={typography.body}>
          {name}
        </Text>
        <Text numberOfLines={1} style={styles.count}>
          리뷰 {postsCount}개
        </Text>
      </View>
      <Text style={styles.type}>{type === 'zone' ? '동네' : '카테고리'}</Text>
    </Touchable>
  );
}

/** Lists up to 50 zones and themes that a user reviews most, to choose a filter from. */
export const PostFiltersPage = definePage('PostFiltersPage', makePostFiltersPage, PostFiltersView);

/**
 * The photo's 40 plus the padding of 12 above and below gives the minimum height of 64. Its radius
 * of 20 is half its size, which makes it round. The texts take the width that remains, and the
 * type label is held to 100 so that it cannot crowd out the name.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray200 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    paddingVertical: 12,
    paddingHorizontal: size.pageHorizontalPadding,
    borderBottomWidth: hairline,
    borderBottomColor: color.gray300,
    backgroundColor: color.background,
  },
  pressed: { backgroundColor: color.gray200 },
  photo: {
    width: 40,
    height: 40,
    marginRight: 12,
    borderRadius: 20,
    backgroundColor: color.gray500,
  },
  texts: { flex: 1 },
  count: { ...typography.subPrimary, color: color.gray600 },
  type: { ...typography.subPrimary, maxWidth: 100, marginLeft: 12, color: color.gray700 },
});
