import { showAlert } from '../platform/alert';
import { openAppSettings } from '../platform/location';
import { os } from '../platform/os';

/** Tells where a refusal can be taken back, and leads there. */
function showPermissionAlert(title: string, message: string): void {
  const buttons = [{ text: '닫기' }, { text: '설정', onPress: openAppSettings }];
  showAlert(title, message, buttons, { cancelable: true });
}

export function showPhotosRefused(): void {
  const way =
    os === 'ios'
      ? '설정 -> 누비코 -> 사진 접근을'
      : '설정 -> 애플리케이션 -> 누비코 -> 권한 -> 저장을';
  showPermissionAlert(
    '사진을 불러올 수 없습니다',
    `${way} 허용하시면, 리뷰에 사진을 추가할 수 있습니다`,
  );
}

export function showStoringRefused(): void {
  showPermissionAlert(
    '사진을 저장할 수 없습니다',
    '설정 -> 누비코 -> 사진 접근을 허용하시면, 찍은 사진을 사용할 수 있습니다',
  );
}

export function showCameraRefused(): void {
  showPermissionAlert(
    '카메라를 사용할 수 없습니다',
    '설정 -> 누비코 -> 카메라 접근을 허용하시면, 사진을 찍을 수 있습니다',
  );
}
