/*
 * Checks that all three theme loaders reject with the same message when the server answers with a
 * null theme.
 */
import { server } from '../core/testing';
import { loadMoreThemePosts, loadTheme, loadThemePhotos } from './themeQueries';

test.each([
  ['the page', () => loadTheme({ gid: 'gone' })],
  ['more reviews', () => loadMoreThemePosts('gone', { tid: '1' } as never)],
  ['the photos', () => loadThemePhotos('gone')],
])('loading %s of a theme that no longer exists fails', async (_, load) => {
  // Attached before the answer arrives, so the rejection already has a handler.
  const failure = expect(load()).rejects.toMatchObject({ type: '존재하지 않는 카테고리입니다' });
  await server.take('gone').respondWith({ themes: { theme: null } });
  await failure;
});
