import { useState } from 'react';
import { showFailureAlert } from '../core/failureAlert';
import type { RefreshOptions } from '../core/refreshOptions';

/** The props that a list needs for pull to refresh. A failure shows an alert. */
export function usePullToRefresh(fetchNewPosts: (options: RefreshOptions) => void) {
  const [refreshing, setRefreshing] = useState(false);
  function onRefresh() {
    setRefreshing(true);
    fetchNewPosts({ callback: () => setRefreshing(false), failed: showFailureAlert });
  }
  return { refreshing, onRefresh };
}
