import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import { openLink } from '../platform/links';
import { os } from '../platform/os';
import { settings } from '../platform/settings';

const message = {
  android: '새 버전이 준비됐습니다. 플레이 스토어에서 앱을 업데이트 해주세요.',
  ios: '새 버전이 준비됐습니다. 앱 스토어에서 앱을 업데이트 해주세요.',
};

/** The time that it takes to switch to the store app (milliseconds). */
const STORE_DELAY = 500;

let isShown = false;

/** Whether the server no longer supports this build. */
export function isTooOld(): boolean {
  const { minimumAppBuild } = nodeIndex.login.state;
  const { appBuild } = nodeIndex.device.state;
  return minimumAppBuild !== null && appBuild !== null && Number(appBuild) < minimumAppBuild;
}

export function showUpdateAlertWhenNeeded(): void {
  if (isTooOld() && !isShown) showUpdateAlert();
}

function showUpdateAlert() {
  isShown = true;
  nodeIndex.actions.log('alerted:app_update');
  showAlert('앱 업데이트', message[os], [{ text: '확인', onPress: openStore }], {
    cancelable: true,
    onDismiss() {
      isShown = false;
    },
  });
}

/** Opens the store and shows the alert again, for users who return without having updated. */
function openStore() {
  const store = os === 'ios' ? settings.appStoreUrl : settings.playStoreUrl;
  openLink(store).catch(() => {}); // without a store app, only the alert reappears
  setTimeout(showUpdateAlert, STORE_DELAY); // Android drops an alert that is shown during the switch
}
