import { showAlert } from '../../platform/alert';
import { openAppSettings } from '../../platform/location';
import { os } from '../../platform/os';

/** Where the phone's settings have the permission for photos. */
export const photosSetting =
  os === 'ios' ? '설정 -> 누비코 -> 사진 접근' : '설정 -> 애플리케이션 -> 누비코 -> 권한 -> 저장';

/** Explains how to grant a permission that was denied, and offers to open the phone's settings. */
export function showPermissionAlert(title: string, message: string): void {
  const buttons = [{ text: '닫기' }, { text: '설정', onPress: openAppSettings }];
  showAlert(title, message, buttons, { cancelable: true });
}
