/** Lets a node control the list that renders it. */
export interface ListHandle {
  /** Jumps to the offset unless `animated` is true. */
  scrollTo(offset: number, animated?: boolean): void;
  offset(): number;
}

/** A list that can also scroll to its rows. */
export interface RowsHandle extends ListHandle {
  scrollToEnd(): void;
  /** Scrolls just far enough for the whole row to be visible. */
  show(row: object): void;
}
