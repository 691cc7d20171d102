/** Every text of the app; an iPhone's needs the setting in Text.ios.tsx. */
export { Text } from 'react-native';
