import Constants from 'expo-constants';
import type { Settings } from './settingsTypes';

/** What app.config.ts read from the environment when this build was made. */
export const settings = Constants.expoConfig?.extra?.['settings'] as Settings;
