import { createNode } from './createNode';

const state = { posts: 0, comments: 0, profiles: 0 };

/** Counts the reviews, comments and profiles that are still being sent. A logout would lose them. */
export const pendingWrites = createNode({
  state,
  /** The `eid`s of published reviews whose changes are being sent. */
  changedReviews: new Set<string>(),

  /** Counts the request until it succeeds or fails. */
  async track<Result>(kind: keyof typeof state, request: Promise<Result>): Promise<Result> {
    const count = (by: number) => this.setState({ [kind]: this.state[kind] + by });
    count(1);
    try {
      return await request;
    } finally {
      count(-1);
    }
  },

  isBusy(): boolean {
    return Object.values(this.state).some(count => count > 0);
  },

  /** A review is being sent, changed or deleted. Feeds do not refresh until that has ended. */
  isPosting(): boolean {
    return this.state.posts > 0;
  },
});
