/*
 * Shows one archive list: a strip of filter chips with a count beside it, and below them the
 * entries in two columns. The state is in two nodes, the list with its filters and `list.entries`
 * with the loaded data and its status. The chips and the count read these nodes themselves, so the
 * memoized parent can stay as it is when they change. A press on a chip goes through the filter's
 * `choose`, which is given `list.select` to apply the new choice.
 */
import { memo, useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useNode } from '../core/useNode';
import { FilterChip } from '../home/filters/FilterChip';
import { List } from '../ui/lists/List';
import type { ListProps } from '../ui/lists/List';
import { PagedList } from '../ui/lists/PagedList';
import { EdgeStrip } from '../ui/navigation/EdgeStrip';
import { Text } from '../ui/Text';
import { color, size, typography } from '../ui/theme';
import { formatNumber } from '../util/numberTexts';
import { ArchiveCard, USUAL_HEIGHT } from './ArchiveCard';
import { archiveFilters } from './archiveFilters';
import type { ArchiveEntry } from './archiveQueries';
import type { ArchiveListNode } from './makeArchiveList';

interface Props {
  list: ArchiveListNode;
}

/** One list of an archive, below its filters. Memoized, so that switching tabs does not re-render it. */
export const ArchiveListView = memo(function ArchiveListView({ list }: Props) {
  return (
    <>
      <View style={styles.header}>
        <EdgeStrip style={styles.strip} contentStyle={styles.chips}>
          <Chips list={list} />
        </EdgeStrip>
        <Count list={list} />
      </View>
      <PagedList node={list.entries}>{entries => <Cards {...entries} list={list} />}</PagedList>
    </>
  );
});

function Chips({ list }: Props) {
  const { filters } = useNode(list);
  return list.config.filters.map(name => {
    // The config names the filters of this list, and the shared table holds their texts and
    // behaviour, so a name in the config must exist in that table.
    const { text, isOn, choose } = archiveFilters[name];
    return (
      <FilterChip
        key={name}
        role="button"
        text={text(filters)}
        isOn={isOn(filters)}
        onPress={() => choose(filters, list.select)}
      />
    );
  });
}

/** While reloading, this keeps showing the previous count. It is hidden after an error. */
function Count({ list }: Props) {
  // The result is not needed, but the call makes this component render again when the list
  // changes, so that `count()` below is read anew.
  useNode(list);
  const { loadingStatus } = useNode(list.entries);
  const count = list.count();
  // During the first load the count is 0 and stays hidden. When a list of 12 reloads, 12 remains
  // visible. A list that has loaded without entries does show 0.
  const isKnown = loadingStatus === 'LOADED' || (loadingStatus === 'LOADING' && count > 0);
  return isKnown && <Text style={styles.count}>{formatNumber(count)}개</Text>;
}

function Cards({ list, data, ...rest }: Props & Pick<ListProps<ArchiveEntry>, 'data' | 'id'>) {
  const { config } = list;
  // Filtering comes before the rows are numbered, so the cards keep alternating between left and
  // right: if the first entry is removed, the second gets index 0 and moves to the left.
  const shown = useMemo(() => data.filter(({ isRemoved }) => !isRemoved), [data]);
  // Stays the same function while the config does, so that a render with new data does not also
  // hand the list a new row function.
  const card = useCallback(
    (entry: ArchiveEntry, index: number) => (
      <ArchiveCard entry={entry} config={config} isRight={index % 2 === 1} />
    ),
    [config],
  );
  return <List {...rest} data={shown} row={card} columns={2} recycles usualHeight={USUAL_HEIGHT} />;
}

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', paddingRight: size.pageHorizontalPadding },
  strip: { flex: 1 },
  // The touch areas of the chips extend 4 points beyond them.
  chips: { paddingVertical: 4, paddingLeft: size.pageHorizontalPadding - 4 },
  count: { ...typography.bodySecondary, marginLeft: 8, color: color.gray800 },
});
