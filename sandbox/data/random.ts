// Looked up once: in Jest every look-up of a global costs more than the sum itself.
const { floor, imul, min: smaller } = Math;

/** A repeatable source of chance: the same seed gives the same Seoul at every start. */
export type Random = {
  /** From 0 up to, not including, 1. */
  next: () => number;
  /** A whole number from `min` to `max`, both included. */
  int: (min: number, max: number) => number;
  chance: (probability: number) => boolean;
  pick: <T>(list: readonly T[]) => T;
  /** `count` different entries, or all when there are fewer. */
  some: <T>(list: readonly T[], count: number) => T[];
};

export function createRandom(seed: number): Random {
  let state = seed >>> 0;
  function next(): number {
    state = (state + 0x6d2b79f5) >>> 0;
    let t = imul(state ^ (state >>> 15), state | 1);
    t ^= t + imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }
  const int = (min: number, max: number) => min + floor(next() * (max - min + 1));
  return {
    next,
    int,
    chance: probability => next() < probability,
    pick: <T>(list: readonly T[]) => list[int(0, list.length - 1)] as T,
    some<T>(list: readonly T[], count: number) {
      const chosen: number[] = [];
      while (chosen.length < smaller(count, list.length)) {
        const index = int(0, list.length - 1);
        if (!chosen.includes(index)) chosen.push(index);
      }
      return chosen.map(index => list[index] as T);
    },
  };
}
