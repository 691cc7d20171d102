import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { keyValueStore } from '../platform/keyValueStore';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { pageVisibility } from './pageVisibility';
import type { TimelineState } from './timelineNode';

export type TimelinePageNode = ReturnType<typeof makeTimelinePage>;

/** The state of the timeline tab's first page. Both feeds are in the `timeline` node. */
export function makeTimelinePage() {
  const { timeline } = nodeIndex;
  return createNode({
    ...pageVisibility,
    state: {},
    unsubscribe: () => {},

    componentDidMount() {
      // Does not wait for the map, which is missing if the app starts with this tab.
      if (timeline.state.allPostsLoadingStatus === 'NOT_LOADED') timeline.loadAllPosts();
      this.unsubscribe = timeline.subscribe(({ newFollowingsPostsCount }) => {
        if (newFollowingsPostsCount > 0) this.markSeen();
      });
    },
    componentWillUnmount() {
      this.unsubscribe();
    },

    /** New posts count as seen when the top of the followed users' feed is visible. */
    markSeen(): void {
      if (this.showsFollowings()) timeline.resetNewFollowingsPostsCountIfScrollOffsetIsZero();
    },
    followingsScrolled(offset: number): void {
      if (offset < 60 && this.showsFollowings()) timeline.resetNewFollowingsPostsCount();
    },
    showsFollowings(): boolean {
      const { mode, followingsPostsLoadingStatus } = timeline.state;
      const hasLoaded = followingsPostsLoadingStatus === 'LOADED';
      return this.isVisible() && mode === 'followings' && hasLoaded;
    },

    /** Switches to the feed, or scrolls to its top if it is already shown. */
    selectMode(mode: TimelineState['mode']): void {
      if (mode === timeline.state.mode) {
        this.scrollUp();
        return;
      }
      timeline.setState({ mode });
      void keyValueStore.set('default_timeline_mode', mode);
      this.markSeen();
    },
    scrollUp(): boolean {
      const { mode } = timeline.state;
      const list = mode === 'all' ? timeline.allPostsListRef : timeline.followingsPostsListRef;
      return scrollToTop(list.current);
    },
  });
}
