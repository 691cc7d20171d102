import type { AlertButton, AlertOptions } from '../types';

type Alert = AlertOptions & { title: string; message: string; buttons: AlertButton[] };

export function drawAlert({ title, message, buttons }: Alert): void {
  const dialog = document.createElement('dialog');
  dialog.append(title, document.createElement('br'), message);
  for (const { text, onPress } of buttons) {
    const button = document.createElement('button');
    button.textContent = text;
    button.onclick = () => {
      dialog.remove();
      onPress?.();
    };
    dialog.append(button);
  }
  document.body.append(dialog);
  dialog.showModal();
}
