// Copied to constants: under Jest, accessing a global takes longer than these calculations.
const { floor, imul, min: smaller } = Math;

/** A random generator with a seed, so that the sandbox has the same data at every start. */
export type Random = {
  /** A number from 0 (inclusive) to 1 (exclusive). */
  next: () => number;
  /** An integer from `min` to `max`, both inclusive. */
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
