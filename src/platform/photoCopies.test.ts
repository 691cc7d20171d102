import { updateCopyPaths } from './photoCopies';

jest.mock('expo-file-system/legacy', () => ({ documentDirectory: 'file:///new/Documents/' }));

test('a stored review finds its photos after an app update has moved them', () => {
  const photos = ['file:///old/Documents/photo-copies/1.jpg', 'ph://2'];
  expect(JSON.parse(updateCopyPaths(JSON.stringify({ body: '"국밥"', photos })))).toEqual({
    body: '"국밥"',
    photos: ['file:///new/Documents/photo-copies/1.jpg', 'ph://2'],
  });
});
