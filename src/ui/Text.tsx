/** The text component of the whole app. Text.ios.tsx adds a setting that only iOS needs. */
export { Text } from 'react-native';
