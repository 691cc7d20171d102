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

/** How long the phone may take to tell about itself. */
const TIMEOUT = 3000;

/** Runs before anything is drawn, so that the server thinks while the logo is being drawn. */
export function start(): void {
  startCrashReports();
  nodeIndex.actions.logWithoutSending('app_launched');
  restoreDefaults();
  void restoreWelcome();
  void findOutWho();
  void findLastLocation();
}

/** The tab and the lists that the user left last time. */
function restoreDefaults() {
  const { routes, home, timeline } = nodeIndex;
  whenStored('default_tab', 'TIMELINE', () => routes.setState({ selectedTab: 'TIMELINE' }));
  whenStored('default_home_mode', 'pinned_places', () => home.setState({ mode: 'pinned_places' }));
  whenStored('default_timeline_mode', 'followings', () =>
    timeline.setState({ mode: 'followings' }),
  );
}

function whenStored(key: string, value: string, restore: () => void) {
  keyValueStore.get(key).then(
    stored => {
      if (stored === value) restore();
    },
    () => {}, // the app starts as on the first day
  );
}

async function restoreWelcome() {
  try {
    const stored = await keyValueStore.get('welcome_page_shown');
    if (stored === null) await import('./WelcomePage'); // fetched while the logo still moves
    else nodeIndex.login.setState({ welcomePageShown: Boolean(JSON.parse(stored)) });
  } catch {
    // the slides show once more
  }
}

/** The server is asked once the phone is known and the stored session with it. */
async function findOutWho() {
  // Android may have closed only the window. As its user is still known, a link would open its page at once, and the
  // check below takes all pages down.
  nodeIndex.login.setState({ status: 'CHECKING_LOGIN_STATUS' });
  const info = await withTimeout(getAppInfo(), TIMEOUT);
  await nodeIndex.device.setAppInfo(info ?? builtInAppInfo());
  nodeIndex.login.checkLoginStatus();
}

/** Runs once something is drawn. Gives back what ends the app's watch over the phone. */
export function watchPhone(): () => void {
  styleStatusBar({ isLight: false });
  return mergeSubscriptions(onAppStateChange(logAppState), listenForLinks());
}

function logAppState(state: AppState) {
  const { actions, device } = nodeIndex;
  const event = `app_state_changed:${state}`;
  if (device.state.sessionToken) actions.log(event);
  else actions.logWithoutSending(event);
}
