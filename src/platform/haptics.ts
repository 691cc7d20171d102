import { AndroidHaptics, performAndroidHapticsAsync, selectionAsync } from 'expo-haptics';
import { os } from './os';

/**
 * The light tick of a choice made. On Android `selectionAsync` would buzz, also for people who have turned such
 * feedback off. Android's own tick follows the phone's settings.
 */
export function selectionHaptic(): void {
  const ticked =
    os === 'android' ? performAndroidHapticsAsync(AndroidHaptics.Clock_Tick) : selectionAsync();
  ticked.catch(() => {}); // some phones have no motor
}
