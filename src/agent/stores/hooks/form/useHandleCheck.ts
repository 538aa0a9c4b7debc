import { useQuery } from '@tanstack/react-query';
import { useEffect, useState } from 'react';
import { queryClient, readAgain } from '@/core/data/queryClient';
import type { HandleCheck } from '../../data/records';
import { storeKeys } from '../../data/storeKeys';
import { storeProfileRepository } from '../../data/StoreProfileRepository';
import { isHandleLongEnough } from '../../rules/form/checks';

const ASK_AFTER_MS = 500;
const HANDLES = [...storeKeys.all, 'handle'];

/** For when the back end has refused one that was free a while ago. */
export const askForHandlesAgain = () => readAgain(HANDLES);

interface HandleCheckOptions {
  userId?: string;
  slug: string;
  /** The store that has the handle may keep it. */
  storeId?: string;
  ownHandle?: string;
}

/** Whether a handle is free, asked once nobody types any more. */
export const useHandleCheck = ({ userId, slug, storeId, ownHandle = '' }: HandleCheckOptions) => {
  const [asked, setAsked] = useState('');
  const isOwn = slug === ownHandle;
  const isWorthAsking = Boolean(userId) && isHandleLongEnough(slug) && !isOwn;

  useEffect(() => {
    const timer = setTimeout(() => setAsked(slug), ASK_AFTER_MS);
    return () => clearTimeout(timer);
  }, [slug]);

  const queryKey = [...HANDLES, storeId ?? '', slug];
  const queryFn = () => storeProfileRepository.checkHandle(userId!, slug, storeId);
  const check = useQuery({
    queryKey,
    queryFn,
    enabled: isWorthAsking && asked === slug,
    // Somebody else may take it meanwhile: another look at it asks again.
    gcTime: 0,
    staleTime: Infinity,
    retry: false,
  });

  return {
    isChecking: isWorthAsking && (asked !== slug || check.isFetching),
    result: isWorthAsking && asked === slug ? check.data : undefined,
    /** The last word before one goes on. Where nobody can tell, the back end decides when the store is saved. */
    confirm: async (): Promise<HandleCheck> => {
      if (!userId || isOwn) return { available: true };
      try {
        return await queryClient.fetchQuery({
          queryKey,
          queryFn,
          gcTime: 0,
          staleTime: Infinity,
          retry: false,
        });
      } catch {
        return { available: true };
      }
    },
  };
};
