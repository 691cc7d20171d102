import type { NodeBase } from '../core/createNode';
import { toQueryError } from '../core/QueryError';
import { beginRequest } from '../core/staleRequests';
import type { LoadingStatus } from '../util/errorTexts';

export interface Loading {
  loadingStatus: LoadingStatus;
  errorMessage: string;
}
export const loading: Loading = { loadingStatus: 'LOADING', errorMessage: '' };

/** Loads the current values from the server into a form. Until then the form can be neither edited nor sent. */
export async function loadForm<Content>(
  form: NodeBase<Content & Loading>,
  load: () => Promise<Content>,
): Promise<void> {
  const isCurrent = beginRequest();
  const updateForm = (partial: object) => {
    if (isCurrent()) form.setState(partial);
  };
  updateForm(loading);
  try {
    updateForm({ ...(await load()), loadingStatus: 'LOADED' });
  } catch (error) {
    const { type, message } = toQueryError(error);
    updateForm({ loadingStatus: type, errorMessage: message });
  }
}
