/*
 * Binds the card mutations to components, while what each one sends, reads again and logs is
 * settled in `cardMutations`, outside the screens.
 */
import { useMutation } from '@tanstack/react-query';
import { cardMutations } from './cardQueries';

export const useActivateCard = () => useMutation(cardMutations.activateCard());
export const useDeleteCard = () => useMutation(cardMutations.deleteCard());
export const useLoadCard = () => useMutation(cardMutations.loadCard());
export const usePreviewAmount = () => useMutation(cardMutations.previewAmount());
export const useGetCoupon = () => useMutation(cardMutations.getCoupon());
