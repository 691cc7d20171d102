import type { PressableProps } from 'react-native';

/**
 * Delays the pressed look of buttons, so that rows do not flash when a touch starts to scroll. After a quick tap,
 * phones show the pressed look for a moment by themselves.
 */
export const pressDelay: PressableProps = { unstable_pressDelay: 50 };
