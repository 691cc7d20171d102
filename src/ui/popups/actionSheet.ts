import { nodeIndex } from '../../core/nodeIndex';
import { dismissKeyboard } from '../../platform/keyboard';
import { os } from '../../platform/os';
import { showSystemActionSheet } from '../../platform/systemActionSheet';
import { ActionPopupModal } from './ActionPopupModal';

type Request = {
  options: string[];
  title?: string | undefined;
  /** The option that iOS shows in red. */
  destructiveButtonIndex?: number | undefined;
};

/** Called with the index of the selected option. On iOS also on cancel, as if that were the last option. */
type Callback = (index: number) => void;

/** Shows an action sheet. */
export function showActionSheetWithOptions(request: Request, callback: Callback): void {
  if (os === 'ios') showOnIos(request, callback);
  else nodeIndex.modal.openModalWithComponent(ActionPopupModal, onAndroid(request, callback));
}

/** Shows an action sheet above another popup, such as a full-screen photo, which stays open. */
export function showActionSheetWithOptions2(request: Request, callback: Callback): void {
  if (os === 'ios') showOnIos(request, callback);
  else nodeIndex.modal.openModalWithComponent2(ActionPopupModal, onAndroid(request, callback));
}

function showOnIos({ options, title, destructiveButtonIndex }: Request, callback: Callback): void {
  showSystemActionSheet(
    {
      options: [...options, '취소'],
      cancelButtonIndex: options.length,
      ...(title !== undefined && { title }),
      ...(destructiveButtonIndex !== undefined && { destructiveButtonIndex }),
    },
    callback,
  );
}

function onAndroid({ options, title }: Request, callback: Callback) {
  dismissKeyboard();
  return { options, title, callback };
}
