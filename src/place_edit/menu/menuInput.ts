import type { MenuEntry } from '../../util/records';

/** Removes the keys and numbers, which the server does not expect. */
export const menuInput = (menu: readonly MenuEntry[]): MenuEntry[] =>
  menu.map(({ name, priceType, price, fromPrice, toPrice }) => ({
    name,
    priceType,
    price,
    fromPrice,
    toPrice,
  }));
