import { updateCopyPaths } from './photoCopies';

jest.mock('expo-file-system/legacy', () => ({ documentDirectory: 'file:///new/Documents/' }));

test('a review finds its photos again after an update has moved them', () => {
  const photos = ['file:///old/Documents/photo-copies/1.jpg', 'ph://2'];
  expect(JSON.parse(updateCopyPaths(JSON.stringify({ body: '"국밥"', photos })))).toEqual({
    body: '"국밥"',
    photos: ['file:///new/Documents/photo-copies/1.jpg', 'ph://2'],
  });
});
