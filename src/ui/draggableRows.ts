import { createNode } from '../core/createNode';

/** A record of the owner's, with the number by which the list knows it. */
export type DraggableRow<T extends object> = T & { key: number };

interface Drag {
  key: number;
  height: number;
  /** The row over which the finger was last; at first the dragged one itself. */
  hovered: number;
  /** On which side of it the gap is open. */
  above: boolean;
}

interface State<T extends object> {
  rows: DraggableRow<T>[];
  drag: Drag | null;
}

export type DraggableRows<T extends object> = ReturnType<typeof makeDraggableRows<T>>;

/** The rows of a list whose order is changed by dragging. Heights are in the list's content. */
export function makeDraggableRows<T extends object>(data: readonly T[]) {
  const state: State<T> = { rows: data.map((record, key) => ({ ...record, key })), drag: null };
  return createNode({
    state,
    nextKey: data.length,
    /** Where the first row begins, below the header. */
    top: 0,
    heights: new Map<number, number>(),

    appendItem(record: T): void {
      const row = { ...record, key: this.nextKey };
      this.nextKey += 1;
      this.setState({ rows: [...this.state.rows, row] });
    },
    /** Puts the row in the place of the one with its `key`. */
    updateItem(row: DraggableRow<T>): void {
      this.setState({ rows: this.state.rows.map(old => (old.key === row.key ? row : old)) });
    },
    deleteItem(key: number): void {
      this.setState({ rows: this.state.rows.filter(row => row.key !== key) });
    },
    /** The rows in their order of now. */
    getItems(): DraggableRow<T>[] {
      return this.state.rows;
    },

    rowsPlaced(top: number): void {
      this.top = top;
    },
    /** A dragged row gives up its place on the screen, but counts here as if it still lay there. */
    rowMeasured(key: number, height: number): void {
      if (!this.state.drag) this.heights.set(key, height);
    },
    rowAt(y: number): number | undefined {
      let { top } = this;
      for (const { key } of this.state.rows) {
        const bottom = top + (this.heights.get(key) ?? 0);
        if (y > top && y <= bottom) return key;
        top = bottom;
      }
      return undefined;
    },
    positionOf(key: number): number {
      return this.state.rows.findIndex(row => row.key === key);
    },

    startDrag(y: number): void {
      const key = this.rowAt(y);
      if (key === undefined) return;
      const height = this.heights.get(key) ?? 0;
      this.setState({ drag: { key, height, hovered: key, above: false } });
    },
    moveDrag(y: number): void {
      const { drag } = this.state;
      const hovered = this.rowAt(y);
      if (!drag || hovered === undefined || hovered === drag.hovered) return;
      const above = this.positionOf(hovered) < this.positionOf(drag.key);
      this.setState({ drag: { ...drag, hovered, above } });
    },
    endDrag(): void {
      const { rows, drag } = this.state;
      if (!drag) return;
      const from = this.positionOf(drag.key);
      const to = this.positionOf(drag.hovered);
      const ordered = [...rows];
      ordered.splice(to, 0, ...ordered.splice(from, 1));
      this.setState({ rows: ordered, drag: null });
    },
  });
}
