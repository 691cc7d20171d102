import { server } from '../core/testing';
import { loadMoreThemePosts, loadTheme, loadThemePhotos } from './themeQueries';

test.each([
  ['it', () => loadTheme({ gid: 'gone' })],
  ['its reviews', () => loadMoreThemePosts('gone', { tid: '1' } as never)],
  ['its photos', () => loadThemePhotos('gone')],
])('whoever asks for %s hears that a theme is gone', async (_, load) => {
  const failure = expect(load()).rejects.toMatchObject({ type: '존재하지 않는 카테고리입니다' });
  await server.take('gone').answer({ themes: { theme: null } });
  await failure;
});
