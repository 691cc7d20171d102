/** Hears news and hands on what each piece changes in `Held`. Gives back what ends it. */
export type NewsOf<Held> = (change: (update: (held: Held) => Held) => void) => () => void;

/**
 * Waits for an answer and lays over it what was told meanwhile: the server may have put it together
 * before. A page hears the same news while it shows the answer, so each is written once:
 *
 *     const news: NewsOf<Post[]> = change =>
 *       placeNews.hear(place => change(posts => updatePlaceInPosts(posts, place)));
 *
 *     const posts = await upToDate(loadPosts(), news);
 */
export async function upToDate<Held>(answer: Promise<Held>, news: NewsOf<Held>): Promise<Held> {
  const updates: ((held: Held) => Held)[] = [];
  const end = news(update => updates.push(update));
  try {
    let held: Held = await answer;
    for (const update of updates) held = update(held);
    return held;
  } finally {
    end();
  }
}
