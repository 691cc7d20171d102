import { actions } from '../../core/actionsNode';
import type { PageComponent } from '../../core/definePage';
import { showFailureAlert } from '../../core/failureAlert';
import { nextPaint } from '../../platform/nextPaint';
import type { AnyPage, NavigatorHandle, Transition } from '../../ui/navigation/Navigator';
import { loadPage } from './pages';
import type { PageName, PropsOf } from './pages';
import { routes } from './routesNode';
import { pageCameOnTop, topRoute } from './topPage';

/** A stack with what `routes` keeps for it. */
interface Stack {
  navigator: NavigatorHandle;
  /** A stack takes one push or pop at a time; the four tabs share a flag. */
  flag: 'rootRouteInTransition' | 'routeInTransition';
}

/** What a push hands over beside the page. */
interface Push {
  animation: Transition;
  passProps: object;
}

function rootStack(): Stack | null {
  const navigator = routes.state.rootNavigator;
  return navigator && { navigator, flag: 'rootRouteInTransition' };
}

function tabStack(): Stack | null {
  const { selectedTab, navigators } = routes.state;
  return navigators && { navigator: navigators[selectedTab], flag: 'routeInTransition' };
}

function isSliding({ navigator }: Stack): boolean {
  return navigator.animating || navigator.respondingToSwipe;
}

function isMoving(stack: Stack): boolean {
  return routes.state[stack.flag] !== null || isSliding(stack);
}

/** Waits until no page over the tabs moves, by itself or with a finger: only then can one open or close. */
export function whenRootRests(act: () => void): void {
  const stack = rootStack();
  if (stack && isMoving(stack)) setTimeout(() => whenRootRests(act), 100);
  else act();
}

/** False for a stack that a login or logout has taken down: what it still reports counts no more. */
function isCurrent({ navigator }: Stack): boolean {
  const { rootNavigator, navigators } = routes.state;
  return (
    navigator === rootNavigator ||
    (navigators !== null && Object.values(navigators).includes(navigator))
  );
}

function settle(stack: Stack) {
  if (isCurrent(stack)) routes.setState({ [stack.flag]: null });
}

function show(stack: Stack, component: AnyPage, options: Push) {
  const record = { component, ...options, backWithoutAnimation: () => swipedBack(stack) };
  stack.navigator.push(record, () => settle(stack));
  pageCameOnTop();
}

function push(stack: Stack | null, component: AnyPage, options: Push) {
  if (!stack || isMoving(stack)) return;
  routes.setState({ [stack.flag]: 'forward' });
  show(stack, component, options);
}

/** Pushes a page whose file may have to be loaded first. The stack takes no other page meanwhile. */
async function open(stack: Stack | null, name: PageName, options: Push) {
  if (!stack || isMoving(stack)) return;
  routes.setState({ [stack.flag]: 'forward' });
  try {
    // The button shows that it was pressed before the page is built, which takes longer.
    const [component] = await Promise.all([loadPage(name), nextPaint()]);
    if (!isCurrent(stack)) return;
    if (isSliding(stack)) settle(stack); // the user has begun to swipe back meanwhile
    else show(stack, component, options);
  } catch (error) {
    settle(stack);
    showFailureAlert(error);
  }
}

/** Opens a page inside the selected tab; the tab bar stays. */
export function openInTab<Name extends PageName>(
  name: Name,
  passProps: PropsOf<Name>,
  animation: Transition = 'PushFromRight',
): void {
  void open(tabStack(), name, { animation, passProps });
}

/** Opens a page over everything, the tab bar too. */
export function openOverTabs<Name extends PageName>(
  name: Name,
  animation: Transition,
  passProps: PropsOf<Name>,
): void {
  void open(rootStack(), name, { animation, passProps });
}

/** Takes away all pages above `index`, counted from the lowest page. */
function popTo(
  stack: Stack | null,
  findIndex: (length: number) => number,
  direction: 'backward' | 'backwardAll',
  { animated = true } = {},
) {
  if (!stack || isMoving(stack)) return;
  const { navigator, flag } = stack;
  const records = navigator.getCurrentRoutes();
  const index = findIndex(records.length);
  if (index < 0 || index >= records.length - 1) return;

  const isOnTop = topRoute() === records.at(-1);
  routes.setState({ [flag]: direction });
  // A root page or another tab may show by now.
  if (isOnTop) {
    const showsTab = flag === 'rootRouteInTransition' && index === 0;
    pageCameOnTop(showsTab ? tabStack()?.navigator.getCurrentRoutes().at(-1) : records[index]);
  }
  const done = () => {
    settle(stack);
    actions.log('page_focused');
  };
  if (animated) navigator.popToIndex(index, done);
  else navigator.popWithoutAnimation(done);
}

const oneDown = (length: number) => length - 2;

/** Takes off the page that a back swipe has moved away, of whichever tab it was. */
function swipedBack(stack: Stack | null) {
  actions.log('swiped_back_ios');
  popTo(stack, oneDown, 'backward', { animated: false });
}

/** Pushing and popping pages, on the root stack and on the selected tab's. */
export const stacks = {
  setRootNavigator(rootNavigator: NavigatorHandle): void {
    routes.setState({ rootNavigator, rootRouteInTransition: null });
    pageCameOnTop();
  },
  setNavigators(
    HOME: NavigatorHandle,
    TIMELINE: NavigatorHandle,
    NOTIFICATIONS: NavigatorHandle,
    ME: NavigatorHandle,
  ): void {
    routes.setState({
      navigators: { HOME, TIMELINE, NOTIFICATIONS, ME },
      routeInTransition: null,
    });
    routes.restoreTabbarOnAndroid(); // a text field may have gone without giving the bar back
  },

  route<Props extends object>(
    component: PageComponent<Props>,
    animation: Transition,
    passProps: NoInfer<Props>,
  ): void {
    push(tabStack(), component, { animation, passProps });
  },
  back(): void {
    popTo(tabStack(), oneDown, 'backward');
  },
  backWithoutAnimation(): void {
    swipedBack(tabStack());
  },
  backAll(): void {
    popTo(tabStack(), () => 0, 'backwardAll');
  },

  rootRoute<Props extends object>(
    component: PageComponent<Props>,
    animation: Transition,
    passProps: NoInfer<Props>,
  ): void {
    push(rootStack(), component, { animation, passProps });
  },
  rootBack(count = 1): void {
    popTo(rootStack(), length => length - count - 1, 'backward');
  },
  /** Takes the pages of a guided flow away at once, down to the one at `keepIndex`. */
  rootBackAll(keepIndex = 0): void {
    popTo(rootStack(), () => keepIndex, 'backwardAll');
  },
};
