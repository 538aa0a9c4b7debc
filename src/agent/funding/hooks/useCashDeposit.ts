import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentsRepository } from '@/agent/core/data/repository';
import { currencyDecimals } from '@/agent/core/rules/currencyNames';
import { orderRedirectUrl } from '@/agent/core/rules/depositOrders';
import { toAmount, parseAmount } from '@/agent/core/rules/numbers';
import { IS_PRODUCTION } from '@/core/config/appConfig';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { openAbove } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { openInAppBrowser } from '@/platform/links';
import { placeOnce } from '../data/placeOnce';
import { cashFailure, cashInUsd, cashLimits, cashOrderAmount, type LocalCash } from '../rules/cashAmount';
import type { DepositPrefill } from '../rules/depositPrefill';
import { cashLocalCurrency } from '../rules/localCash';
import {
  MONEYGRAM_MIN,
  moneygramKyc,
  moneygramMax,
  validateMoneygram,
  type MoneygramForm,
  type MoneygramPlace,
} from '../rules/moneygramForm';
import { useDepositForm } from './useDepositForm';
import { useDepositNews } from './useDepositNews';
import { useOrderPolling } from './useOrderPolling';

export type CashDepositPhase = 'form' | 'submitting' | 'interactive' | 'completed' | 'error';

/** The form with the details that are known of the person. */
const startOf = (known: DepositPrefill): MoneygramForm => ({ ...known, country: known.country ?? '' });

/** Shown until the person's country is known or chosen. */
const FIRST_COUNTRY = 'US';

const NO_QUOTE = "Couldn't get a quote. Please try again.";
const NO_PAGE = "Couldn't open the payment page. Please try again.";
const FAILED_LATER = "This deposit didn't go through. Nothing was charged.";

export interface CashOrder {
  id: string;
  page: string;
  /** The dollars that the order was placed for, whatever is typed into the form later. */
  usd: number;
}

export interface CashDepositParams {
  amount?: string;
  currency?: string;
  /** An order that was placed after its person had left the form: its payment is taken up. */
  placed?: CashOrder;
}

/** A deposit of cash at a counter: the form, the order, and the arrival of the money. */
export const useCashDeposit = ({ amount, currency, placed: earlier }: CashDepositParams) => {
  const filled = useDepositForm<MoneygramForm, MoneygramPlace>(startOf);
  const { userId, walletAddress, refetchWallet, isPreparing, set, accept, mark, recheck, mistakes } = filled;
  const form = { ...filled.form, country: filled.form.country || FIRST_COUNTRY };
  const maxUsd = moneygramMax(IS_PRODUCTION);
  const localCurrency = cashLocalCurrency(currency);
  const rate = useQuery({
    queryKey: [...agentsKeys.all, 'usd-rate', localCurrency],
    queryFn: async () => (await agentsRepository.getUsdRate(userId!, localCurrency!)) ?? null,
    enabled: Boolean(userId && localCurrency),
    // The figures of the form stay as they are while somebody fills it in, whatever is read again.
    staleTime: 'static',
    gcTime: 0,
  });

  const [usdText, setUsdText] = useState<string>();
  const [localText, setLocalText] = useState<string>();
  const [message, setMessage] = useState<string>();
  const [phase, setPhase] = useState<CashDepositPhase>(earlier ? 'interactive' : 'form');
  const screen = useScreen();
  const { tellSetUp, tellNotStarted } = useDepositNews();
  const [order, setOrder] = useState(earlier);
  const { outcome, nudge } = useOrderPolling(userId, order?.id);
  const runOnce = useOneAtATime();

  // Who has begun to type dollars goes on in dollars, however late the local currency's rate comes.
  const local: LocalCash | undefined =
    localCurrency && rate.data && usdText === undefined
      ? { currency: localCurrency, perUsd: rate.data, decimals: currencyDecimals(localCurrency) }
      : undefined;
  const limits = cashLimits(maxUsd, local);
  const amountText = local ? (localText ?? String(limits.min)) : (usdText ?? amount ?? String(MONEYGRAM_MIN));
  const usd = cashInUsd(amountText, local);

  const openPage = async (page: string) => {
    await openInAppBrowser(page).catch(() => undefined);
    nudge();
  };

  const placeOrder = async (owner: string, wallet: string): Promise<CashOrder> => {
    const sum = cashOrderAmount(usd, local);
    const quote = await agentsRepository.getOnrampQuote(owner, {
      direction: 'on_ramp',
      partnerKey: 'moneygram',
      userId: owner,
      fiatCurrency: 'USD',
      fiatAmount: sum,
      sourceAmount: sum,
      cryptoToken: 'USDC',
      cryptoChain: 'hedera',
    });
    const externalQuoteId = quote.externalQuoteId ?? quote.options[0]?.externalQuoteId;
    if (!externalQuoteId) throw new Error(NO_QUOTE);
    const kyc = moneygramKyc(form);
    // The order is recognised by the cash that was typed: its worth in dollars may change until the next try.
    const content = ['moneygram', toAmount(amountText), local?.currency, wallet, kyc];
    const placed = await placeOnce(content, {
      userId: owner,
      partnerKey: 'moneygram',
      externalQuoteId,
      destinationWalletAddress: wallet,
      fiatCurrency: 'USD',
      fiatAmount: sum,
      cryptoToken: 'USDC',
      cryptoAmount: sum,
      cryptoChain: 'hedera',
      partnerMetadata: { moneygram: { amount: sum, fiatCurrency: 'USD', assetCode: 'USDC', kyc } },
    });
    const page = orderRedirectUrl(placed);
    if (!page) throw new Error(NO_PAGE);
    return { id: placed.id, page, usd: parseAmount(placed.fiatAmount) ?? usd };
  };

  const submit = () =>
    runOnce(async () => {
      const found = validateMoneygram(form, usd, IS_PRODUCTION);
      if (found.amount && local) found.amount = `Enter between ${limits.shown.join(' and ')}.`;
      if (!accept(found)) return;
      if (!userId || !walletAddress) {
        refetchWallet();
        setMessage("Your wallet isn't ready yet. Please try again in a moment.");
        return;
      }
      setMessage(undefined);
      setPhase('submitting');
      try {
        const placed = await placeOrder(userId, walletAddress);
        setOrder(placed);
        setPhase('interactive');
        tellSetUp(() => openAbove('AgentCashDeposit', { currency, placed }));
        screen.whenInFront(() => void openPage(placed.page));
      } catch (failure) {
        const why = cashFailure(failure);
        setMessage(why);
        setPhase('error');
        tellNotStarted(why);
      }
    });

  const isFollowed = phase === 'interactive';
  const shownPhase =
    (isFollowed && ({ settled: 'completed', failed: 'error', pending: undefined } as const)[outcome]) ||
    phase;

  // What is wrong with a field is told there, and comes before what went wrong the last time.
  const hasMistake = Object.values(mistakes).some(Boolean);
  const lastMessage = hasMistake ? undefined : message;

  return {
    phase: shownPhase,
    isPreparing,
    form,
    setField: set,
    amountText,
    setAmount: (text: string) => {
      if (local) setLocalText(text);
      else setUsdText(text);
      recheck('amount');
    },
    usd,
    orderedUsd: order?.usd ?? 0,
    local,
    limits,
    mark,
    message: isFollowed && outcome === 'failed' ? FAILED_LATER : lastMessage,
    submit,
    openPage: () => order && void openPage(order.page),
    tryAgain: () => {
      if (isFollowed) setMessage(FAILED_LATER);
      setPhase('form');
    },
  };
};
