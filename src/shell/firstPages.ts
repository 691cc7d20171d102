import { lazyPage } from './lazyPage';

// What everybody wants to see next. It comes while the logo is being drawn, which needs little of it.

export const Application = lazyPage(async () => (await import('./Application')).Application);
export const HomeTab = lazyPage(async () => (await import('../home/HomePage')).HomePage);

export async function preloadFirstPages(): Promise<void> {
  await Promise.all([Application.preload(), HomeTab.preload()]);
}
