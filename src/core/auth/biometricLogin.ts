import { logger } from '@/core/logging/logger';
import { biometrics } from '@/platform/biometrics';
import { secureStore } from '@/platform/secureStore';

const CREDENTIALS = 'userCredentials';
const ENABLED = 'biometricEnabled';

export interface Credentials {
  email: string;
  password: string;
}

/** The reader is there and somebody is enrolled. A check that fails counts as "no". */
export const isBiometricAvailable = async (): Promise<boolean> => {
  try {
    return (await biometrics.hasHardware()) && (await biometrics.isEnrolled());
  } catch (failure) {
    logger.warn('Failed to check biometric availability', failure);
    return false;
  }
};

export const confirmBiometric = async (prompt: string): Promise<boolean> => {
  try {
    return (await isBiometricAvailable()) && (await biometrics.confirm(prompt));
  } catch (failure) {
    logger.error('Biometric authentication failed', failure);
    return false;
  }
};

export const isBiometricLoginEnabled = async () => (await secureStore.get(ENABLED)) === 'true';

export const setBiometricLogin = (isEnabled: boolean): Promise<void> =>
  isEnabled ? secureStore.set(ENABLED, 'true') : secureStore.remove(ENABLED);

/** Kept after every sign-in, so that a fingerprint can repeat it. */
export const keepCredentials = async (credentials: Credentials): Promise<void> => {
  try {
    await secureStore.set(CREDENTIALS, JSON.stringify(credentials));
  } catch (failure) {
    logger.warn('Failed to save credentials for biometric login', failure);
  }
};

export const readCredentials = async (): Promise<Credentials | null> => {
  try {
    const stored = await secureStore.get(CREDENTIALS);
    const credentials = stored ? (JSON.parse(stored) as Credentials) : null;
    logger.debug('Credentials retrieved for biometric login');
    return credentials;
  } catch (failure) {
    logger.error('Failed to retrieve or parse credentials', failure);
    return null;
  }
};
