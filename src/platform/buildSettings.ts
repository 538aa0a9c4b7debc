import Constants from 'expo-constants';

/** The block of settings that the build embeds in the app. */
export const buildSettings: Record<string, unknown> = Constants.expoConfig?.extra ?? {};
export const pushProjectId: string | undefined = Constants.expoConfig?.extra?.eas?.projectId;
export const hasPushServicesFile = Boolean(Constants.expoConfig?.android?.googleServicesFile);
