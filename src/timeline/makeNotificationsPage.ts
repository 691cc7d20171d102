import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { pageVisibility } from './pageVisibility';

/** Everything, and what people have said to the viewer. */
export const tabs = [{ name: '전체' }, { name: '댓글 및 언급' }];

export type NotificationsPageNode = ReturnType<typeof makeNotificationsPage>;

/** The first page of the notifications tab. The lists themselves are in the `notifications` node. */
export function makeNotificationsPage() {
  const { actions, notifications } = nodeIndex;
  return createNode({
    ...pageVisibility,
    state: { selectedIndex: 0 },
    stopListening: () => {},

    componentDidMount() {
      this.stopListening = notifications.subscribe(({ newNotificationsCount }) => {
        if (newNotificationsCount > 0) this.look();
      });
    },
    componentWillUnmount() {
      this.stopListening();
    },

    /** Whoever has the top of the whole list before them has seen what is new. */
    look(): void {
      if (this.isLookedAt() && this.state.selectedIndex === 0) {
        notifications.resetNewNotificationsCountIfScrollOffsetIsZero();
      }
    },

    updateSelectedIndex(selectedIndex: number): void {
      actions.log(`tab_selected:${tabs[selectedIndex]!.name}`);
      this.setState({ selectedIndex });
      this.look();
    },

    scrollUp(): boolean {
      const { flatListRef, flatListCommentsAndMentionsRef } = notifications;
      const list = this.state.selectedIndex === 0 ? flatListRef : flatListCommentsAndMentionsRef;
      return scrollToTop(list.current);
    },
  });
}
