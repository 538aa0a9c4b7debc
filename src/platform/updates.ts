import * as Updates from 'expo-updates';

export const updates = {
  /**
   * Fetches the newest version of the app's code, and tells whether there was another than the one that runs: also the
   * built-in one, where an update was taken back. A build without an update address has none.
   */
  fetch: async () => {
    // What the phone does not take would be found again after each restart.
    if (!Updates.isEnabled || Updates.latestContext.restartCount > 0) return false;
    const found = await Updates.checkForUpdateAsync();
    const isTakenBack = found.isRollBackToEmbedded && !Updates.isEmbeddedLaunch;
    if (!found.isAvailable && !isTakenBack) return false;
    const { isNew, isRollBackToEmbedded } = await Updates.fetchUpdateAsync();
    return isNew || isRollBackToEmbedded;
  },
  reload: () => Updates.reloadAsync(),
};
