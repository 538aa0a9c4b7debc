import { logger } from '@/core/logging/logger';
import { useCoreStore } from '@/core/state/coreStore';
import { biometrics } from '@/platform/biometrics';
import { secureStore } from '@/platform/secureStore';

const CREDENTIALS = 'userCredentials';
const ENABLED = 'biometricEnabled';

export const NO_BIOMETRICS = 'Your device does not support biometric authentication.';
export const NO_CREDENTIALS =
  'No saved credentials found. Please log in manually to save your credentials for biometric login.';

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

const storedCredentials = async (): Promise<Credentials | null> => {
  const stored = await secureStore.get(CREDENTIALS);
  return stored ? (JSON.parse(stored) as Credentials) : null;
};

export const readCredentials = async (): Promise<Credentials | null> => {
  try {
    const credentials = await storedCredentials();
    logger.debug('Credentials retrieved for biometric login');
    return credentials;
  } catch (failure) {
    logger.error('Failed to retrieve or parse credentials', failure);
    return null;
  }
};

const isSameEmail = (one: string | null | undefined, other: string) =>
  one?.trim().toLowerCase() === other.trim().toLowerCase();

const belongTo = (email: string, credentials: Credentials | null) => isSameEmail(credentials?.email, email);

/** Whether a fingerprint would sign in this very person. */
export const hasCredentialsOf = async (email: string): Promise<boolean> =>
  belongTo(email, await storedCredentials().catch(() => null));

/**
 * Lets a fingerprint repeat the sign-in of the person with this address, who has to give a fingerprint now.
 * Answers what stands in the way, if anything does; whoever declines is asked nothing more.
 */
export const enableBiometricLogin = async (
  email: string | undefined,
): Promise<{ isEnabled: boolean; obstacle?: string }> => {
  if (!(await biometrics.hasHardware()) || !(await biometrics.isEnrolled())) {
    return { isEnabled: false, obstacle: NO_BIOMETRICS };
  }
  if (!email || !(await hasCredentialsOf(email))) return { isEnabled: false, obstacle: NO_CREDENTIALS };
  const isEnabled = await biometrics.confirm('Enable Biometric Authentication');
  if (isEnabled) await setBiometricLogin(true);
  return { isEnabled };
};

const forgetCredentials = async (): Promise<void> => {
  try {
    await Promise.all([secureStore.remove(CREDENTIALS), setBiometricLogin(false)]);
  } catch (failure) {
    logger.warn('Failed to remove the credentials of biometric login', failure);
  }
};

/**
 * Keeps the credentials of a sign-in, so that a fingerprint can repeat it. The finger that one person allowed
 * must not open the account of another: the next person's sign-in switches it off, and removes the old
 * credentials before the phone is asked to keep the new ones.
 */
export const keepCredentials = async (credentials: Credentials): Promise<void> => {
  try {
    if (!(await hasCredentialsOf(credentials.email))) await forgetCredentials();
    await secureStore.set(CREDENTIALS, JSON.stringify(credentials));
  } catch (failure) {
    logger.warn('Failed to save credentials for biometric login', failure);
  }
};

/** The saved credentials go on working after their owner has changed the password. */
export const keepNewPassword = async (email: string, password: string): Promise<void> => {
  const known = await storedCredentials().catch(() => null);
  // A password reset by token may name nobody: then the saved password may be the old one of the same person.
  if (known && !email.trim()) await forgetCredentials();
  else if (known && belongTo(email, known)) await keepCredentials({ ...known, password });
};

/**
 * For a deleted account: its saved credentials go, and the address that the sign-in remembers. Those of another
 * person who has signed in meanwhile stay.
 */
export const forgetAccount = async (email: string): Promise<void> => {
  const { rememberMe, clearRememberedEmail } = useCoreStore.getState();
  if (isSameEmail(rememberMe.lastUsedEmail, email)) clearRememberedEmail();
  if (await hasCredentialsOf(email)) await forgetCredentials();
};
