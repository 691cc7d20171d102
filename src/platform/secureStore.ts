import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';
import { os } from './os';

// A push can start the app while the phone is locked.
const options = () => ({ keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY });

/** Android's encryption key can stop working for good. For another service name, the phone creates a new one. */
const spare = { keychainService: 'spare' };

/** Stores secrets, encrypted by the phone. On iOS, they remain after the app has been deleted. */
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
      await deleteItemAsync(key, options()); // otherwise the old value would be read first
      await setItemAsync(key, value, spare);
    }
  },
  async remove(key: string): Promise<void> {
    await deleteItemAsync(key, options());
    if (os === 'android') await deleteItemAsync(key, spare);
  },
};
