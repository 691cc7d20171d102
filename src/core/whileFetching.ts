import { beginRequest } from './staleRequests';

/** Waits for the answer to a correction; meanwhile, and no longer, its node says so. */
export async function whileFetching<Answer>(
  node: { setState(partial: { isFetching: boolean }): void },
  answer: Promise<Answer>,
): Promise<Answer> {
  const isCurrent = beginRequest();
  node.setState({ isFetching: true });
  try {
    return await answer;
  } finally {
    if (isCurrent()) node.setState({ isFetching: false });
  }
}
