import { toQueryError } from '../core/QueryError';
import { latestOnly } from '../core/staleRequests';
import { withMissedUpdates } from '../core/withMissedUpdates';
import { countsReceived } from './postInfo';
import { timeline } from './timelineNode';
import type { TimelineState } from './timelineNode';
import { subscribeToTimeline } from './timelineSubscription';
import type { SomeLists } from './timelineSubscription';

type Failure = ReturnType<typeof toQueryError>;

/**
 * Creates the function that handles the requests of one feed. A new request makes the previous one stale,
 * so only a load of the whole feed may start while another one runs. All other requests check `isFetching`
 * first.
 */
export function makeRequestHandler(
  isFetchingKey: 'isFetchingAllPosts' | 'isFetchingFollowingsPosts',
) {
  const beginRequest = latestOnly();

  return async function handleRequest<Response extends SomeLists>(
    request: Promise<Response>,
    onSuccess: (response: Response) => Partial<TimelineState>,
    onError: (error: Failure) => Partial<TimelineState> | void,
  ): Promise<void> {
    const isCurrent = beginRequest();
    timeline.setState({ [isFetchingKey]: true });
    try {
      const response = await withMissedUpdates(request, subscribeToTimeline<Response>);
      countsReceived(response.allPosts ?? response.followingsPosts);
      if (isCurrent()) timeline.setState({ [isFetchingKey]: false, ...onSuccess(response) });
    } catch (error) {
      if (isCurrent())
        timeline.setState({ [isFetchingKey]: false, ...onError(toQueryError(error)) });
    }
  };
}
