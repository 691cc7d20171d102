/*
 * Tells the user which access was refused, for loading photos, storing them or using the camera,
 * by passing a title and the setting to allow to showPermissionAlert.
 */
import { photosSetting, showPermissionAlert } from '../ui/popups/permissionAlert';

export function showPhotosRefused(): void {
  showPermissionAlert(
    '사진을 불러올 수 없습니다',
    `${photosSetting}을 허용하시면, 리뷰에 사진을 추가할 수 있습니다`,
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
