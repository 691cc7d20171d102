import Constants from 'expo-constants';
import type { Settings } from './types';

/** The settings that app.config.ts read when this build was made. */
export const settings = Constants.expoConfig?.extra?.['settings'] as Settings;
