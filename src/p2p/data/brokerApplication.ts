import { pause } from '@/core/flow/pause';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import p2pRepository from './P2PRepository';

const LOOKS = 3;
const LOOKS_EVERY_MS = 2500;

const isUnderReview = async (): Promise<boolean> => {
  try {
    return (await p2pRepository.checkBrokerStatus()).status === 'pending';
  } catch {
    return false;
  }
};

/**
 * Sends the application of a broker. Where its answer was lost, it has arrived once the server says that it
 * is under review.
 */
export const applyAsBroker = async (application: FormData): Promise<void> => {
  try {
    await p2pRepository.becomeBroker(application);
  } catch (failure) {
    if (!mayBeCarriedOut(failure)) throw failure;
    for (let look = 0; look < LOOKS; look += 1) {
      if (look > 0) await pause(LOOKS_EVERY_MS);
      if (await isUnderReview()) return;
    }
    throw failure;
  }
};
