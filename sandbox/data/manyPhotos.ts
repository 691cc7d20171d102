/*
 * Adds a bulk of item reviews by active users to the world's posts. Each is written first, then
 * given a copy of a photo from an existing post, and all go into the store in a single call.
 */
import type { StoredItem } from './items';
import { writePost } from './history';
import { createRandom } from './random';
import type { World } from './world';

const day = 86_400_000;

/** Adds reviews with one photo each, older than all others. They reuse pictures of existing reviews. */
export function writeWithPhotos(world: World, items: StoredItem[], count: number): void {
  const random = createRandom(count);
  const authors = [...world.users.values()].filter(({ account }) => account === 'active');
  const existingPhotos = world.posts.all.flatMap(({ photos }) => photos.slice(0, 1)).slice(0, 100);
  const posts = Array.from({ length: count }, (_, index) => {
    const author = random.pick(authors);
    const timing = { number: world.newEid(''), age: (4000 + index) * day };
    const post = writePost(world, random.pick(items), timing, { author, no: 0 }, random);
    // Cycles through the pictures: with 100 of them, index 100 gets the same one as index 0.
    const photo = existingPhotos[index % existingPhotos.length]!;
    return { ...post, photos: [{ ...photo, eid: `photo${post.eid}`, postEid: post.eid }] };
  });
  world.posts.addPast(posts);
}
