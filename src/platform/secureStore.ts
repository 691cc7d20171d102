import {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';

// A push may start the app while the phone lies locked in a pocket.
const options = () => ({ keychainAccessible: AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY });

/** Secrets, encrypted by the phone. On an iPhone they outlast the app's removal. */
export const secureStore = {
  get(key: string): Promise<string | null> {
    return getItemAsync(key, options());
  },
  set(key: string, value: string): Promise<void> {
    return setItemAsync(key, value, options());
  },
  remove(key: string): Promise<void> {
    return deleteItemAsync(key, options());
  },
};
