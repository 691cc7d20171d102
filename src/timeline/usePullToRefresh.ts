import { useState } from 'react';
import { showFailureAlert } from '../core/failureAlert';
import type { RefreshOptions } from '../core/refreshOptions';

/** For a list that looks for what is new when it is pulled down. Whoever pulls hears of a failure. */
export function usePullToRefresh(fetchNewPosts: (options: RefreshOptions) => void) {
  const [refreshing, setRefreshing] = useState(false);
  function onRefresh() {
    setRefreshing(true);
    fetchNewPosts({ callback: () => setRefreshing(false), failed: showFailureAlert });
  }
  return { refreshing, onRefresh };
}
