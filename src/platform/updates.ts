import * as Updates from 'expo-updates';

export const updates = {
  /** Whether a newer version of the app's code can be fetched. A build without an update address has none. */
  isAvailable: async () => Updates.isEnabled && (await Updates.checkForUpdateAsync()).isAvailable,
  fetch: async () => {
    await Updates.fetchUpdateAsync();
  },
  reload: () => Updates.reloadAsync(),
};
