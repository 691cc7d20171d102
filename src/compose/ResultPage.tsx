/*
 * Renders a full page of search results from a paged list that the caller supplies, under a header
 * that shows the query. Pressing the title scrolls the list to its top through the handle kept in
 * the list node. The header element and the footer for adding a missing entry appear both around
 * the rows and in the empty state.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { nodeIndex } from '../core/nodeIndex';
import type { PagedListNode } from '../core/pagedList';
import { screen } from '../platform/screen';
import { AddMissing } from '../ui/AddMissing';
import { List } from '../ui/lists/List';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { NavigationHeader } from '../ui/navigation/NavigationHeader';
import { PagedList } from '../ui/lists/PagedList';
import { Text } from '../ui/Text';
import { color, typography } from '../ui/theme';

interface Props<Found> {
  query: string;
  list: PagedListNode<Found>;
  row: (result: Found) => ReactElement;
  /** Shown above the results. */
  header?: ReactElement;
  /** Shown if there are no results. */
  nothing?: string;
  missing: { question: string; button: string };
  add: () => void;
}

/** A page with all results of a search. */
export function ResultPage<Found>(props: Props<Found>) {
  const { query, list, row, header, missing, add } = props;
  // The default replaces only an undefined `nothing`; an empty string would be kept and leave the
  // message blank.
  const { nothing = '검색 결과가 없습니다. 😭' } = props;
  const { actions, routes } = nodeIndex;
  // One element serves as the end of the list and as part of the empty state, so adding an entry
  // is offered whether or not the search found something.
  const footer = <AddMissing {...missing} onPress={add} />;
  return (
    <View style={styles.page}>
      <NavigationHeader
        title={query}
        onPressTitle={() =>
          actions.do(() => scrollToTop(list.list.current), 'title_pressed:page_scroll_up')
        }
        onPressBack={() => actions.do(() => routes.rootBack(), 'button_pressed:back')}
      />
      <PagedList
        node={list}
        empty={
          <>
            {header}
            <View style={styles.nothing}>
              <Text style={typography.body}>{nothing}</Text>
            </View>
            {footer}
          </>
        }
      >
        {found => <List {...found} row={row} header={header} footer={footer} />}
      </PagedList>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.background },
  nothing: { alignItems: 'center', justifyContent: 'center', height: screen.height / 3 },
});
