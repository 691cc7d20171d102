import type { PressableProps } from 'react-native';

// The browser's buttons have names of their own for it, and end the look of a quick tap before it shows.
export const pressDelay = { delayPressIn: 50, delayPressOut: 130 } as PressableProps;
