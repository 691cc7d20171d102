import type { ListHandle } from '../../core/ListHandle';

/** Gives back whether there was anything to scroll. */
export function scrollToTop(list: ListHandle | null): boolean {
  const isScrolled = list !== null && list.offset() > 0;
  if (isScrolled) list.scrollTo(0, true);
  return isScrolled;
}
