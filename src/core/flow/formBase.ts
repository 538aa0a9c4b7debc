import { useIsMutating, useMutation, useMutationState, type QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import { mayBeCarriedOut } from './pendingFailure';

const savingKey = (key: QueryKey) => ['saving', ...key];

/** Whether a record is being saved, also by a form that was left. */
export const useIsSaving = (recordKey: QueryKey) =>
  useIsMutating({ mutationKey: savingKey(recordKey), exact: true }) > 0;

/** The ends of the keys of those records in a list that are being saved. */
export const useSaving = (listKey: QueryKey) =>
  useMutationState({
    filters: { mutationKey: savingKey(listKey), status: 'pending' },
    select: ({ options }) => options.mutationKey?.at(-1),
  });

/**
 * What an open form rests on, for `withLatest`: the record as it was when both agreed. A good save moves it on to what
 * `send` gives, and a refusal leaves it. After a save without an answer it is unknown.
 *
 * One save of a record runs at a time, also when its form was left meanwhile and opened anew; another one is dropped
 * without a failure. So `send` also reads what it needs, and does what follows when all went well.
 */
export const useFormBase = <Base>(recordKey: QueryKey, start?: Base) => {
  const [base, setBase] = useState(start);
  const mutationKey = savingKey(recordKey);
  const { mutateAsync, isPending } = useMutation({
    mutationKey,
    mutationFn: (send: () => Promise<Base | void>) => send(),
  });
  return {
    base,
    setBase,
    isSaving: useIsSaving(recordKey),
    /** Whether this very form is being saved: nobody is held on one that they have just opened. */
    isSending: isPending,
    save: async (send: () => Promise<Base | void>) => {
      // The screen hears of a save a moment late.
      if (queryClient.isMutating({ mutationKey, exact: true }) > 0) return;
      try {
        const sent = await mutateAsync(send);
        if (sent) setBase(sent);
      } catch (failure) {
        if (mayBeCarriedOut(failure)) setBase(undefined);
        throw failure;
      }
    },
  };
};
