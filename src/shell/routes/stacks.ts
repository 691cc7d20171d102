import { actions } from '../../core/actionsNode';
import type { PageComponent } from '../../core/definePage';
import { showFailureAlert } from '../../core/failureAlert';
import { nextPaint } from '../../platform/nextPaint';
import type { AnyPage, NavigatorHandle, Transition } from '../../ui/navigation/Navigator';
import { loadPage } from './pages';
import type { PageName, PropsOf } from './pages';
import { routes } from './routesNode';
import { applyPageTraits, topRoute } from './topPage';

/** A page stack, with the name of its transition flag in `routes.state`. */
interface Stack {
  navigator: NavigatorHandle;
  /** Allows only one push or pop at a time. The four tab stacks share a flag. */
  flag: 'rootRouteInTransition' | 'routeInTransition';
}

interface PushOptions {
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

/** Whether no page above the tabs is moving. While one is, no other can open or close there. */
export function isRootIdle(): boolean {
  const stack = rootStack();
  return !stack || !isMoving(stack);
}

export function whenRootIdle(callback: () => void): void {
  if (isRootIdle()) callback();
  else setTimeout(() => whenRootIdle(callback), 100);
}

/** False for a stack that was unmounted by a login or logout. Its callbacks may still run, and have to be ignored. */
function isMounted({ navigator }: Stack): boolean {
  const { rootNavigator, navigators } = routes.state;
  return (
    navigator === rootNavigator ||
    (navigators !== null && Object.values(navigators).includes(navigator))
  );
}

function clearTransition(stack: Stack) {
  if (isMounted(stack)) routes.setState({ [stack.flag]: null });
}

function pushPage(stack: Stack, component: AnyPage, options: PushOptions) {
  const record = { component, ...options, backWithoutAnimation: () => swipedBack(stack) };
  stack.navigator.push(record, () => clearTransition(stack));
  applyPageTraits();
}

function openPage(stack: Stack | null, component: AnyPage, options: PushOptions) {
  if (!stack || isMoving(stack)) return;
  routes.setState({ [stack.flag]: 'forward' });
  pushPage(stack, component, options);
}

/** Opens a page whose file may have to be loaded first. Meanwhile the stack does not open or close other pages. */
async function loadAndOpenPage(stack: Stack | null, name: PageName, options: PushOptions) {
  if (!stack || isMoving(stack)) return;
  routes.setState({ [stack.flag]: 'forward' });
  try {
    // Waits for the next frame, so that the button looks pressed before the slow render of the page begins.
    const [component] = await Promise.all([loadPage(name), nextPaint()]);
    if (!isMounted(stack)) return;
    if (isSliding(stack)) clearTransition(stack); // the user has started a back swipe meanwhile
    else pushPage(stack, component, options);
  } catch (error) {
    clearTransition(stack);
    showFailureAlert(error);
  }
}

/** Opens a page inside the selected tab. The tab bar stays visible. */
export function openInTab<Name extends PageName>(
  name: Name,
  passProps: PropsOf<Name>,
  animation: Transition = 'PushFromRight',
): void {
  void loadAndOpenPage(tabStack(), name, { animation, passProps });
}

/** Opens a page above everything, including the tab bar. */
export function openOverTabs<Name extends PageName>(
  name: Name,
  animation: Transition,
  passProps: PropsOf<Name>,
): void {
  void loadAndOpenPage(rootStack(), name, { animation, passProps });
}

/** Closes all pages above an index, which `findIndex` calculates from the number of pages. The lowest page is 0. */
function popTo(
  stack: Stack | null,
  findIndex: (length: number) => number,
  direction: 'backward' | 'backwardAll',
  isAnimated = true,
) {
  if (!stack || isMoving(stack)) return;
  const { navigator, flag } = stack;
  const records = navigator.getCurrentRoutes();
  const index = findIndex(records.length);
  if (index < 0 || index >= records.length - 1) return;

  routes.setState({ [flag]: direction });
  // If a root page or another tab is on top, it keeps its status bar.
  if (topRoute() === records.at(-1)) {
    const showsTab = flag === 'rootRouteInTransition' && index === 0;
    applyPageTraits(showsTab ? tabStack()?.navigator.getCurrentRoutes().at(-1) : records[index]);
  }
  const done = () => {
    clearTransition(stack);
    applyPageTraits(); // a page below may have opened or closed meanwhile
    actions.log('page_focused');
  };
  if (isAnimated) navigator.popToIndex(index, done);
  else navigator.popWithoutAnimation(done);
}

const previousIndex = (length: number) => length - 2;

/** Removes the page that a back swipe has moved off the screen. The stack may belong to an unselected tab. */
function swipedBack(stack: Stack | null) {
  actions.log('swiped_back_ios');
  popTo(stack, previousIndex, 'backward', false);
}

/** Pushes and pops pages of the root stack and of the selected tab's stack. */
export const stacks = {
  setRootNavigator(rootNavigator: NavigatorHandle): void {
    routes.setState({ rootNavigator, rootRouteInTransition: null });
    applyPageTraits();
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
    routes.restoreTabbarOnAndroid(); // a text field may have been unmounted without restoring the tab bar
  },

  /** Opens a page inside the selected tab. Its back arrow has to call `back`. */
  route<Props extends object>(
    component: PageComponent<Props>,
    animation: Transition,
    passProps: NoInfer<Props>,
  ): void {
    openPage(tabStack(), component, { animation, passProps });
  },
  back(): void {
    popTo(tabStack(), previousIndex, 'backward');
  },
  backWithoutAnimation(): void {
    swipedBack(tabStack());
  },
  backAll(): void {
    popTo(tabStack(), () => 0, 'backwardAll');
  },

  /** Opens a page above everything, including the tab bar. Its back arrow has to call `rootBack`. */
  rootRoute<Props extends object>(
    component: PageComponent<Props>,
    animation: Transition,
    passProps: NoInfer<Props>,
  ): void {
    openPage(rootStack(), component, { animation, passProps });
  },
  rootBack(count = 1): void {
    popTo(rootStack(), length => length - count - 1, 'backward');
  },
  /** Closes all pages above `keepIndex` together, such as those of a guided flow. */
  rootBackAll(keepIndex = 0): void {
    popTo(rootStack(), () => keepIndex, 'backwardAll');
  },
};
