import { createNode } from '../core/createNode';
import { nodeIndex } from '../core/nodeIndex';
import { scrollToTop } from '../ui/lists/scrollToTop';
import { pageVisibility } from './pageVisibility';

/** All notifications, and only comments and mentions. */
export const tabs = [{ name: '전체' }, { name: '댓글 및 언급' }];

export type NotificationsPageNode = ReturnType<typeof makeNotificationsPage>;

/** The state of the notifications tab's first page. The lists themselves are in the `notifications` node. */
export function makeNotificationsPage() {
  const { actions, notifications } = nodeIndex;
  return createNode({
    ...pageVisibility,
    state: { selectedIndex: 0 },
    unsubscribe: () => {},

    componentDidMount() {
      this.unsubscribe = notifications.subscribe(({ newNotificationsCount }) => {
        if (newNotificationsCount > 0) this.markSeen();
      });
    },
    componentWillUnmount() {
      this.unsubscribe();
    },

    /** New notifications count as seen when the top of the complete list is visible. */
    markSeen(): void {
      if (this.isVisible() && this.state.selectedIndex === 0) {
        notifications.resetNewNotificationsCountIfScrollOffsetIsZero();
      }
    },

    updateSelectedIndex(selectedIndex: number): void {
      actions.log(`tab_selected:${tabs[selectedIndex]!.name}`);
      this.setState({ selectedIndex });
      this.markSeen();
    },

    scrollUp(): boolean {
      const { flatListRef, flatListCommentsAndMentionsRef } = notifications;
      const list = this.state.selectedIndex === 0 ? flatListRef : flatListCommentsAndMentionsRef;
      return scrollToTop(list.current);
    },
  });
}
