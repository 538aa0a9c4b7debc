import * as SecureStore from 'expo-secure-store';

/** Encrypted storage for secrets. Names may hold letters, digits, ".", "-" and "_" only. */
export const secureStore = {
  get: (name: string): Promise<string | null> => SecureStore.getItemAsync(name),
  set: (name: string, value: string): Promise<void> => SecureStore.setItemAsync(name, value),
  remove: (name: string): Promise<void> => SecureStore.deleteItemAsync(name),
};
