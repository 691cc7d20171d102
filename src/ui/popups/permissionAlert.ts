import { showAlert } from '../../platform/alert';
import { openAppSettings } from '../../platform/location';
import { os } from '../../platform/os';

/** Where the phone's settings have the photos. */
export const photosSetting =
  os === 'ios' ? '설정 -> 누비코 -> 사진 접근' : '설정 -> 애플리케이션 -> 누비코 -> 권한 -> 저장';

/** Tells where a refusal can be taken back, and leads there. */
export function showPermissionAlert(title: string, message: string): void {
  const buttons = [{ text: '닫기' }, { text: '설정', onPress: openAppSettings }];
  showAlert(title, message, buttons, { cancelable: true });
}
