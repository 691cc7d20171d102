import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import { countsCame } from './postInfo';
import { timeline } from './timelineNode';
import type { TimelineState } from './timelineNode';
import { subscribeToTimeline } from './timelineSubscription';
import type { SomeLists } from './timelineSubscription';

type Failure = ReturnType<typeof toQueryError>;

/**
 * Makes what sends the requests of one feed. The newest takes the place of whatever still runs, so
 * only a load of the whole feed may begin then; `isFetching` holds all others back.
 */
export function makeRequests(isFetching: 'isFetchingAllPosts' | 'isFetchingFollowingsPosts') {
  const beginRequest = latestOnly();

  return async function ask<Answer extends SomeLists>(
    loading: Promise<Answer>,
    take: (answer: Answer) => Partial<TimelineState>,
    fail: (error: Failure) => Partial<TimelineState> | void,
  ): Promise<void> {
    const isCurrent = beginRequest();
    timeline.setState({ [isFetching]: true });
    try {
      const answer = await withMissedUpdates(loading, subscribeToTimeline<Answer>);
      countsCame(answer.allPosts ?? answer.followingsPosts);
      if (isCurrent()) timeline.setState({ [isFetching]: false, ...take(answer) });
    } catch (error) {
      if (isCurrent()) timeline.setState({ [isFetching]: false, ...fail(toQueryError(error)) });
    }
  };
}
