import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';
import { os } from './os';

// A push may start the app while the phone lies locked in a pocket.
const options = () => ({ keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY });

/** The key with which Android encrypts can stop working for good. Under another name the phone makes a new one. */
const spare = { keychainService: 'spare' };

/** Secrets, encrypted by the phone. On an iPhone they outlast the app's removal. */
export const secureStore = {
  async get(key: string): Promise<string | null> {
    const value = await getItemAsync(key, options());
    return value === null && os === 'android' ? getItemAsync(key, spare) : value;
  },
  async set(key: string, value: string): Promise<void> {
    try {
      await setItemAsync(key, value, options());
    } catch (error) {
      if (os === 'ios') throw error;
      await deleteItemAsync(key, options()); // it would be read first
      await setItemAsync(key, value, spare);
    }
  },
  async remove(key: string): Promise<void> {
    await deleteItemAsync(key, options());
    if (os === 'android') await deleteItemAsync(key, spare);
  },
};
