import { nodeIndex } from '../../core/nodeIndex';
import { dismissKeyboard } from '../../platform/keyboard';
import { os } from '../../platform/os';
import { showSystemActionSheet } from '../../platform/systemActionSheet';
import { ActionPopupModal } from './ActionPopupModal';

type Request = {
  options: string[];
  title?: string | undefined;
  /** The option that iOS draws in red. */
  destructiveButtonIndex?: number | undefined;
};

/** Told the chosen option. On iOS a cancel counts as one more option. */
type Callback = (index: number) => void;

/** Asks for one of a few actions. */
export function showActionSheetWithOptions(request: Request, callback: Callback): void {
  if (os === 'ios') showOnIos(request, callback);
  else nodeIndex.modal.openModalWithComponent(ActionPopupModal, onAndroid(request, callback));
}

/** The same above another popup, such as a photo that fills the screen, which stays. */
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
