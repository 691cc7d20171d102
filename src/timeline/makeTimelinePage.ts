import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { keyValueStore } from '../platform/keyValueStore';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { pageVisibility } from './pageVisibility';
import type { TimelineState } from './timelineNode';

export type TimelinePageNode = ReturnType<typeof makeTimelinePage>;

/** The first page of the timeline tab. Both feeds are in the `timeline` node. */
export function makeTimelinePage() {
  const { timeline } = nodeIndex;
  return createNode({
    ...pageVisibility,
    state: {},
    stopListening: () => {},

    componentDidMount() {
      // Whoever begins with this tab waits for no map.
      if (timeline.state.allPostsLoadingStatus === 'NOT_LOADED') timeline.loadAllPosts();
      this.stopListening = timeline.subscribe(({ newFollowingsPostsCount }) => {
        if (newFollowingsPostsCount > 0) this.look();
      });
    },
    componentWillUnmount() {
      this.stopListening();
    },

    /** Whoever has the top of the followings' posts before them has seen what is new. */
    look(): void {
      if (this.showsFollowings()) timeline.resetNewFollowingsPostsCountIfScrollOffsetIsZero();
    },
    followingsScrolled(offset: number): void {
      if (offset < 60 && this.showsFollowings()) timeline.resetNewFollowingsPostsCount();
    },
    showsFollowings(): boolean {
      const { mode, followingsPostsLoadingStatus } = timeline.state;
      const hasLoaded = followingsPostsLoadingStatus === 'LOADED';
      return this.isLookedAt() && mode === 'followings' && hasLoaded;
    },

    /** Shows the feed; one that shows already goes back to its top. */
    selectMode(mode: TimelineState['mode']): void {
      if (mode === timeline.state.mode) {
        this.scrollUp();
        return;
      }
      timeline.setState({ mode });
      void keyValueStore.set('default_timeline_mode', mode);
      this.look();
    },
    scrollUp(): boolean {
      const { mode } = timeline.state;
      const list = mode === 'all' ? timeline.allPostsListRef : timeline.followingsPostsListRef;
      return scrollToTop(list.current);
    },
  });
}
