import * as Updates from 'expo-updates';

export const updates = {
  /**
   * Fetches the newest version of the app's code, and tells whether there was another than the one that runs: also the
   * built-in one, where an update was taken back. A build without an update address has none.
   */
  fetch: async () => {
    if (!Updates.isEnabled) return false;
    const found = await Updates.checkForUpdateAsync();
    if (!found.isAvailable && !found.isRollBackToEmbedded) return false;
    const { isNew, isRollBackToEmbedded } = await Updates.fetchUpdateAsync();
    return isNew || isRollBackToEmbedded;
  },
  reload: () => Updates.reloadAsync(),
};
