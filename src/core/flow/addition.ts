import { useIsMutating, useMutation, type MutationKey, type UseMutationOptions } from '@tanstack/react-query';

/**
 * The lock for a form that one can leave, and come back to, while its order is still looked for: the order counts as
 * pending on each screen that sends the same kind, so that nobody sends it twice.
 */
export const useAddition = <Added, Variables>(
  options: UseMutationOptions<Added, Error, Variables> & { mutationKey: MutationKey },
) => {
  const addition = useMutation(options);
  const { mutationKey } = options;
  return { ...addition, isPending: useIsMutating({ mutationKey }) > 0 };
};
