import Constants from 'expo-constants';

declare global {
  var appSettings: Record<string, unknown> | undefined;
}

/** One browser build serves many back ends: the page may lay its own settings over the built-in ones. */
export const buildSettings: Record<string, unknown> = {
  ...Constants.expoConfig?.extra,
  ...globalThis.appSettings,
};
export const pushProjectId: string | undefined = undefined;
export const hasPushServicesFile = true;
