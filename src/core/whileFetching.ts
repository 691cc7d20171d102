import { beginRequest } from './staleRequests';

/** Sets the node's `isFetching` while the request is running. */
export async function whileFetching<Result>(
  node: { setState(partial: { isFetching: boolean }): void },
  request: Promise<Result>,
): Promise<Result> {
  const isCurrent = beginRequest();
  node.setState({ isFetching: true });
  try {
    return await request;
  } finally {
    if (isCurrent()) node.setState({ isFetching: false });
  }
}
