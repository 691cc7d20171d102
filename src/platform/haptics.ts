import { AndroidHaptics, performAndroidHapticsAsync, selectionAsync } from 'expo-haptics';
import { os } from './os';

/**
 * The light tick of a choice made. Android has one that heeds the phone's settings; what the package makes for both
 * phones is a buzz there, also for people who have turned such things off.
 */
export function tick(): void {
  const ticked =
    os === 'android' ? performAndroidHapticsAsync(AndroidHaptics.Clock_Tick) : selectionAsync();
  ticked.catch(() => {}); // some phones have no motor
}
