/** Hands on what each update changes in `Held`. Gives back what ends it. */
export type SubscribeTo<Held> = (change: (update: (held: Held) => Held) => void) => () => void;

/**
 * Waits for an answer and lays over it what has changed meanwhile: the server may have put it together
 * before. A page follows the same updates while it shows the answer, so each is written once:
 *
 *     const subscribe: SubscribeTo<Post[]> = change =>
 *       placeUpdated.subscribe(place => change(posts => updatePlaceInPosts(posts, place)));
 *
 *     const posts = await withMissedUpdates(loadPosts(), subscribe);
 */
export async function withMissedUpdates<Held>(
  answer: Promise<Held>,
  subscribe: SubscribeTo<Held>,
): Promise<Held> {
  const updates: ((held: Held) => Held)[] = [];
  const end = subscribe(update => updates.push(update));
  try {
    let held: Held = await answer;
    for (const update of updates) held = update(held);
    return held;
  } finally {
    end();
  }
}
