import { useQuery } from '@tanstack/react-query';
import type { User } from '@/core/auth/session';
import { userStorage } from '@/core/auth/userStorage';
import { agentsKeys } from '../data/keys';

/** The record of the signed-in user that the device keeps; like their id, it stays until the cache is emptied. */
export const useStoredUser = () =>
  useQuery({
    queryKey: [...agentsKeys.all, 'profile'],
    queryFn: async ({ client, queryKey }) =>
      (await userStorage.getUser()) ?? client.getQueryData<User>(queryKey) ?? null,
    staleTime: Infinity,
  }).data;
