import { useMutation } from '@tanstack/react-query';
import { cardMutations } from './cardQueries';
import type { CardApplicationReceipt } from './cardRecords';

interface ApplicationHandlers {
  /** The application counts as running until this handler has settled. */
  onSuccess?: (receipt: CardApplicationReceipt) => unknown;
  onError?: (failure: Error) => unknown;
}

/** Applies for a card. These handlers run after those of every application, also when the screen has closed. */
export const useCardApplication = ({ onSuccess, onError }: ApplicationHandlers = {}) => {
  const application = cardMutations.cardApplication();
  return useMutation({
    ...application,
    onSuccess: async (...given) => {
      await application.onSuccess?.(...given);
      await onSuccess?.(given[0]);
    },
    onError: async (...given) => {
      await application.onError?.(...given);
      await onError?.(given[0]);
    },
  });
};

export const useActivateCard = () => useMutation(cardMutations.activateCard());
export const useDeleteCard = () => useMutation(cardMutations.deleteCard());
export const useLoadCard = () => useMutation(cardMutations.loadCard());
export const usePreviewAmount = () => useMutation(cardMutations.previewAmount());
export const useGetCoupon = () => useMutation(cardMutations.getCoupon());
