/** What a node can ask of the list that draws it. */
export interface ListHandle {
  /** Without `animated` the list jumps. */
  scrollTo(offset: number, animated?: boolean): void;
  scrollToEnd(): void;
  offset(): number;
}
