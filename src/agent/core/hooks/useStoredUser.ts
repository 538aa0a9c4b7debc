import { useQuery } from '@tanstack/react-query';
import { userStorage } from '@/core/auth/userStorage';
import { agentsKeys } from '../data/keys';

/** The record of the signed-in user that the device keeps. */
export const useStoredUser = () =>
  useQuery({
    queryKey: [...agentsKeys.all, 'profile'],
    queryFn: () => userStorage.getUser(),
    staleTime: Infinity,
  }).data;
