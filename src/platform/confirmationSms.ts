import { startSmsHandling } from '@eabdullazyanov/react-native-sms-user-consent';
import { os } from './os';

/**
 * Told the text of each SMS that arrives from now on and that the user lets the app read. Android
 * alone asks for that; an iPhone offers the number above its keyboard.
 */
export function onConfirmationSms(received: (text: string) => void): () => void {
  if (os !== 'android') return () => {};
  return startSmsHandling(event => received(event?.sms ?? ''));
}
