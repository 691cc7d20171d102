import { startSmsHandling } from '@eabdullazyanov/react-native-sms-user-consent';
import { os } from './os';

/**
 * Subscribes to the text of new SMS messages that the user lets the app read. Android only: on iOS, the keyboard
 * suggests the number.
 */
export function onConfirmationSms(listener: (text: string) => void): () => void {
  if (os !== 'android') return () => {};
  return startSmsHandling(event => listener(event?.sms ?? ''));
}
