import { secureStore } from './secureStore';

interface Options {
  keychainService?: string;
}

/** An Android phone, with its entries by the key that encrypted them. */
const mockPhone = {
  entries: new Map<string, string>(),
  brokenKey: '',
  name: (name: string, { keychainService = 'first' }: Options) => `${keychainService}: ${name}`,
  /** Throws if the key no longer works. */
  use({ keychainService = 'first' }: Options) {
    if (keychainService === mockPhone.brokenKey) throw new Error('Keystore operation failed');
  },
};

jest.mock('./os', () => ({ os: 'android' }));
jest.mock('expo-secure-store', () => ({
  async getItemAsync(name: string, options: Options) {
    const entry = mockPhone.entries.get(mockPhone.name(name, options));
    if (entry !== undefined) mockPhone.use(options);
    return entry ?? null;
  },
  async setItemAsync(name: string, value: string, options: Options) {
    mockPhone.use(options);
    mockPhone.entries.set(mockPhone.name(name, options), value);
  },
  async deleteItemAsync(name: string, options: Options) {
    mockPhone.entries.delete(mockPhone.name(name, options));
  },
}));

test('stores a new secret when the key of the old one has stopped working', async () => {
  await secureStore.set('token', 'old');
  mockPhone.brokenKey = 'first';
  await expect(secureStore.get('token')).rejects.toThrow('Keystore');
  await secureStore.set('token', 'new');
  expect(await secureStore.get('token')).toBe('new');
  await secureStore.remove('token');
  expect(await secureStore.get('token')).toBeNull();
});
