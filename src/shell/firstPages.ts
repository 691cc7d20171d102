import { deferred } from './deferred';

// What everybody wants to see next. It comes while the logo is being drawn, which needs little of it.

export const Application = deferred(async () => (await import('./Application')).Application);
export const HomeTab = deferred(async () => (await import('../home/HomePage')).HomePage);

export async function fetchFirstPages(): Promise<void> {
  await Promise.all([Application.fetch(), HomeTab.fetch()]);
}
