import { nodeIndex } from './nodeIndex';

/** Call this before an action that requires a login. Returns false for guests, and asks them to log in. */
export function requireLogin(): boolean {
  const { login, routes } = nodeIndex;
  if (!login.state.user) routes.showLoginAlert();
  return login.state.user !== null;
}
