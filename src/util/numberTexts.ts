import type { MenuEntry } from './records';

/** 1234567 as "1,234,567". */
export function formatNumber(number: number): string {
  return String(number).replace(/\B(?=(\d{3})+$)/g, ',');
}

/** The price of a dish: "9,000", "8,000~12,000" or "변동". The unit is appended to amounts. */
export function formatPrice(entry: MenuEntry, unit = ''): string {
  const { priceType, price, fromPrice, toPrice } = entry;
  switch (priceType) {
    case 'single':
      return formatNumber(price) + unit;
    case 'range':
      return `${formatNumber(fromPrice)}~${formatNumber(toPrice)}${unit}`;
    case 'varying':
      return '변동';
    default:
      return '';
  }
}

/** Metres as "850m", "1.2km" or "13km". */
export function formatDistance(metres: number): string {
  const whole = Math.round(metres);
  if (whole < 1000) return `${whole}m`;
  if (whole < 10000) return `${Math.round(whole / 100) / 10}km`;
  return `${Math.round(whole / 1000)}km`;
}
