import { selectionAsync } from 'expo-haptics';

/** The light tick of a choice made. */
export function tick(): void {
  selectionAsync().catch(() => {}); // some phones have no motor
}
