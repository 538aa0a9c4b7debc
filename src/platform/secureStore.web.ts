const PREFIX = 'secure:';

/** A browser has no keystore: here the entries lie in the page's own storage. */
export const secureStore = {
  get: async (name: string): Promise<string | null> => localStorage.getItem(PREFIX + name),
  set: async (name: string, value: string): Promise<void> => localStorage.setItem(PREFIX + name, value),
  remove: async (name: string): Promise<void> => localStorage.removeItem(PREFIX + name),
};
