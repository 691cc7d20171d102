/** 1234567 as "1,234,567". */
export function formatNumber(number: number): string {
  return String(number).replace(/\B(?=(\d{3})+$)/g, ',');
}

/** Metres as "850m", "1.2km" or "13km". */
export function formatDistance(metres: number): string {
  const whole = Math.round(metres);
  if (whole < 1000) return `${whole}m`;
  if (whole < 10000) return `${Math.round(whole / 100) / 10}km`;
  return `${Math.round(whole / 1000)}km`;
}
