import { shared } from '@/core/flow/shared';
import { globalSignOut } from '@/core/http/apiClientV2';
import { authRepository, type AuthRepository } from './AuthRepository';
import { leaving } from './leaving';

const endSession = shared(async (repo: AuthRepository) => {
  await repo.signout();
  await globalSignOut();
});

/**
 * Ends the session without leaving the screen, and without waiting for the server. All who ask meanwhile wait
 * for the same end: a second, later one would take the next session.
 */
export const signOut = (repo: AuthRepository = authRepository): Promise<void> => {
  leaving.wantedEnd = endSession(repo);
  return leaving.wantedEnd;
};
