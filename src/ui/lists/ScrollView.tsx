export { ScrollView } from 'react-native';

/** For a list that brings its own scroll view: see the one of iPhones. */
export const useStatusBarTap = () => ({});
