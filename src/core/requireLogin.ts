import { nodeIndex } from './nodeIndex';

/** For what only users can do: false for guests, who are asked to log in instead. */
export function requireLogin(): boolean {
  const { login, routes } = nodeIndex;
  if (!login.state.user) routes.showLoginAlert();
  return login.state.user !== null;
}
