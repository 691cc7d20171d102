import type { CostRange } from './records';

const iconsWithLevel = new Set(['cafe', 'dessert', 'bakery', 'pub', 'eastern_pub', 'bar']);
const levels = { cheap: '낮은', decent: '보통', formal: '높은', lavish: '매우 높은' };

/**
 * The price of a visit: a level for cafés and bars ("보통", in the long form "가격대 보통"), a range of prices for
 * restaurants. Null if nothing is known.
 */
export function formatCostRange(
  icon: string,
  type: string,
  costRange: CostRange | null,
  long = false,
): string | null {
  if (!costRange) return null;
  const { rating, min, max } = costRange;

  const servesMeals = icon === 'cafe' && type === '브런치카페';
  if (iconsWithLevel.has(icon) && !servesMeals) {
    const level = (levels as Partial<typeof levels>)[rating];
    return level ? `${long ? '가격대 ' : ''}${level}` : null;
  }

  if (min === 0 && max === 0) return null;
  if (min === 0) return `${formatCostRangePrice(max)}원 미만`;
  if (max === 0) return `${formatCostRangePrice(min)}원 이상`;
  return `${formatCostRangePrice(min)} - ${formatCostRangePrice(max)}원`;
}

/** 15000 as "1.5만", 8000 as "8천". */
function formatCostRangePrice(won: number): string {
  return won >= 10000 ? `${won / 10000}만` : `${won / 1000}천`;
}
