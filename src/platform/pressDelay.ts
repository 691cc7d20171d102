import type { PressableProps } from 'react-native';

/**
 * When a button shows that it is pressed. A finger that begins to scroll is gone by then, and rows do not
 * flash under it. After a quick tap the phone keeps the look for a moment by itself.
 */
export const pressDelay: PressableProps = { unstable_pressDelay: 50 };
