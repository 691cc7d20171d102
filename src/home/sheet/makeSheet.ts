import { createRef } from 'react';
import { makeMutable, Reanimated3DefaultSpringConfig, withSpring } from 'react-native-reanimated';
import { createNode } from '../../core/createNode';
import type { ListHandle } from '../../core/ListHandle';
import type { SheetMeasures, SnapPoint } from './snapPoints';

export const SPRING = { ...Reanimated3DefaultSpringConfig, mass: 0.3 };

export type SheetNode = ReturnType<typeof makeSheet>;

/**
 * A sheet with a list, over a map. It is dragged on the UI thread, through shared values only; `snapPoint`
 * changes only when the sheet starts to move to another position.
 */
export function makeSheet(measures: SheetMeasures, { clearSelection }: { clearSelection(): void }) {
  const state: { snapPoint: SnapPoint } = { snapPoint: 'halfOpen' };

  return createNode({
    state,
    measures,
    list: createRef<ListHandle>(),

    /** The distance from the sheet's highest position (points), without the current drag. */
    resting: makeMutable(measures.offsets.halfOpen),
    drag: makeMutable(0),
    listOffset: makeMutable(0),
    /** A copy of `snapPoint` for the gestures, which run on the UI thread. */
    currentSnapPoint: makeMutable<SnapPoint>('halfOpen'),
    isPinSelected: makeMutable(false),

    moveTo(snapPoint: SnapPoint): void {
      this.resting.set(withSpring(measures.offsets[snapPoint], SPRING));
      this.updateSnapPoint(snapPoint);
    },

    /** Does nothing if the sheet is already there; the selection then stays, too. */
    moveToIfNeeded(snapPoint: SnapPoint): void {
      if (this.state.snapPoint !== snapPoint) this.moveTo(snapPoint);
    },

    /** The user has released the sheet. It never stays at "max" after a drag. */
    handleRelease(snapPoint: SnapPoint): void {
      if (snapPoint === 'max') this.moveTo('open');
      else this.updateSnapPoint(snapPoint);
    },

    /** Only at "max" does the sheet leave room for the cards of a selected pin. */
    updateSnapPoint(snapPoint: SnapPoint): void {
      this.currentSnapPoint.set(snapPoint);
      this.setState({ snapPoint });
      if (snapPoint !== 'max') clearSelection();
    },
  });
}
