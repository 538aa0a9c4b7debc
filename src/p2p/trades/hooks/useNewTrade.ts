import { useState } from 'react';
import { readAgain } from '@/core/data/queryClient';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { haptics } from '@/platform/haptics';
import type { OfferDetail } from '../../data/offerRecords';
import { useCreateTradeMutation } from '../../data/p2pHooks';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import { failureText } from '../../data/failureText';
import { findOpenedTrade } from '../data/openedTrade';
import {
  amountsAt,
  isSelling,
  mistakeInTrade,
  mistakeWhileTyping,
  shownAmount,
  tradeRequest,
  typeAmount,
  workingRate,
  type Payout,
  type TradeAmounts,
  type TypedAmount,
} from '../rules/newTrade';

const NOT_CONFIRMED = 'This is taking longer than usual. Look at your trades before you try again.';
const ALREADY_TRADING =
  'You already have a trade in progress with this user. Please complete or cancel it before starting a new one.';

/**
 * How often to look for the trade after a lost answer. A gateway that gave up may still pass the request on,
 * so it takes some time; a server that failed has already opened the trade or never will.
 */
const LOOKS_AFTER_SILENCE = 8;
const LOOKS_AFTER_TROUBLE = 1;

const isTradingAlready = (failure: unknown) =>
  failureText(failure).toLowerCase().includes('existing active trade');

/** How often to look for a trade whose request failed; 0 when it was certainly not opened. */
const looksAfter = (failure: unknown): number => {
  const { status = 0 } = failure as { status?: number };
  if (isPendingFailure(failure) || status === 200) return LOOKS_AFTER_SILENCE;
  // "You already have a trade" may be the answer to a second copy that the phone itself has sent.
  if (isTradingAlready(failure)) return 1;
  return status >= 500 ? LOOKS_AFTER_TROUBLE : 0;
};

/** The form that takes an offer; a balance that is not known yet limits nothing. */
export const useNewTrade = (offer: OfferDetail, balance: number | undefined) => {
  const navigation = useAppNavigation();
  const { showAlert, whenInFront } = useScreen();
  const runOnce = useOneAtATime();
  const createTrade = useCreateTradeMutation();
  const [typed, setTyped] = useState<TypedAmount>({ side: 'usd', text: '' });
  const [payout, setPayout] = useState<Payout>({});
  const [problem, setProblem] = useState<{ text: string }>();
  const setMessage = (text: string | undefined) => setProblem(text ? { text } : undefined);
  const [isBlocked, setBlocked] = useState(false);
  const [stage, setStage] = useState<'form' | 'opening' | 'opened'>('form');

  const rate = workingRate(offer);
  const amounts = amountsAt(rate, typed);

  const leadToTrades = (title: string, text: string) =>
    showAlert(title, text, [
      { text: 'View Active Trades', onPress: () => navigation.navigate('MyTrade') },
      { text: 'OK' },
    ]);

  const explain = (failure: unknown) => {
    haptics.error();
    if (looksAfter(failure) === LOOKS_AFTER_SILENCE) {
      setMessage(NOT_CONFIRMED);
      leadToTrades('Trade Not Confirmed Yet', NOT_CONFIRMED);
      return;
    }
    const text = failureText(failure).replace(/\s+/g, ' ').trim();
    setMessage(text);
    if (isTradingAlready(failure)) leadToTrades('Active Trade Found', ALREADY_TRADING);
    // The offer's price or limits may have changed.
    readAgain(p2pQueryKeys.offerDetail(offer.id));
  };

  const open = async () => {
    const request = tradeRequest(offer, amounts, payout);
    setMessage(undefined);
    setStage('opening');
    let failure: unknown;
    const trade = await createTrade.mutateAsync(request).then(
      (answer) => answer.trade,
      (thrown) => {
        failure = thrown;
        return findOpenedTrade(request, looksAfter(thrown));
      },
    );
    if (trade) {
      setStage('opened');
      if (failure) readAgain(p2pQueryKeys.trades());
      whenInFront(() => navigation.replace('TradeDetail', { tradeId: trade.id }));
      return;
    }
    setStage('form');
    explain(failure);
  };

  return {
    rate,
    amounts,
    payout,
    /** What is wrong with the form: a new object for each attempt, which brings it into sight. */
    problem,
    isBlocked,
    isOpening: stage === 'opening',
    /** Whether the trade is being opened or is open: the form does not change any more. */
    isLocked: stage !== 'form',
    type: (side: keyof TradeAmounts, text: string) => {
      const next = typeAmount(side, text, shownAmount(amounts[side]));
      if (!next) return;
      setTyped(next);
      if (!isSelling(offer)) return;
      const mistake = mistakeWhileTyping(offer, amountsAt(rate, next), balance);
      setMessage(mistake);
      setBlocked(mistake !== undefined);
    },
    setDetails: (details: string) => setPayout({ details }),
    /** Also clears what was said about the amounts: the back end has the last word on them. */
    setAccount: (account: string) => {
      setPayout({ account });
      setMessage(undefined);
      setBlocked(false);
    },
    submit: () =>
      void runOnce(async () => {
        if (isBlocked || stage !== 'form') return;
        const mistake = mistakeInTrade(offer, amounts, payout);
        if (!mistake) {
          await open();
          return;
        }
        if (mistake.isLimit) haptics.warning();
        setMessage(mistake.text);
      }),
  };
};

export type NewTrade = ReturnType<typeof useNewTrade>;
