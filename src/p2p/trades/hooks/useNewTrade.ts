import { useState } from 'react';
import { queryClient, readAgain } from '@/core/data/queryClient';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation } from '@/core/navigation/hooks';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { haptics } from '@/platform/haptics';
import { failureText, isTradingAlready } from '../../data/failureText';
import type { OfferDetail } from '../../data/offerRecords';
import { useCreateTradeMutation } from '../../data/p2pHooks';
import { p2pQueries } from '../../data/p2pQueries';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import {
  amountsAt,
  isSameDeal,
  isSelling,
  mistakeInTrade,
  mistakeWhileTyping,
  tradeRequest,
  typeAmount,
  workingRate,
  type Payout,
  type TradeAmounts,
  type TypedAmount,
} from '../rules/newTrade';

const CHANGED = 'This offer has changed. Check its price and terms before you go on.';
const JUST_READ_MS = 10_000;
const NOT_CONFIRMED = 'This is taking longer than usual. Look at your trades before you try again.';
const ALREADY_TRADING =
  'You already have a trade in progress with this user. Please complete or cancel it before starting a new one.';

const OPENED = 'The trade that you asked for has been opened. Complete it before it expires.';

/** These also lead on once the form has closed. */
const TO_TRADES = [
  { text: 'View Active Trades', onPress: () => navigationRef.navigate('MyTrade') },
  { text: 'OK' },
];
const toTrade = (tradeId: string) => [
  { text: 'View Trade', onPress: () => navigationRef.navigate('TradeDetail', { tradeId }) },
  { text: 'OK' },
];

/** For as long, who was told of a change and taps again agrees to what is shown. */
const AGREED_WITHIN_MS = 60_000;

/** The form that takes an offer; a balance that is not known yet limits nothing. */
export const useNewTrade = (offer: OfferDetail, balance: number | undefined) => {
  const navigation = useAppNavigation();
  const { showAlert, whenInFront } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const runOnce = useOneAtATime();
  const createTrade = useCreateTradeMutation(offer.id);
  const [typed, setTyped] = useState<TypedAmount>({ side: 'usd', text: '' });
  const [payout, setPayout] = useState<Payout>({});
  const [problem, setProblem] = useState<{ text: string }>();
  const setMessage = (text: string | undefined) => setProblem(text ? { text } : undefined);
  const [isBlocked, setBlocked] = useState(false);
  const [isOpened, setOpened] = useState(false);
  const [isChecking, setChecking] = useState(false);
  const isOpening = createTrade.isPending || isChecking;
  const isLocked = isOpening || isOpened;

  const rate = workingRate(offer);
  const amounts = amountsAt(rate, typed);

  // What was too much by an old balance may be enough by the new one.
  const [checkedBy, setCheckedBy] = useState(balance);
  if (balance !== checkedBy) {
    setCheckedBy(balance);
    if (isBlocked && !mistakeWhileTyping(offer, amounts, balance)) {
      setMessage(undefined);
      setBlocked(false);
    }
  }

  // The offer is read again behind the form: what is new of it is told before it can be agreed to.
  const [known, setKnown] = useState(offer);
  if (!isLocked && !isSameDeal(offer, known)) {
    setKnown(offer);
    setMessage(CHANGED);
  }

  /** Whether the offer still is what the form shows; where it is not, that is told. */
  const isStillOffered = async () => {
    const staleTime = problem?.text === CHANGED ? AGREED_WITHIN_MS : JUST_READ_MS;
    const query = { ...p2pQueries.getOfferById(offer.id), staleTime, retry: false };
    let refusal: string | undefined;
    setChecking(true);
    try {
      if (!isSameDeal(await queryClient.fetchQuery(query), offer)) refusal = CHANGED;
    } catch (failure) {
      refusal = failureText(failure);
    }
    setChecking(false);
    if (refusal && !tellAfterLeaving('Trade Not Opened', refusal, TO_TRADES)) setMessage(refusal);
    return !refusal;
  };

  const explain = (failure: unknown) => {
    const [title, text] = mayBeCarriedOut(failure)
      ? ['Trade Not Confirmed Yet', NOT_CONFIRMED]
      : ['Trade Not Opened', failureText(failure)];
    if (tellAfterLeaving(title, text, TO_TRADES)) return;
    haptics.error();
    setMessage(text.replace(/\s+/g, ' ').trim());
    if (mayBeCarriedOut(failure)) {
      showAlert(title, text, TO_TRADES);
      return;
    }
    if (isTradingAlready(failure)) showAlert('Active Trade Found', ALREADY_TRADING, TO_TRADES);
    // The offer's price or limits may have changed.
    readAgain(p2pQueryKeys.offerDetail(offer.id));
  };

  const open = async () => {
    setMessage(undefined);
    try {
      const { id } = await createTrade.mutateAsync(tradeRequest(offer, amounts, payout));
      setOpened(true);
      tellAfterLeaving('Trade Started', OPENED, toTrade(id));
      whenInFront(() => navigation.replace('TradeDetail', { tradeId: id, justOpened: true }));
    } catch (failure) {
      explain(failure);
    }
  };

  return {
    rate,
    amounts,
    payout,
    /** What is wrong with the form: a new object for each attempt, which brings it into sight. */
    problem,
    isBlocked,
    isOpening,
    /** Whether this form is opening it: an order of an earlier visit keeps nobody here. */
    isSending: createTrade.status === 'pending' || isChecking,
    /** Whether the trade is being opened or is open: the form does not change any more. */
    isLocked,
    type: (side: keyof TradeAmounts, text: string) => {
      const next = typeAmount(side, text);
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
        if (isBlocked || isLocked) return;
        const mistake = mistakeInTrade(offer, amounts, payout);
        if (!mistake) {
          if (await isStillOffered()) await open();
          return;
        }
        if (mistake.isLimit) haptics.warning();
        setMessage(mistake.text);
      }),
  };
};

export type NewTrade = ReturnType<typeof useNewTrade>;
