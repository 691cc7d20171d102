/*
 * Covers the app with a modal dialog and keeps the shared `isInBackground` in step with it.
 * Leaving registers a back handler, shows the dialog and then sets the flag; returning undoes all
 * three. While the flag is set, `pressBack` asks only the newest back handler, and clearing it
 * empties the set of refused permissions.
 */
import { Asset } from 'expo-asset';
import { onBackButton } from '../backButton';
import { addStyles, element, systemFont } from './dom';
import { isInBackground } from './isInBackground';

addStyles(`
.phone-away { position: fixed; inset: 0; width: 100%; height: 100%; max-width: none; max-height: none;
  box-sizing: border-box; margin: 0; border: 0; padding: 0 32px; outline: 0;
  display: flex; flex-direction: column; align-items: center; justify-content: center; gap: 14px;
  font: 15px/1.5 ${systemFont}; color: #2b2320; text-align: center; word-break: keep-all;
  background: linear-gradient(170deg, #ffe3cf 0%, #fbd3d6 45%, #cfd6f5 100%); }
.phone-away::backdrop { background: none; }
.phone-away button { all: unset; cursor: pointer; }
.phone-away * + button { margin-top: 28px; }
.phone-away-icon { display: block; width: 64px; height: 64px; margin: 0 auto 6px; border-radius: 16px;
  box-shadow: 0 6px 16px #ff7b2740; }
.phone-away-link { overflow-wrap: anywhere; opacity: .6; font-size: 13px; }`);

/**
 * Puts the app in the background: shows the phone's home screen, or another app that would open an address. A tap on
 * the icon returns to the app, and so does the back button from another app.
 */
export function leaveApp(address?: string): void {
  // A second call while away is ignored, so there is only one dialog and one back handler to
  // remove.
  if (isInBackground.get()) return;
  const icon = element('img', 'phone-away-icon');
  icon.src = Asset.fromModule(require('../../img/app/icon.png') as number).uri;
  const back = element('button', '', icon, '누비코');
  back.ariaLabel = '누비코 열기';
  const screen = element('dialog', 'phone-away');
  if (address !== undefined) {
    screen.append(
      element('div', '', '휴대폰에서는 여기서 다른 앱이 열려요'),
      element('div', 'phone-away-link', address),
    );
  }
  screen.append(back);
  const returnToApp = () => {
    removeBackHandler();
    screen.remove();
    isInBackground.set(false);
    return true;
  };
  // Without an address this gives false: the home screen stays, and `pressBack` hands the false to
  // `listenToBack`, which leaves the preview.
  const removeBackHandler = onBackButton(() => address !== undefined && returnToApp());
  back.addEventListener('click', returnToApp);
  document.body.append(screen);
  // Throws unless the dialog is already in the document, so `append` comes first.
  screen.showModal();
  isInBackground.set(true);
}
