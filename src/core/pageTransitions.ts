let running = 0;
let waiting: (() => void)[] = [];

/** A page begins to slide over another one, or away from it. */
export function transitionStarted(): void {
  running += 1;
}

export function transitionEnded(): void {
  running -= 1;
  if (running > 0) return;
  const ready = waiting;
  waiting = [];
  for (const run of ready) run();
}

/** Runs the function once no page slides any more, at once when none does. */
export function runAfterAnimations(run: () => void): void {
  if (running > 0) waiting.push(run);
  else run();
}

/** Asks at once, but hands on what comes only when no page slides any more: drawing it would make it stumble. */
export async function afterTransition<Answer>(loading: Promise<Answer>): Promise<Answer> {
  try {
    return await loading;
  } finally {
    await new Promise<void>(resolve => runAfterAnimations(resolve));
  }
}
