import type { NodeBase } from '../core/createNode';
import { toQueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import type { LoadingStatus } from '../util/errorTexts';

export interface Loading {
  loadingStatus: LoadingStatus;
  errorMessage: string;
}
export const loading: Loading = { loadingStatus: 'LOADING', errorMessage: '' };

/** Fills a form with what the server has so far. Until then there is nothing to change or to send. */
export async function loadForm<Content>(
  form: NodeBase<Content & Loading>,
  load: () => Promise<Content>,
): Promise<void> {
  const isCurrent = beginRequest();
  const tell = (change: object) => {
    if (isCurrent()) form.setState(change);
  };
  tell(loading);
  try {
    tell({ ...(await load()), loadingStatus: 'LOADED' });
  } catch (error) {
    const { type, message } = toQueryError(error);
    tell({ loadingStatus: type, errorMessage: message });
  }
}
