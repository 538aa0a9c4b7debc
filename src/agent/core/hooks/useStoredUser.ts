import { useQuery } from '@tanstack/react-query';
import { userStorage } from '@/core/auth/userStorage';
import { agentsKeys } from '../data/keys';

/** The signed-in user as the device keeps it. */
export const useStoredUser = () =>
  useQuery({
    queryKey: [...agentsKeys.all, 'profile'],
    queryFn: () => userStorage.getUser(),
    staleTime: Infinity,
  }).data;
