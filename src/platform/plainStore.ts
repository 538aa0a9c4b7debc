import AsyncStorage from '@react-native-async-storage/async-storage';

/** The device's key-value store, for entries that are no secret. */
export const plainStore = {
  get: (name: string): Promise<string | null> => AsyncStorage.getItem(name),
  set: (name: string, value: string): Promise<void> => AsyncStorage.setItem(name, value),
  names: (): Promise<readonly string[]> => AsyncStorage.getAllKeys(),
  remove: (name: string): Promise<void> => AsyncStorage.removeItem(name),
};
