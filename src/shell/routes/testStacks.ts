import type { PageHooks, PageTraits } from '../../core/definePage';
import { keyValueStore } from '../../platform/keyValueStore';
import type { NavigatorHandle, RouteRecord } from '../../ui/navigation/Navigator';
import { routes } from './routesNode';

/** A stack that renders nothing. Its transitions end when the test calls `slide`. */
export class TestStack {
  animating = false;
  respondingToSwipe = false;
  records: RouteRecord[];
  /** Null until the tab's first page has been rendered. */
  page: PageHooks | null = {};
  private finishTransition = () => {};

  constructor(firstPage: string, traits?: PageTraits) {
    this.records = [{ component: page(firstPage, traits), passProps: {} }];
  }

  getCurrentRoutes() {
    return [...this.records];
  }
  getCurrentComponent() {
    return this.page;
  }
  componentWillFocus() {
    this.page?.componentWillFocus?.();
  }
  componentDidFocus() {
    this.page?.componentDidFocus?.();
  }
  componentWillUnfocus() {
    this.page?.componentWillUnfocus?.();
  }
  componentDidUnfocus() {
    this.page?.componentDidUnfocus?.();
  }
  push(pushed: RouteRecord, done: () => void) {
    this.records.push(pushed);
    this.finishTransition = done;
  }
  popToIndex(index: number, done: () => void) {
    this.finishTransition = () => {
      this.records.length = index + 1;
      done();
    };
  }
  popWithoutAnimation(done: () => void) {
    this.records.pop();
    done();
  }

  slide() {
    this.finishTransition();
    this.finishTransition = () => {};
  }
  names() {
    return this.records.map(({ component }) => component.getName());
  }
}

export const page = (name: string, traits?: PageTraits) =>
  Object.assign(() => null, { getName: () => name, ...traits });

/** Sets up the stacks as they are after the app has started. */
export async function startStacks() {
  routes.resetData();
  await keyValueStore.clear();
  const stacks = {
    root: new TestStack('TabBarPage'),
    HOME: new TestStack('HomePage', { staysUnderKeyboard: true }),
    TIMELINE: new TestStack('TimelinePage'),
    NOTIFICATIONS: new TestStack('NotificationsPage'),
    ME: new TestStack('MePage'),
  };
  const handle = (stack: TestStack) => stack as unknown as NavigatorHandle;
  const { root, HOME, TIMELINE, NOTIFICATIONS, ME } = stacks;
  routes.setNavigators(handle(HOME), handle(TIMELINE), handle(NOTIFICATIONS), handle(ME));
  routes.setRootNavigator(handle(root));
  return stacks;
}
