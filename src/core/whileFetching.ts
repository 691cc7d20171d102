import { startQuestion } from './lateAnswers';

/** Waits for the answer to a correction; meanwhile, and no longer, its node says so. */
export async function whileFetching<Answer>(
  node: { setState(partial: { isFetching: boolean }): void },
  answer: Promise<Answer>,
): Promise<Answer> {
  const isWanted = startQuestion();
  node.setState({ isFetching: true });
  try {
    return await answer;
  } finally {
    if (isWanted()) node.setState({ isFetching: false });
  }
}
