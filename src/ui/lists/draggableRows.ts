import { createNode } from '../../core/createNode';

/** A record of the owner's, with the number by which the list knows it. */
export type DraggableRow<T extends object> = T & { key: number };

interface Drag {
  /** The place from which the row was taken. */
  from: number;
  /** The place over which the finger was last; at first its own. */
  to: number;
  height: number;
}

/** Opens beside the finger together with the dragged row's own height. */
export const GAP = 24;

/** How far the row at a place makes way: those that the dragged one has passed close up behind it. */
export function wayOf(place: number, drag: Drag | null): number {
  if (!drag) return 0;
  const { from, to, height } = drag;
  if (from < place && place <= to) return -height - GAP;
  if (to <= place && place < from) return height + GAP;
  return 0;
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
    rowMeasured(key: number, height: number): void {
      this.heights.set(key, height);
    },
    /** The row that lies there. */
    find(y: number): { place: number; height: number } | undefined {
      let { top } = this;
      for (const [place, { key }] of this.state.rows.entries()) {
        const height = this.heights.get(key) ?? 0;
        if (y > top && y <= top + height) return { place, height };
        top += height;
      }
      return undefined;
    },

    startDrag(y: number): void {
      const taken = this.find(y);
      if (!taken) return;
      const { place, height } = taken;
      this.setState({ drag: { from: place, to: place, height } });
    },
    moveDrag(y: number): void {
      const { drag } = this.state;
      const to = this.find(y)?.place;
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
