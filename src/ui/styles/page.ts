/*
 * Fills a page with gray behind its content.
 */
import { StyleSheet } from 'react-native';
import { color } from '../theme';

export const page = StyleSheet.create({
  background: { flex: 1, backgroundColor: color.gray200 },
});
