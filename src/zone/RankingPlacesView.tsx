/*
 * Loads the places of one zone and keyword and shows them in two columns, ranked by their position
 * in the list. The list is made once per mount and keeps loading for the zone and keyword of the
 * first render, so another keyword needs a new mount. While mounted, it also applies published
 * place updates to its entries.
 */
import { useCallback, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { placeUpdated } from '../core/appEvents';
import { makePagedList } from '../core/pagedList';
import { withPatch } from '../core/withPatch';
import { List } from '../ui/lists/List';
import { PagedList } from '../ui/lists/PagedList';
import { color, size } from '../ui/theme';
import { ESTIMATED_HEIGHT, RankedPlaceCell } from './RankedPlaceCell';
import { loadRankedPlaces } from './rankingQueries';
import type { CostOption, RankedPlace, RankingZone } from './rankingQueries';

interface Props {
  zone: RankingZone;
  keyword: CostOption;
}

/** The places of a ranking, two in a row. */
export function RankingPlacesView({ zone, keyword }: Props) {
  const [list] = useState(() =>
    makePagedList<RankedPlace>({
      id: ({ eid }) => eid,
      load: () => loadRankedPlaces(zone, keyword.eid),
      isComplete: () => true,
      subscribe: change =>
        placeUpdated.subscribe(patch => change(places => withPatch(places, patch))),
    }),
  );
  useEffect(() => {
    void list.fetch();
    // The returned function is the effect's cleanup, which ends the subscription on unmount.
    return list.subscribeToUpdates();
  }, [list]);

  // The rank must count places, not rows, because the cell picks its side by it: index 2 becomes
  // 3, the left cell of the second row.
  const row = useCallback(
    (place: RankedPlace, index: number) => (
      <RankedPlaceCell place={place} no={index + 1} zone={zone} keyword={keyword} />
    ),
    [zone, keyword],
  );
  return (
    <PagedList node={list} empty={<View style={styles.band} />}>
      {places => (
        <List
          {...places}
          row={row}
          columns={2}
          usualHeight={ESTIMATED_HEIGHT}
          header={<View style={styles.band} />}
          footer={<View style={styles.end} />}
        />
      )}
    </PagedList>
  );
}

const styles = StyleSheet.create({
  band: { height: size.blockVerticalMargin, marginBottom: 16, backgroundColor: color.gray150 },
  end: { height: 4 * size.pageVerticalPadding },
});
