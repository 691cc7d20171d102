import { createNode } from './createNode';

const state = { posts: 0, comments: 0, profiles: 0 };

/** What the viewer has written and the server has not taken yet: a logout would lose it. */
export const pendingWrites = createNode({
  state,
  /** The published reviews whose changes are on their way. */
  changedReviews: new Set<string>(),

  /** Counts the work until it has ended, well or badly. */
  async during<Answer>(kind: keyof typeof state, work: Promise<Answer>): Promise<Answer> {
    const count = (by: number) => this.setState({ [kind]: this.state[kind] + by });
    count(1);
    try {
      return await work;
    } finally {
      count(-1);
    }
  },

  isBusy(): boolean {
    return Object.values(this.state).some(count => count > 0);
  },

  /** A review is being sent, changed or deleted. Feeds wait with their news until it has ended. */
  isPosting(): boolean {
    return this.state.posts > 0;
  },
});
