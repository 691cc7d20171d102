let runningTransitions = 0;
let callbacks: (() => void)[] = [];

/** Called when a page starts to slide in or out. */
export function transitionStarted(): void {
  runningTransitions += 1;
}

export function transitionEnded(): void {
  runningTransitions -= 1;
  if (runningTransitions > 0) return;
  const ready = callbacks;
  callbacks = [];
  for (const callback of ready) callback();
}

/** Runs the callback when all page transitions have ended, or immediately if none is running. */
export function runAfterAnimations(callback: () => void): void {
  if (runningTransitions > 0) callbacks.push(callback);
  else callback();
}

/** Delays a response until all page transitions have ended. Rendering it earlier would make them stutter. */
export async function afterTransition<Data>(response: Promise<Data>): Promise<Data> {
  try {
    return await response;
  } finally {
    await new Promise<void>(resolve => runAfterAnimations(resolve));
  }
}
