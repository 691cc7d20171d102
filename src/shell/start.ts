import { nodeIndex } from '../core/nodeIndex';
import { builtInAppInfo, getAppInfo } from '../platform/appInfo';
import { onAppStateChange } from '../platform/appState';
import type { AppState } from '../platform/appState';
import { startCrashReports } from '../platform/crashReports';
import { keyValueStore } from '../platform/keyValueStore';
import { applyStatusBarStyle } from './topPage';

/** How long the phone may take to tell about itself. */
const PATIENCE = 3000;

/** Runs before anything is drawn: the tab and the lists that the user left last time. */
export function restoreDefaults(): void {
  startCrashReports();
  const { actions, routes, home, timeline } = nodeIndex;
  actions.logWithoutSending('app_launched');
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

/** Finds out who the user is. Gives back what ends the app's watch over the phone. */
export function start(): () => void {
  applyStatusBarStyle('dark-content');
  void restoreWelcome();
  void introduceDevice();
  return onAppStateChange(logAppState);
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
async function introduceDevice() {
  const late = new Promise<null>(resolve => setTimeout(resolve, PATIENCE, null));
  const info = await Promise.race([getAppInfo().catch(() => null), late]);
  await nodeIndex.device.setAppInfo(info ?? builtInAppInfo());
  nodeIndex.login.checkLoginStatus();
}

function logAppState(state: AppState) {
  const { actions, device } = nodeIndex;
  const event = `app_state_changed:${state}`;
  if (device.state.sessionToken) actions.log(event);
  else actions.logWithoutSending(event);
}
