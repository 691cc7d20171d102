/*
 * Lists the feeds to choose from, hands the choice to the callback that the opener passed in, and
 * goes back. The node starts loading when it mounts and keeps the status, the error and the
 * sections in its state. `Zones` reads that state and shows either the loading or error view or
 * the list, whose rows call `select`. The header stays outside `Zones` and reaches the list only
 * through the ref on the node.
 */
import { createRef, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { createNode } from '../core/createNode';
import { definePage } from '../core/definePage';
import type { ListHandle } from '../core/ListHandle';
import { nodeIndex } from '../core/nodeIndex';
import { afterTransition } from '../core/pageTransitions';
import { toQueryError } from '../core/QueryError';
import { useNode } from '../core/useNode';
import { fixFontWeight } from '../ui/fixFontWeight';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { Sections } from '../ui/lists/Sections';
import type { Section } from '../ui/lists/Sections';
import { LoadingOrError } from '../ui/LoadingOrError';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import type { LoadingStatus } from '../util/errorTexts';
import { PostsZoneRow } from './PostsZoneRow';
import type { PostsZone } from './PostsZoneRow';
import { loadLargeZoneGroups } from './timelineQueries';
import type { FeedType, Zone } from './timelineQueries';

interface Props {
  /**
   * `postsZone` is null for the types "all" and "item", and set for "zone".
   */
  selectPostsZone: (postsType: FeedType, postsZone: Zone | null) => void;
}

interface State {
  loadingStatus: LoadingStatus;
  errorMessage: string;
  postsZoneGroups: Section<PostsZone>[];
}

/**
 * Starting with LOADING makes the first render show the loading view rather than an empty list.
 */
const state: State = { loadingStatus: 'LOADING', errorMessage: '', postsZoneGroups: [] };

/** The feeds that do not belong to a zone. They come first, without a heading. */
const others: Section<PostsZone> = {
  id: '',
  data: [
    { type: 'all', zone: null },
    { type: 'item', zone: null },
  ],
};

function makeSelectLargeZonePage({ selectPostsZone }: Props) {
  const { routes } = nodeIndex;
  return createNode({
    state,
    list: createRef<ListHandle>(),

    componentDidMount() {
      void this.load();
    },

    async load(): Promise<void> {
      // A retry also comes through here, so the loading view replaces the error view at once.
      this.setState({ loadingStatus: 'LOADING' });
      try {
        // The request is started before `afterTransition` is called with its promise, so waiting
        // there does not delay the request itself.
        const groups = await afterTransition(loadLargeZoneGroups());
        // The group's name becomes the section's id, which `heading` later shows as its text. A
        // group with three large zones gives one section with three rows.
        const zones = groups.map(({ name, largeZones }) => ({
          id: name,
          data: largeZones.map(zone => ({ type: 'zone' as const, zone })),
        }));
        // Because `others` is put in front here, the list still offers its two feeds when the
        // server returns no groups.
        this.setState({ loadingStatus: 'LOADED', postsZoneGroups: [others, ...zones] });
      } catch (error) {
        const { type, message } = toQueryError(error);
        // The error's type doubles as the loading status, so `Zones` needs just one check to tell
        // a loaded list from everything else.
        this.setState({ loadingStatus: type, errorMessage: message });
      }
    },

    select({ type, zone }: PostsZone): void {
      // The callback runs before the page goes back, so the opener has the choice first.
      selectPostsZone(type, zone);
      routes.back();
    },
  });
}

type Page = ReturnType<typeof makeSelectLargeZonePage>;

function SelectLargeZoneView({ page }: { page: Page }) {
  const { actions, routes } = nodeIndex;
  // The ref is read when the title is pressed, not during render, because the list does not exist
  // until loading has finished.
  const scrollUp = () => scrollToTop(page.list.current);
  return (
    <View style={styles.page}>
      <NavigationHeader
        title="상품/지역 선택"
        onPressTitle={() => actions.do(scrollUp, 'title_pressed:page_scroll_up')}
        onPressClose={() => actions.do(routes.back, 'button_pressed:close')}
      />
      <Zones page={page} />
    </View>
  );
}

function Zones({ page }: { page: Page }) {
  const { loadingStatus, errorMessage, postsZoneGroups } = useNode(page);
  // Keeps the same function between renders while `page` is the same. `select` can be handed over
  // without its node because it does not use `this`.
  const row = useCallback(
    (choice: PostsZone) => <PostsZoneRow choice={choice} select={page.select} />,
    [page],
  );
  if (loadingStatus !== 'LOADED') {
    const retry = () => void page.load();
    return <LoadingOrError status={loadingStatus} errorMessage={errorMessage} retry={retry} />;
  }
  // A zone's row is identified by its `eid`. The two rows without a zone fall back to their type,
  // "all" and "item", which keeps them distinct.
  return (
    <Sections
      sections={postsZoneGroups}
      id={({ type, zone }) => zone?.eid ?? type}
      sectionHeader={heading}
      row={row}
      handle={page.list}
    />
  );
}

const heading = ({ id }: Section<PostsZone>) =>
  id === '' ? null : (
    <Text role="heading" style={styles.heading}>
      {id}
    </Text>
  );

/** The page to choose the feed: of everybody, about items, or of a large zone. */
export const SelectLargeZonePage = definePage(
  'SelectLargeZonePage',
  makeSelectLargeZonePage,
  SelectLargeZoneView,
);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.gray150 },
  heading: {
    ...typography.bodySecondary,
    ...fixFontWeight('700'),
    paddingVertical: 8,
    paddingHorizontal: size.pageHorizontalPadding,
    color: color.gray600,
    backgroundColor: color.gray200,
  },
});
