/*
 * Checks through the real drawing path that pictures depend on their seed and that unknown
 * addresses give null.
 */
import { drawPicture } from './photos';

const photo = (path: string) => drawPicture(`/pictures/food/${path}`);

test('each photo is different, and always drawn in the same way', async () => {
  // The extra `again` makes a different URL, so the second picture shares neither the pending
  // drawing nor the cache file of the first.
  const [first, again, other] = await Promise.all([
    photo('p1.jpg?size=96&dish=라면'),
    photo('p1.jpg?size=96&dish=라면&again=1'),
    photo('p2.jpg?size=96&dish=라면'),
  ]);
  expect(first?.type).toBe('image/jpeg');
  expect(first?.body.equals(again?.body ?? Buffer.of())).toBe(true);
  expect(first?.body.equals(other?.body ?? Buffer.of())).toBe(false);
});

test.each(['/pictures/food/..%2f..%2fpackage.jpg', '/pictures/animal/1.jpg', '/graphql'])(
  'there is no picture at %s',
  async path => {
    expect(await drawPicture(path)).toBeNull();
  },
);
