import { lazyPage } from './lazyPage';

// The pages that every user sees first. They are loaded during the logo animation, which needs little of their code.

export const Application = lazyPage(async () => (await import('./Application')).Application);
export const HomeTab = lazyPage(async () => (await import('../home/HomePage')).HomePage);

export async function preloadFirstPages(): Promise<void> {
  await Promise.all([Application.preload(), HomeTab.preload()]);
}
