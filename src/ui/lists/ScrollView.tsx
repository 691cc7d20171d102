export { ScrollView } from 'react-native';

/** For lists with their own scroll view. Only iOS needs it: see ScrollView.ios.tsx. */
export const useStatusBarTap = () => ({});
