import type { EventParams } from '../../core/actionsNode';
import { showFailureAlert } from '../../core/failureAlert';
import { nodeIndex } from '../../core/nodeIndex';
import { os } from '../../platform/os';
import { savePhoto, sharePhoto } from '../../platform/photoLibrary';
import { showToast } from '../../platform/toast';
import { showActionSheetWithOptions2 } from '../popups/actionSheet';
import { photosSetting, showPermissionAlert } from '../popups/permissionAlert';
import { ProcessingFlash } from '../ProcessingFlash';

const SAVE = '사진 저장';

/** Offers to save the photo on the phone. `params` identify the photo in usage events. */
export function offerToSavePhoto(uri: string, params: EventParams): void {
  nodeIndex.actions.log('action_sheet_displayed:photo', params);
  showActionSheetWithOptions2({ options: [SAVE] }, chosen => {
    if (chosen !== 0) return;
    nodeIndex.actions.log('action_sheet_option_selected:photo', { option: SAVE, ...params });
    void save(uri);
  });
}

async function save(uri: string): Promise<void> {
  try {
    if (await savePhoto(uri)) showToast('사진을 저장했습니다.');
    else showStoringRefused();
  } catch (error) {
    showFailureAlert(error);
  }
}

function showStoringRefused(): void {
  showPermissionAlert(
    '사진을 저장할 수 없습니다',
    `${photosSetting}을 허용하시면, 사진을 저장할 수 있습니다`,
  );
}

let isLoading = false;

/** Opens the share sheet on iOS, which can also save the photo. On Android it only offers to save the photo. */
export async function shareOrSavePhoto(uri: string, params: EventParams): Promise<void> {
  if (os === 'android') {
    offerToSavePhoto(uri, params);
    return;
  }
  if (isLoading) return;
  isLoading = true;
  const loadingEnded = () => {
    isLoading = false;
  };
  nodeIndex.actions.log('share_sheet_ios_displayed:photo', params);
  try {
    if (await sharePhoto(uri, loadingEnded)) {
      const close = nodeIndex.modal.openModalWithComponent2(ProcessingFlash, {});
      setTimeout(close, 1000);
    }
  } catch (error) {
    showFailureAlert(error);
  } finally {
    loadingEnded();
  }
}
