/** What a node can ask of the list that draws it. */
export interface ListHandle {
  /** Without `animated` the list jumps. */
  scrollTo(offset: number, animated?: boolean): void;
  offset(): number;
}

/** What has rows can also bring them into view. */
export interface RowsHandle extends ListHandle {
  scrollToEnd(): void;
  /** Scrolls no further than a row needs to be seen whole. */
  show(row: object): void;
}
