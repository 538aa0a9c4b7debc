import { globalSignOut } from '@/core/http/apiClientV2';
import { authRepository, type AuthRepository } from './AuthRepository';
import { useLeaving } from './leaving';

const endSession = async (repo: AuthRepository) => {
  await repo.signout().catch(() => undefined);
  await globalSignOut();
};

let running: Promise<void> | undefined;

/**
 * Ends the session without leaving the screen. It succeeds in every case: the device is cleared whatever the
 * server says. All who ask meanwhile wait for the same end: a second, later one would take the next session.
 */
export const signOut = (repo: AuthRepository = authRepository): Promise<void> => {
  running ??= endSession(repo).finally(() => {
    running = undefined;
  });
  useLeaving.setState({ wantedEnd: running });
  return running;
};
