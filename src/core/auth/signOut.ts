import { globalSignOut } from '@/core/http/apiClientV2';
import { authRepository, type AuthRepository } from './AuthRepository';
import { useLeaving } from './leaving';

const endSession = async (repo: AuthRepository) => {
  await repo.signout().catch(() => undefined);
  await globalSignOut();
};

/**
 * Ends the session without leaving the screen. It succeeds in every case: the device is cleared whatever the
 * server says.
 */
export const signOut = (repo: AuthRepository = authRepository): Promise<void> => {
  const wantedEnd = endSession(repo);
  useLeaving.setState({ wantedEnd });
  return wantedEnd;
};
