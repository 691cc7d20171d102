import { os } from './os';
import { onSandboxEvent } from './preview/sandboxEvents';

/**
 * Told the text of each SMS that arrives from now on. The sandbox's page sends them. An iPhone offers
 * the number above its keyboard instead.
 */
export function onConfirmationSms(received: (text: string) => void): () => void {
  if (os !== 'android') return () => {};
  return onSandboxEvent('sms', ({ text = '' }) => received(text));
}
