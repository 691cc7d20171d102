import { AndroidHaptics, performAndroidHapticsAsync, selectionAsync } from 'expo-haptics';
import { os } from './os';

/**
 * A light vibration that confirms a selection. On Android, `selectionAsync` would buzz, even if haptic feedback is
 * turned off; `Clock_Tick` follows the phone's settings.
 */
export function selectionHaptic(): void {
  const haptic =
    os === 'android' ? performAndroidHapticsAsync(AndroidHaptics.Clock_Tick) : selectionAsync();
  haptic.catch(() => {}); // some phones have no motor
}
