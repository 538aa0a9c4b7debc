/*
 * Reads and changes the signed-in user's records through React Query. The hooks put the user's id
 * into their cache keys, so two accounts don't share entries, and the reads stay off while that id
 * is null. A saved profile is patched into the cache and then read again; handed-in KYC details
 * pass the keys they touch to `readAfter`. Callers may bring a repository of their own, but the
 * keys don't tell one repository from another.
 */
import { queryOptions, useMutation, useQuery } from '@tanstack/react-query';
import { useAuth } from '@/core/auth/useAuth';
import { readAfter } from '@/core/flow/readAfter';
import { logFailure, logger } from '@/core/logging/logger';
import { queryClient, readAgain } from './queryClient';
import { userRepository, type UserRepository } from './UserRepository';
import { userQueryKeys } from './userQueryKeys';
import type { KycDetails, KycUserDetail, UserProfile, VerificationRecord } from './userRecords';

interface Options {
  repo?: UserRepository;
}

/** The caller's own handlers; they run after those of the hook. */
export interface Handlers<Result = unknown> {
  onSuccess?: (result: Result) => void;
  onError?: (failure: Error) => void;
  /** After a success and after a failure, as the last of the three. */
  onSettled?: () => void;
}

const MINUTE_MS = 60_000;

/** What was saved shows at once, while the profile is read again behind it. */
export const noteSavedProfile = (id: number | null | undefined, settings: Partial<UserProfile>) => {
  if (!id) return;
  const queryKey = userQueryKeys.profile(id);
  // Without a cached profile the updater gives undefined, and React Query then writes nothing.
  // Otherwise a lone { country } would pass for a whole profile.
  queryClient.setQueryData<UserProfile>(queryKey, (profile) => profile && { ...profile, ...settings });
  readAgain(queryKey);
};

const useUserId = () => useAuth().user?.id ?? null;

export const useUser = ({ repo = userRepository }: Options = {}) => {
  const id = useUserId();
  const profileQuery = useQuery({
    queryKey: userQueryKeys.profile(id),
    queryFn: () => repo.getProfile(),
    enabled: id !== null,
    staleTime: 5 * MINUTE_MS,
  });
  const deleteAccountMutation = useMutation({
    mutationFn: (currentPassword: string) => repo.deleteAccount(currentPassword),
    onSuccess: () => {
      if (id === null) return;
      // Marked only: the session went with the account, and reading again would say "Session expired".
      const keys = [
        userQueryKeys.profile(id),
        userQueryKeys.verification(id),
        userQueryKeys.kycStatus(id),
        userQueryKeys.kycChannel(id),
      ];
      // Each key is named, since invalidating goes by the start of a key and the KYC keys don't
      // begin with `verification(id)`.
      for (const queryKey of keys) void queryClient.invalidateQueries({ queryKey, refetchType: 'none' });
    },
    onError: logFailure('Failed to delete account:'),
  });
  return { profileQuery, deleteAccountMutation };
};

export const isAccepted = ({ status }: VerificationRecord) => status === 'accepted';

/** Who is under review may be accepted at any moment, and is told so by a notice that leads to this record. */
const freshForMs = ({ state: { data } }: { state: { data?: VerificationRecord } }) =>
  data && isAccepted(data) ? 10 * MINUTE_MS : 0;

export const useUserVerification = ({ repo = userRepository }: Options = {}) => {
  const id = useUserId();
  // Handed out with the result, so that `useVerificationCheck` can cancel and fetch this very
  // query under the same key.
  const options = queryOptions({
    queryKey: userQueryKeys.verification(id),
    queryFn: () => repo.getVerification(),
    enabled: id !== null,
    staleTime: freshForMs,
  });
  const verificationQuery = useQuery(options);
  // `isVerified` is also false while the record is loading or could not be read; only `data` tells
  // "not accepted" from "not known".
  return {
    loading: verificationQuery.isFetching,
    error: verificationQuery.error,
    data: verificationQuery.data,
    isVerified: isAccepted(verificationQuery.data ?? {}),
    verificationQuery,
    options,
  };
};

export const useUpdateUser = ({ repo = userRepository }: Options = {}) => {
  const id = useUserId();
  const { mutate, isPending, error } = useMutation({
    mutationFn: (settings: Partial<UserProfile>) => repo.updateProfile(settings),
    // The cache gets the settings that were sent, not the server's answer.
    onSuccess: (_saved, settings) => noteSavedProfile(id, settings),
    onError: (failure) => {
      logger.error('Failed to update profile:', failure);
      readAfter(failure, userQueryKeys.profile(id));
    },
  });
  return {
    loading: isPending,
    error,
    // React Query skips these handlers if the component unmounts before the answer comes. What
    // must happen in any case belongs in the mutation's own callbacks above.
    updateProfile: (settings: Partial<UserProfile>, handlers?: Handlers<UserProfile>) =>
      mutate(settings, handlers),
  };
};

export const useUserKYC = ({ repo = userRepository }: Options = {}) => {
  const id = useUserId();
  const kycStatusQuery = useQuery({
    queryKey: userQueryKeys.kycStatus(id),
    queryFn: () => repo.kycStatus(),
    enabled: id !== null,
    staleTime: 5 * MINUTE_MS,
  });
  const kycChannelQuery = useQuery({
    queryKey: userQueryKeys.kycChannel(id),
    queryFn: () => repo.kycChannel(),
    enabled: id !== null,
    staleTime: freshForMs,
  });
  const { mutate, mutateAsync, isPending, error } = useMutation({
    mutationFn: (details: KycDetails) => repo.updateKycForm(details),
    // Runs after a success too, with `failure` null then.
    onSettled: (_saved, failure) => {
      if (id !== null) readAfter(failure, userQueryKeys.kycStatus(id), userQueryKeys.verification(id));
    },
    onError: logFailure('KYC submission failed'),
  });
  const reads = [kycStatusQuery, kycChannelQuery];
  // `isLoadingError` means that there is no earlier data. A failed refetch keeps the old answer
  // and doesn't count here.
  const failed = reads.filter((read) => read.isLoadingError);
  return {
    kycStatusQuery,
    kycChannelQuery,
    isLoading: reads.some((read) => read.isLoading),
    /** Whether a first read has failed: then nobody knows how far the person has come. */
    isUnknown: failed.length > 0,
    // Reads only what failed: if the status is there and the channel is not, the channel alone is
    // fetched.
    retry: () => failed.forEach((read) => void read.refetch()),
    submitKyc: (details: KycDetails, handlers?: Handlers<KycUserDetail>) => mutate(details, handlers),
    // Unlike `submitKyc`, this rejects when the submission fails, so the caller has to catch it.
    submitKycAsync: (details: KycDetails) => mutateAsync(details),
    submitting: isPending,
    error,
  };
};
