import { useState } from 'react';
import { toAmount } from '@/agent/core/rules/numbers';
import { notedPayout } from '../data/notedPayout';
import { useWithdraw } from '../data/useWithdraw';
import { recipientLabel, recipientTitle } from '../rules/bankDetails';
import { payoutOrder, type Payout, type PayoutReceiver } from '../rules/bankOrder';
import { offrampFailure, offrampIdempotencyKey } from '../rules/offramp';
import { useConversion } from './useConversion';
import { useNewRecipient } from './useNewRecipient';
import { usePayoutOrder, type PreparedPayout } from './usePayoutOrder';
import { usePayoutQuote } from './usePayoutQuote';
import { useSavedRecipients } from './useSavedRecipients';

const STALE_RECIPIENT = 'The bank now needs more details for this recipient. Enter them again below.';
const MANY_ERRORS = "A few details need attention. They're marked above.";
const OTHER_CONVERSION = 'The token conversion has changed. Check it and approve it again.';
const NOT_COVERABLE = "Even swapping every token can't cover this amount. Lower the amount.";

/** A withdrawal to a bank, to mobile money or to a card, from its price to the placed order. */
export const useWithdrawBank = (payout: Payout) => {
  const withdraw = useWithdraw();
  const { userId, wallet } = withdraw;
  const quote = usePayoutQuote(userId, payout);
  const { option } = quote;
  const conversion = useConversion(withdraw, payout);
  const saved = useSavedRecipients(userId, payout, option?.paymentMethod);
  const [wantsNew, setWantsNew] = useState(false);
  const usingNew = wantsNew || (option !== undefined && saved.isEmpty);
  const fresh = useNewRecipient({ userId, country: payout.country, option, isUsed: usingNew });
  const flow = usePayoutOrder();

  const blocked =
    quote.blocked ??
    (conversion.isNeeded && conversion.plan?.coverable === false ? NOT_COVERABLE : undefined);

  const chooseNewDetails = (isWanted: boolean) =>
    flow.edit(() => {
      setWantsNew(isWanted);
      fresh.clearErrors();
    });

  /**
   * Builds the order at the price of this moment for the receiver on the screen, or gives a text that tells
   * why there can be none.
   */
  const build = async (owner: string, walletAddress: string): Promise<PreparedPayout | string> => {
    const current = await quote.fetchOption();
    if (typeof current === 'string') return current;
    if (conversion.isNeeded && !(await conversion.isStillAgreed())) return OTHER_CONVERSION;
    const receiver: PayoutReceiver = usingNew
      ? {
          details: fresh.details,
          corridor: await fresh.fetchCorridor(current.externalQuoteId),
          save: fresh.save,
        }
      : { recipientId: saved.recipientId! };
    const order = payoutOrder({
      userId: owner,
      walletAddress,
      payout,
      option: current,
      converts: conversion.isNeeded,
      receiver,
      user: fresh.user,
      idempotencyKey: offrampIdempotencyKey(owner),
    });
    const noted = await notedPayout({
      order,
      netPayout: toAmount(current.netPayout),
      sourceLabel: payout.sourceLabel,
      saved: saved.recipients,
      cards: fresh.cards,
      extras: fresh.corridor.extras,
    });
    const { netPayout, ...terms } = noted.terms;
    const recipient = saved.recipients.find(({ id }) => id === order.recipientId);
    return {
      order: { ...order, ...terms, idempotencyKey: noted.key },
      noted,
      receiver: (recipient ? recipientTitle(recipient) : recipientLabel(fresh.details)) ?? '',
      netPayout,
    };
  };

  const confirm = async () => {
    if (!userId || !wallet || !option || blocked || (!usingNew && !saved.recipientId)) return;
    if (usingNew) {
      const problems = fresh.check();
      if (problems > 0) return flow.edit(() => problems > 1 && flow.fail(MANY_ERRORS));
    }
    if (conversion.isNeeded && !conversion.approved) return flow.fail('Approve the token conversion first.');
    await flow.confirm(() => build(userId, wallet.address));
  };

  const submit = async () => {
    // An order that is told as failed may have saved its new recipient. Whoever comes back to the form still
    // finds the new details, not the list of saved recipients.
    if (usingNew) setWantsNew(true);
    const failure = await flow.submit();
    if (failure?.staleRecipient) {
      saved.choose(undefined);
      chooseNewDetails(true);
      void saved.refetch();
      flow.backToQuote(STALE_RECIPIENT);
    } else if (failure && /slippage/i.test(failure.message)) {
      conversion.setApproved(false);
      void conversion.refetch();
      flow.backToQuote(failure.message);
    }
  };

  const addCard = async () => {
    if (!userId) return;
    flow.edit(() => undefined);
    try {
      await fresh.addCard();
    } catch (failure) {
      flow.fail(offrampFailure(failure).message);
    }
  };

  const removeRecipient = async (id: string) => {
    if (!userId) return;
    flow.edit(() => undefined);
    try {
      await saved.remove(id);
    } catch (failure) {
      flow.fail((failure as Error).message || "Couldn't remove that recipient.");
    }
  };

  /** Wraps a change of what the order is built from: it voids a code request that is under way. */
  const edits =
    <Values extends unknown[]>(change: (...values: Values) => void) =>
    (...values: Values) =>
      flow.edit(() => change(...values));

  return {
    step: flow.step,
    forward: flow.forward,
    busy: flow.call !== undefined,
    isMoving: flow.call === 'order',
    error: flow.error,
    actionLink: flow.actionLink,
    blocked,

    amount: toAmount(payout.amount),
    loading: withdraw.isOpening || quote.isLoading,
    /** Without a wallet there is nothing to pay from, and no order. */
    quoteError: Boolean(quote.error || (!wallet && (withdraw.error || withdraw.walletMissing))),
    refetchQuote: async () => {
      await Promise.all([userId && quote.refetch(), !wallet && withdraw.refetch()]);
    },
    options: quote.options,
    option,
    selectMethod: edits((method: string | undefined) => {
      quote.setMethod(method);
      saved.choose(undefined);
      fresh.clearErrors();
    }),
    oneTimeFee: quote.oneTimeFee,
    netPayout: quote.netPayout,
    totalFee: quote.totalFee,

    needsSwap: conversion.isNeeded,
    plan: conversion.plan,
    planLoading: conversion.isLoading,
    planFailed: conversion.hasFailed,
    refetchPlan: conversion.refetch,
    swapApproved: conversion.approved,
    setSwapApproved: edits(conversion.setApproved),

    recipients: saved.recipients,
    recipientsLoading: saved.isLoading,
    recipientsFailed: saved.hasFailed,
    refetchRecipients: saved.refetch,
    recipientId: saved.recipientId,
    setRecipientId: edits(saved.choose),
    removeRecipient,
    canUseSaved: saved.recipients.length > 0,
    usingNew,
    chooseNewDetails,

    /** The form for the details of a new recipient. */
    form: {
      ...fresh,
      /** Opens a list or the calendar. Like a change, that voids what was asked for with the old details. */
      edit: flow.edit,
      setDetail: edits(fresh.setDetail),
      setExtra: edits(fresh.setExtra),
      setSave: edits(fresh.setSave),
      addCard,
    },

    confirm,
    /** The order that waits for its code, or was placed, with what it pays out. */
    payout: flow.payout,
    codeStep: flow.codeStep,
    canSubmit: flow.canSubmit,
    emailSentTo: flow.emailSentTo,
    resend: flow.resend,
    submit,
    backToQuote: () => flow.backToQuote(),
    order: flow.placed,
  };
};
