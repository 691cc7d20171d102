import type { MenuEntry } from '../../util/records';

/** The menu as the server takes it: the numbers of rows and entries stay here. */
export const menuInput = (menu: readonly MenuEntry[]): MenuEntry[] =>
  menu.map(({ name, priceType, price, fromPrice, toPrice }) => ({
    name,
    priceType,
    price,
    fromPrice,
    toPrice,
  }));
