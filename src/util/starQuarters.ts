/** The number of filled quarters in each of the five stars, for a score from 0 to 5. */
export function starQuarters(score: number): number[] {
  return [0, 1, 2, 3, 4].map(star => {
    const quarters = Math.floor((score - star) * 4 + 0.5);
    return Math.min(Math.max(quarters, 0), 4);
  });
}
