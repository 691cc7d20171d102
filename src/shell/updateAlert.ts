import { nodeIndex } from '../core/nodeIndex';
import { showAlert } from '../platform/alert';
import { openLink } from '../platform/links';
import { os } from '../platform/os';
import { settings } from '../platform/settings';

const message = {
  android: '새 버전이 준비됐습니다. 플레이 스토어에서 앱을 업데이트 해주세요.',
  ios: '새 버전이 준비됐습니다. 앱 스토어에서 앱을 업데이트 해주세요.',
};

/** So long the way to the store may take (milliseconds). */
const LEAVING = 500;

let isShown = false;

/** The server no longer serves this build. */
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
  showAlert('앱 업데이트', message[os], [{ text: '확인', onPress: update }], {
    cancelable: true,
    onDismiss() {
      isShown = false;
    },
  });
}

/** The alert comes back for the user who returns from the store without the new version. */
function update() {
  const store = os === 'ios' ? settings.appStoreUrl : settings.playStoreUrl;
  openLink(store).catch(() => {}); // a phone without a store still has the alert
  setTimeout(showUpdateAlert, LEAVING); // Android forgets one that comes on the way
}
