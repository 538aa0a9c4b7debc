import { createStore, useStore, type StoreApi } from 'zustand';
import type { Amount } from '@/core/data/read';
import { getErrorPipeline, serverWords } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { answerOrSearch, SEARCHING } from '@/core/flow/sendOnce';
import { logger } from '@/core/logging/logger';
import { useLoadCard, usePreviewAmount } from '../data/cardMutationHooks';
import { getMinimumLoadAmount, type ActiveCard } from '../rules/cardDisplay';
import { loadMistake, nextAmount, slidAmount, sliderAfter } from '../rules/cardLoad';
import { useOutcomeAlert } from './useOutcomeAlert';

/** The price of a load, with the amount that the server was asked about. */
interface PreviewedLoad {
  amount: number;
  fee: Amount | undefined;
  total: Amount;
}

interface LoadDraft {
  /** The text of the field: digits and one point. */
  amount: string;
  message: string;
  /** Where the slider stands. */
  position: number;
  preview?: PreviewedLoad;
  /** Whether an answer of the server is awaited: meanwhile nothing changes and the sheet stays open. */
  isBusy: boolean;
}

const minimumOf = ({ card_type }: ActiveCard) => getMinimumLoadAmount(card_type === 'virtual');

/**
 * What is entered for one card. It outlives the content of its sheet, and reaches it at once: the host of the sheets
 * draws a moment later, in which a text field would lose letters.
 */
export const createLoadDraft = (card: ActiveCard) =>
  createStore<LoadDraft>(() => ({ amount: '', message: '', position: minimumOf(card), isBusy: false }));

export interface CardLoadOptions {
  card: ActiveCard;
  /** What the wallet can spend, in dollars, where that is known. */
  balance?: number;
  draft: StoreApi<LoadDraft>;
  /** Called once the load was accepted, or may have been. */
  onTaken: () => void;
}

const NO_REASON = 'Something went wrong. Please try again.';
const UNCONFIRMED = 'We never got an answer to your card load. Check your email before you load again.';

/** Loads one card: an amount is typed or slid to, priced by the server, and sent as it was priced. */
export const useCardLoad = ({ card, balance, draft, onTaken }: CardLoadOptions) => {
  const tell = useOutcomeAlert();
  const previewMutation = usePreviewAmount();
  const loadMutation = useLoadCard();
  const runOnce = useOneAtATime();
  const state = useStore(draft);
  const { amount, position, preview } = state;
  const cardId = card.card_detail.id;
  const minimum = minimumOf(card);
  const limits = { minimum, balance };

  // An amount is judged by the balance as it stands, which may change behind the form.
  const mistake = amount && loadMistake(amount, limits);
  const missing = (typed: string) => (typed ? '' : loadMistake(typed, limits));

  const change = (next: string, nextPosition: number) =>
    draft.setState({ amount: next, position: nextPosition, message: missing(next) });

  const reset = () => draft.setState({ amount: '', message: '', preview: undefined });

  const askPrice = async () => {
    draft.setState({ message: missing(amount) });
    if (mistake || !amount) return;
    const asked = parseFloat(amount);
    try {
      const { fee, total_amount: total } = await previewMutation.mutateAsync({
        amount: { amount: asked },
        cardId,
      });
      if (total === undefined) draft.setState({ message: NO_REASON });
      else draft.setState({ preview: { amount: asked, fee, total } });
    } catch (failure) {
      const { message: reason } = getErrorPipeline().normalize(failure);
      logger.error('Preview failed:', failure);
      draft.setState({ message: reason || NO_REASON });
    }
  };

  const finish = (title: string, text: string) => {
    tell(title, text);
    reset();
    onTaken();
  };

  const load = async (previewed: PreviewedLoad) => {
    try {
      const answer = await answerOrSearch(
        (onSearch) => loadMutation.mutateAsync({ amount: { amount: previewed.amount }, cardId, onSearch }),
        (reason = UNCONFIRMED) => tell('Card Load Not Confirmed', reason),
      );
      if (answer === SEARCHING) {
        finish('Processing', 'This is taking longer than usual. Check your email before you load again.');
      } else {
        finish('Request Submitted', 'Please check your email to approve the transaction.');
      }
    } catch (failure) {
      logger.error('Load card failed:', failure);
      tell('Card Load Failed', serverWords(failure) ?? 'Something went wrong, please try again');
    }
  };

  const goOn = () =>
    runOnce(async () => {
      draft.setState({ isBusy: true });
      await (preview ? load(preview) : askPrice()).finally(() => draft.setState({ isBusy: false }));
    });

  return {
    ...state,
    message: mistake || state.message,
    minimum,
    type: (text: string) => {
      const next = nextAmount(text, amount);
      change(next, sliderAfter(next, position, limits));
    },
    slide: (next: number) => change(slidAmount(next, balance), next),
    goOn: () => void goOn(),
    reset,
  };
};
