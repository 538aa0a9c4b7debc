import { useAppNavigation } from '@/core/navigation/hooks';
import { circleStore } from '../data/circleStore';
import { useAfterPause } from './useAfterPause';

const SEND_MS = 700;

/** Sends to the chair of a circle, and opens the receipt. */
export const useCircleSend = () => {
  const navigation = useAppNavigation();
  const { isWaiting: isSending, start: send } = useAfterPause(SEND_MS, (circleId: string) => {
    circleStore.send(circleId);
    navigation.navigate('TovikCircleReceipt', { circleId, kind: 'send' });
  });
  return { isSending, send };
};
