import type { PressableProps } from 'react-native';

// In browsers, these props have other names, and without `delayPressOut` a quick tap would end before it shows.
export const pressDelay = { delayPressIn: 50, delayPressOut: 130 } as PressableProps;
