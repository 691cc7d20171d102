import { newestQuestion } from '../core/lateAnswers';
import { failureOf } from '../core/QueryError';
import { upToDate } from '../core/upToDate';
import { countsCame } from './postInfo';
import { newsOfTimeline } from './timelineNews';
import type { SomeLists } from './timelineNews';
import { timeline } from './timelineNode';
import type { TimelineState } from './timelineNode';

type Failure = ReturnType<typeof failureOf>;

/**
 * Makes what sends the requests of one feed. The newest takes the place of whatever still runs, so
 * only a load of the whole feed may begin then; `isFetching` holds all others back.
 */
export function makeRequests(isFetching: 'isFetchingAllPosts' | 'isFetchingFollowingsPosts') {
  const startQuestion = newestQuestion();

  return async function ask<Answer extends SomeLists>(
    loading: Promise<Answer>,
    take: (answer: Answer) => Partial<TimelineState>,
    fail: (error: Failure) => Partial<TimelineState> | void,
  ): Promise<void> {
    const isWanted = startQuestion();
    timeline.setState({ [isFetching]: true });
    try {
      const answer = await upToDate(loading, newsOfTimeline<Answer>);
      countsCame(answer.allPosts ?? answer.followingsPosts);
      if (isWanted()) timeline.setState({ [isFetching]: false, ...take(answer) });
    } catch (error) {
      if (isWanted()) timeline.setState({ [isFetching]: false, ...fail(failureOf(error)) });
    }
  };
}
