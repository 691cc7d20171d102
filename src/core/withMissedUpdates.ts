/** Calls `change` for each update, with a function that applies it to the data. Returns the unsubscribe function. */
export type SubscribeTo<Data> = (change: (update: (data: Data) => Data) => void) => () => void;

/**
 * Waits for a response and applies all updates that were emitted during the request, as the response may be
 * older than they are. The page uses the same `subscribe` function for the data that it shows:
 *
 *     const subscribe: SubscribeTo<Post[]> = change =>
 *       placeUpdated.subscribe(place => change(posts => updatePlaceInPosts(posts, place)));
 *
 *     const posts = await withMissedUpdates(loadPosts(), subscribe);
 */
export async function withMissedUpdates<Data>(
  response: Promise<Data>,
  subscribe: SubscribeTo<Data>,
): Promise<Data> {
  const updates: ((data: Data) => Data)[] = [];
  const unsubscribe = subscribe(update => updates.push(update));
  try {
    let data: Data = await response;
    for (const update of updates) data = update(data);
    return data;
  } finally {
    unsubscribe();
  }
}
