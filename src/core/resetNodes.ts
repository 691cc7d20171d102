import { sessionChanged } from './appEvents';
import { invalidateRequests } from './staleRequests';

/** Nothing of the former user stays in the nodes, not even through an answer on its way. */
export function resetNodes(cause: Parameters<typeof sessionChanged.emit>[0] = 'logout'): void {
  invalidateRequests();
  sessionChanged.emit(cause);
}
