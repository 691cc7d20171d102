import { os } from './os';
import { onSandboxEvent } from './preview/sandboxEvents';

/**
 * Subscribes to the text of new SMS messages, which are sent from the sandbox's page. Android only: on iOS, the
 * keyboard suggests the number.
 */
export function onConfirmationSms(listener: (text: string) => void): () => void {
  if (os !== 'android') return () => {};
  return onSandboxEvent('sms', ({ text = '' }) => listener(text));
}
