import { createRef } from 'react';
import { makeMutable, Reanimated3DefaultSpringConfig, withSpring } from 'react-native-reanimated';
import { createNode } from '../../core/createNode';
import type { ListHandle } from '../../core/ListHandle';
import type { SheetMeasures, SnapPoint } from './snapPoints';

export const SPRING = { ...Reanimated3DefaultSpringConfig, mass: 0.3 };

export type SheetNode = ReturnType<typeof makeSheet>;

/**
 * A sheet with a list, over a map. It is dragged on the UI thread, by shared values alone; `snapPoint`
 * changes only when it sets off for another place.
 */
export function makeSheet(measures: SheetMeasures, { clearSelection }: { clearSelection(): void }) {
  const state: { snapPoint: SnapPoint } = { snapPoint: 'halfOpen' };

  return createNode({
    state,
    measures,
    list: createRef<ListHandle>(),

    /** How far the sheet lies below its highest place (points), without the drag in progress. */
    resting: makeMutable(measures.offsets.halfOpen),
    drag: makeMutable(0),
    listOffset: makeMutable(0),
    /** For the gestures, which run on another thread. */
    snapPointNow: makeMutable<SnapPoint>('halfOpen'),
    isPinSelected: makeMutable(false),

    moveTo(snapPoint: SnapPoint): void {
      this.resting.set(withSpring(measures.offsets[snapPoint], SPRING));
      this.setOff(snapPoint);
    },

    /** Does nothing, not even clear the selection, when the sheet is there already. */
    moveAwayTo(snapPoint: SnapPoint): void {
      if (this.state.snapPoint !== snapPoint) this.moveTo(snapPoint);
    },

    /** A finger has let go. No drag leaves the sheet at its rim. */
    dropped(snapPoint: SnapPoint): void {
      if (snapPoint === 'max') this.moveTo('open');
      else this.setOff(snapPoint);
    },

    /** Only at its rim does the sheet leave room for a selected pin's cards. */
    setOff(snapPoint: SnapPoint): void {
      this.snapPointNow.set(snapPoint);
      this.setState({ snapPoint });
      if (snapPoint !== 'max') clearSelection();
    },
  });
}
