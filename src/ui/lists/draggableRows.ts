import { createNode } from '../../core/createNode';

/** A record of the parent, with the key that the list has given it. */
export type DraggableRow<T extends object> = T & { key: number };

interface Drag {
  /** The original index of the dragged row. */
  from: number;
  /** The index of the last row under the finger. At first it is the dragged row itself. */
  to: number;
  height: number;
}

/** The gap at the finger is this much larger than the dragged row. */
export const GAP = 24;

/** How far a row moves during a drag. The rows that the dragged one has passed fill the space that it has left. */
export function shiftOf(index: number, drag: Drag | null): number {
  if (!drag) return 0;
  const { from, to, height } = drag;
  if (from < index && index <= to) return -height - GAP;
  if (to <= index && index < from) return height + GAP;
  return 0;
}

interface State<T extends object> {
  rows: DraggableRow<T>[];
  drag: Drag | null;
}

export type DraggableRows<T extends object> = ReturnType<typeof makeDraggableRows<T>>;

/** The state of a list that can be reordered by dragging. All positions are relative to the list's content. */
export function makeDraggableRows<T extends object>(data: readonly T[]) {
  const state: State<T> = { rows: data.map((record, key) => ({ ...record, key })), drag: null };
  return createNode({
    state,
    nextKey: data.length,
    /** The top of the first row, below the header. */
    top: 0,
    heights: new Map<number, number>(),

    appendItem(record: T): void {
      const row = { ...record, key: this.nextKey };
      this.nextKey += 1;
      this.setState({ rows: [...this.state.rows, row] });
    },
    /** Replaces the row that has the same `key`. */
    updateItem(row: DraggableRow<T>): void {
      this.setState({ rows: this.state.rows.map(old => (old.key === row.key ? row : old)) });
    },
    deleteItem(key: number): void {
      this.setState({ rows: this.state.rows.filter(row => row.key !== key) });
    },
    /** The rows in their current order. */
    getItems(): DraggableRow<T>[] {
      return this.state.rows;
    },

    rowsLaidOut(top: number): void {
      this.top = top;
    },
    rowMeasured(key: number, height: number): void {
      this.heights.set(key, height);
    },
    /** The row at this vertical position. */
    findRow(y: number): { index: number; height: number } | undefined {
      let { top } = this;
      for (const [index, { key }] of this.state.rows.entries()) {
        const height = this.heights.get(key) ?? 0;
        if (y > top && y <= top + height) return { index, height };
        top += height;
      }
      return undefined;
    },

    startDrag(y: number): void {
      const found = this.findRow(y);
      if (!found) return;
      const { index, height } = found;
      this.setState({ drag: { from: index, to: index, height } });
    },
    moveDrag(y: number): void {
      const { drag } = this.state;
      const to = this.findRow(y)?.index;
      if (drag && to !== undefined && to !== drag.to) this.setState({ drag: { ...drag, to } });
    },
    endDrag(): void {
      const { rows, drag } = this.state;
      if (!drag) return;
      const ordered = [...rows];
      ordered.splice(drag.to, 0, ...ordered.splice(drag.from, 1));
      this.setState({ rows: ordered, drag: null });
    },
  });
}
