import { mergeSubscriptions } from '../core/appEvents';
import { nodeIndex } from '../core/nodeIndex';
import { builtInAppInfo, getAppInfo } from '../platform/appInfo';
import { onAppStateChange } from '../platform/appState';
import type { AppState } from '../platform/appState';
import { startCrashReports } from '../platform/crashReports';
import { keyValueStore } from '../platform/keyValueStore';
import { withTimeout } from '../util/withTimeout';
import { findLastLocation } from './initHomeMap';
import { listenForLinks } from './routes/incomingLinks';
import { styleStatusBar } from './routes/topPage';

/** The timeout for the device information (milliseconds). */
const TIMEOUT = 3000;

/** Runs before the first render, so that the login check runs in parallel with it. */
export function start(): void {
  startCrashReports();
  nodeIndex.actions.logWithoutSending('app_launched');
  restoreDefaults();
  void restoreWelcomePageShown();
  void checkLogin();
  void findLastLocation();
}

/** Restores the tab and the lists that were selected last. */
function restoreDefaults() {
  const { routes, home, timeline } = nodeIndex;
  restoreIfStored('default_tab', 'TIMELINE', () => routes.setState({ selectedTab: 'TIMELINE' }));
  restoreIfStored('default_home_mode', 'pinned_places', () =>
    home.setState({ mode: 'pinned_places' }),
  );
  restoreIfStored('default_timeline_mode', 'followings', () =>
    timeline.setState({ mode: 'followings' }),
  );
}

function restoreIfStored(key: string, value: string, restore: () => void) {
  keyValueStore.get(key).then(
    stored => {
      if (stored === value) restore();
    },
    () => {}, // the app starts with its defaults
  );
}

async function restoreWelcomePageShown() {
  try {
    const stored = await keyValueStore.get('welcome_page_shown');
    if (stored === null) await import('./WelcomePage'); // preloaded during the logo animation
    else nodeIndex.login.setState({ welcomePageShown: Boolean(JSON.parse(stored)) });
  } catch {
    // the slides are shown again
  }
}

/** Reads the device information and the stored session, and then checks the login status. */
async function checkLogin() {
  // If Android has only closed the window, the user is still set. Without this line a link would open its page
  // immediately, and the login check below would close it again.
  nodeIndex.login.setState({ status: 'CHECKING_LOGIN_STATUS' });
  const info = await withTimeout(getAppInfo(), TIMEOUT);
  await nodeIndex.device.setAppInfo(info ?? builtInAppInfo());
  nodeIndex.login.checkLoginStatus();
}

/** Subscribes to links and app state changes after the first render. Returns the function that unsubscribes. */
export function listenToPhone(): () => void {
  styleStatusBar({ isLight: false });
  return mergeSubscriptions(onAppStateChange(logAppState), listenForLinks());
}

function logAppState(state: AppState) {
  const { actions, device } = nodeIndex;
  const event = `app_state_changed:${state}`;
  if (device.state.sessionToken) actions.log(event);
  else actions.logWithoutSending(event);
}
