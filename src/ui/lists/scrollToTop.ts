import type { ListHandle } from '../../core/ListHandle';

/** Scrolls a list to the top. Returns false if it was there already. */
export function scrollToTop(list: ListHandle | null): boolean {
  const isScrolled = list !== null && list.offset() > 0;
  if (isScrolled) list.scrollTo(0, true);
  return isScrolled;
}
