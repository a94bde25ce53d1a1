import * as SecureStore from 'expo-secure-store';

// The app may be woken while the phone is locked, and must not take its user for signed out then.
const options = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

/** Credentials, by name, in the phone's keychain or keystore. */
export const secureStorage = {
  getItem: (name: string) => SecureStore.getItemAsync(name, options),
  setItem: (name: string, value: string) => SecureStore.setItemAsync(name, value, options),
  removeItem: (name: string) => SecureStore.deleteItemAsync(name, options),
};
