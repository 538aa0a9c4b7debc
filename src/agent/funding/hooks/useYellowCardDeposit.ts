/*
 * Takes a local currency deposit through Yellow Card, or pays an agent's checkout with the same
 * form. After the checks, submitting goes one of two ways. A deposit gets a fresh quote and an
 * order, which is then polled here until its outcome ends the payment phase. A checkout has its
 * price read again, is started or found, and is handed over to the checkout screen. Both ways may
 * finish after the person has left, so news is told apart from the state, and pages open only
 * through the check that the screen is in front.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { AGENTS_SITE_URL } from '@/agent/core/data/clients';
import { failureOf } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import { savePendingCheckout } from '@/agent/core/data/pendingCheckoutStore';
import type { FiatCheckoutRequest } from '@/agent/core/data/records/agents';
import type { DepositChannel, OnrampQuoteRequest, PaymentOrder } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import {
  friendlyDepositError,
  orderRedirectUrl,
  payableOrder,
  paymentView,
} from '@/agent/core/rules/depositOrders';
import { toAmount } from '@/agent/core/rules/numbers';
import { fiatFailure, PRICE_CHANGED } from '@/agent/core/rules/paymentRailRules';
import { queryClient, readAgain } from '@/core/data/queryClient';
import { messageOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation } from '@/core/navigation/hooks';
import { openAbove } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { openInAppBrowser } from '@/platform/links';
import { localPrice } from '../data/localPrice';
import { placeOnce } from '../data/placeOnce';
import { startOrFindCheckout } from '../data/startOrFindCheckout';
import {
  channelKey,
  isMobileMoney,
  offeredChannels,
  repriced,
  yellowCardMetadata,
  yellowCardMistakes,
  yellowCardStart,
  type YellowCardCheckoutParams,
  type YellowCardForm,
  type YellowCardPlace,
} from '../rules/yellowCardForm';
import { useDepositForm } from './useDepositForm';
import { useDepositNews } from './useDepositNews';
import { useLiveQuote } from './useLiveQuote';
import { useOrderPolling } from './useOrderPolling';

/**
 * The phase "completed" is never stored: it is worked out from the polled outcome while the stored
 * phase stays "payment". "error" can come from that outcome or from an order that could not be
 * placed.
 */
export type YellowCardDepositPhase = 'form' | 'submitting' | 'payment' | 'completed' | 'error';

export interface YellowCardDepositParams {
  country: string;
  /** The currency to pay in, if the partner takes it; where it does not, another may do. */
  currency: string;
  amount?: string;
  checkout?: YellowCardCheckoutParams;
  /** An order that was placed after its person had left the form: its payment is taken up. */
  placed?: { order: PaymentOrder; channel: DepositChannel };
}

const CHANNELS_LIVE_MS = 10 * 60_000;
const RETURN_URL = `${AGENTS_SITE_URL}/trade/fund`;
const NO_QUOTE = "Couldn't get a quote. Please try again.";

/**
 * Used for the live quote and for the order, so both ask on the same terms. The amount is in the
 * local currency, not in USDC.
 */
const quoteRequest = ({ currency = '' }: DepositChannel, amount: number): OnrampQuoteRequest => ({
  direction: 'on_ramp',
  fiatCurrency: currency,
  cryptoToken: 'USDC',
  cryptoChain: 'hedera',
  sourceAmount: String(amount),
  preferredPartner: 'yellowcard',
});

/**
 * A minimum that is absent or zero sets no limit. With a minimum of 500, 499 asks for no quote and
 * 500 does; NaN fails the first comparison.
 */
const isWorthAQuote = ({ min }: DepositChannel, amount: number) => amount > 0 && !(min && amount < min);

const useChannels = (
  userId: string | null | undefined,
  { country, currency, checkout }: YellowCardDepositParams,
) => {
  const channels = useQuery({
    queryKey: [...agentsKeys.all, 'yc-deposit-options', country],
    queryFn: () => agentsRepository.getYellowCardDepositOptions(userId!, country),
    enabled: Boolean(userId),
    staleTime: CHANNELS_LIVE_MS,
  });
  // A pending query includes one still waiting for the user id, so the form shows loading then
  // instead of an empty list of channels.
  return {
    channels: offeredChannels(channels.data ?? [], currency, { isSumFixed: checkout !== undefined }),
    isLoading: channels.isPending,
    error: failureOf(channels),
    refetch: channels.refetch,
  };
};

/** A deposit in local currency, or the payment of an agent's checkout: what is typed, the order, its end. */
export const useYellowCardDeposit = (params: YellowCardDepositParams) => {
  const { country } = params;
  // Kept as state because the sum and the quote id may be replaced by newer ones when the form is
  // submitted.
  const [checkout, setCheckout] = useState(params.checkout);
  const { userId, walletAddress, refetchWallet, isPreparing, form, set, accept, mark, recheck } =
    useDepositForm<YellowCardForm, YellowCardPlace>((known) => yellowCardStart(known, country));
  const offer = useChannels(userId, params);
  const [typedAmount, setTypedAmount] = useState(params.amount ?? '');
  // The sum of a checkout wins over anything typed.
  const amountText = checkout?.fiatAmount ?? typedAmount;
  const [channel, setChannel] = useState(params.placed?.channel);
  const [networkId, setNetworkId] = useState<string>();
  // An order handed in skips the form and goes straight to its payment.
  const [phase, setPhase] = useState<YellowCardDepositPhase>(params.placed ? 'payment' : 'form');
  const [message, setMessage] = useState<string>();
  const [placed, setPlaced] = useState(params.placed?.order);
  // The way to pay is chosen once: a list that is read again changes nothing under the person's hands.
  if (!channel && offer.channels[0]) setChannel(offer.channels[0]);

  const { outcome, order: latest, nudge } = useOrderPolling(userId, placed?.id);
  const runOnce = useOneAtATime();
  const navigation = useAppNavigation();
  const screen = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const { tellSetUp, tellCheckout, tellNotStarted } = useDepositNews();

  const amount = toAmount(amountText);
  // Live quotes stop for a checkout, which brings its own price, and as soon as the form is
  // submitted.
  const isQuoted = channel && !checkout && phase === 'form' && isWorthAQuote(channel, amount);
  const quote = useLiveQuote(userId, isQuoted ? quoteRequest(channel, amount) : undefined);
  const order = placed && payableOrder(placed, latest);

  const setField = (name: keyof YellowCardForm, value: string) => {
    set(name, value);
    setMessage(undefined);
  };

  const forgetMessage = () => {
    setMessage(undefined);
    recheck('order');
  };

  const openPage = async (page: string) => {
    // A page that fails to open is ignored, and the nudge to the polling follows in either case.
    await openInAppBrowser(page).catch(() => undefined);
    nudge();
  };

  const placeOrder = async (owner: string, wallet: string, chosen: DepositChannel) => {
    const request = quoteRequest(chosen, amount);
    // The order takes a new quote at this moment instead of the one shown in the form, which may
    // have aged.
    const { externalQuoteId, options } = await agentsRepository.getOnrampQuote(owner, request);
    // The option that the answer names is preferred, and otherwise the first is taken. An empty
    // list, or an option without an id, stops the order on the next line.
    const option = options.find((each) => each.externalQuoteId === externalQuoteId) ?? options[0];
    if (!option?.externalQuoteId) throw new Error(NO_QUOTE);
    // Describes the request without its quote id and crypto amount, as these may differ with each
    // new quote although the person asks for the same thing.
    const content = {
      userId: owner,
      partnerKey: 'yellowcard',
      fiatCurrency: request.fiatCurrency,
      fiatAmount: request.sourceAmount,
      cryptoToken: request.cryptoToken,
      cryptoChain: request.cryptoChain,
      destinationWalletAddress: wallet,
      partnerMetadata: yellowCardMetadata(form, country, chosen, networkId, RETURN_URL),
    };
    return placeOnce(content, {
      ...content,
      externalQuoteId: option.externalQuoteId,
      cryptoAmount: option.destinationAmount ?? request.sourceAmount,
    });
  };

  const startDeposit = async (owner: string, wallet: string, chosen: DepositChannel) => {
    try {
      const next = await placeOrder(owner, wallet, chosen);
      setPlaced(next);
      setPhase('payment');
      // Carries the order and its channel, so the screen opened from the news begins in the
      // payment phase instead of asking for another deposit.
      const taken = { ...params, amount: amountText, placed: { order: next, channel: chosen } };
      tellSetUp(() => openAbove('AgentYellowCardDeposit', taken));
      const page = orderRedirectUrl(next);
      if (page && paymentView(next) === 'redirect') screen.whenInFront(() => void openPage(page));
    } catch (failure) {
      const why = friendlyDepositError(messageOf(failure));
      setMessage(why);
      setPhase('error');
      tellNotStarted(why);
    }
  };

  const startCheckout = async (owner: string, chosen: DepositChannel, shown: YellowCardCheckoutParams) => {
    const { vanityName } = shown;
    const backToForm = (why: string) => {
      setMessage(why);
      setPhase('form');
      tellAfterLeaving(`Payment for ${vanityName}`, why);
    };
    // The form may take longer than a price lives.
    const price = localPrice(owner, vanityName, { iso2: country, currency: params.currency });
    // A price that cannot be read stops nothing: the checkout then goes on with the price already
    // shown.
    const quote = await queryClient.fetchQuery(price).catch(() => undefined);
    const asked = (quote && repriced(shown, quote)) ?? shown;
    setCheckout(asked);
    // Compared as numbers, so "100" and "100.00" count as equal. A changed sum is already in the
    // form by now, and the person agrees to it by submitting again.
    if (toAmount(asked.fiatAmount) !== toAmount(shown.fiatAmount)) {
      backToForm(PRICE_CHANGED);
      return;
    }
    try {
      const { partnerKey, externalQuoteId, fiatAmount, railCode } = asked;
      const request: FiatCheckoutRequest = {
        vanityName,
        paymentMethod: 'fiat',
        partnerKey,
        externalQuoteId,
        fiatAmount,
        railCode,
        fiatCurrency: chosen.currency ?? '',
        country,
        partnerMetadata: yellowCardMetadata(form, country, chosen, networkId, RETURN_URL),
      };
      const resume = await startOrFindCheckout(owner, request);
      // Saved before the checkout screen opens, so the pending payment is on record whether or not
      // the person is still here.
      await savePendingCheckout({ ...resume, userId: owner });
      tellCheckout(vanityName, resume);
      // The checkout screen comes first and the payment page after it, so closing the page leaves
      // the person on the checkout.
      screen.whenInFront(() => {
        navigation.popTo('AgentCheckout', { resume });
        const page = orderRedirectUrl(resume);
        if (page) void openInAppBrowser(page).catch(() => undefined);
      });
    } catch (failure) {
      // The price may have been too old all the same.
      readAgain(price.queryKey);
      backToForm(fiatFailure(failure, 'checkout').message);
    }
  };

  const submit = () =>
    runOnce(async () => {
      setMessage(undefined);
      // Going back to the form phase matters when the submission came from another phase, such as
      // "error": the marked fields have to be seen.
      if (!accept(yellowCardMistakes(form, country, channel, networkId, amount))) return setPhase('form');
      if (!userId || !channel || !walletAddress) {
        refetchWallet();
        return setMessage("Your wallet isn't ready yet. Please try again in a moment.");
      }
      setPhase('submitting');
      return checkout
        ? startCheckout(userId, channel, checkout)
        : startDeposit(userId, walletAddress, channel);
    });

  // Worked out on each render instead of stored. Only a settled outcome completes the deposit; any
  // other that is no longer pending ends as an error, and its message replaces earlier ones.
  const hasEnded = phase === 'payment' && outcome !== 'pending';
  const end = outcome === 'settled' ? 'completed' : 'error';

  return {
    phase: hasEnded ? end : phase,
    message: hasEnded ? 'Deposit failed. Nothing was charged.' : (mark('order').error ?? message),
    mark,
    isLoading: offer.isLoading || isPreparing,
    channelsError: offer.error,
    refetchChannels: offer.refetch,
    channels: offer.channels,
    channel,
    chooseChannel: (key: string) => {
      // A key that is no longer offered finds nothing, the channel becomes undefined, and the next
      // render falls back to the first one offered.
      const next = offer.channels.find((each) => channelKey(each) === key);
      // The number of a bank account is nobody's phone.
      if (channel && next && isMobileMoney(channel) !== isMobileMoney(next)) setField('accountNumber', '');
      setChannel(next);
      // The network is looked up among those of the channel, so the old choice would mean nothing
      // for the new one.
      setNetworkId(undefined);
      forgetMessage();
    },
    network: channel?.networks.find((each) => each.networkId === networkId),
    chooseNetwork: (id: string) => {
      setNetworkId(id);
      forgetMessage();
    },
    form,
    setField,
    amountText,
    setAmountText: (text: string) => {
      setTypedAmount(text);
      forgetMessage();
    },
    amount,
    currency: channel?.currency ?? params.currency,
    quote,
    submit,
    order,
    openPage: (page: string) => void openPage(page),
    tryAgain: () => {
      // Letting go of the order also takes its id from the polling, so the old outcome does not
      // end the next payment. The fields, the channel and the amount stay.
      setPlaced(undefined);
      setPhase('form');
    },
  };
};
