import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf, useAgentAssets } from '@/agent/core/data/hooks';
import { agentQueries } from '@/agent/core/data/queries';
import { agentsRepository } from '@/agent/core/data/repository';
import { transferAmount } from '@/agent/core/rules/money';
import { toAmount } from '@/agent/core/rules/numbers';
import {
  estimateSwap,
  fxTable,
  percentAmount,
  percentOfBalance,
  quoteMoved,
  swapFeePercent,
  swapRate,
} from '@/agent/core/rules/swapRules';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { withdrawKeys } from '../data/keys';
import { sendSwap, type SwapOutcome } from '../data/sendSwap';
import { useUnansweredSwaps } from '../data/unansweredSwaps';
import {
  heldOf,
  isTooMuch,
  payWith,
  swapProblem,
  swapTokens,
  SWAP_MODES,
  type SwapMode,
  type SwapPair,
} from '../rules/swapPair';
import { useSwapQuote } from './useSwapQuote';

const PRICES_POLL_MS = 20_000;

/** The tokens that can be swapped, with their rates and the fee. */
const useSwapMarket = () => {
  const catalog = useQuery(agentQueries.catalog());
  const rates = useQuery({
    queryKey: withdrawKeys.fxRates(),
    queryFn: () => agentsRepository.getFxRates(),
    refetchInterval: PRICES_POLL_MS,
  });
  const fees = useQuery({
    queryKey: withdrawKeys.swapFees(),
    queryFn: () => agentsRepository.getTokenSwapFees(),
    refetchInterval: PRICES_POLL_MS,
  });
  return {
    catalog: catalog.data ?? [],
    table: fxTable(rates.data ?? []),
    fees: fees.data ?? [],
    loading: catalog.isLoading || rates.isLoading,
    loadError: failureOf(catalog) ?? failureOf(rates) ?? undefined,
    reload: () => Promise.all([catalog.refetch(), rates.refetch(), fees.refetch()]),
  };
};

interface SwapRun {
  /** "searching" while the balances are watched for a swap whose outcome the server did not tell. */
  phase?: 'swapping' | 'searching';
  error?: string;
  result?: SwapOutcome;
}

const RESTING: SwapRun = {};
const NO_PRICE = 'There is no price for this swap right now. Try again later.';

/** One token for another, from the form to the outcome. */
export const useSwap = (mode: SwapMode) => {
  const { start, decimals } = SWAP_MODES[mode];
  const assets = useAgentAssets();
  const { userId } = assets;
  const wallet = useQuery(agentQueries.wallet(userId));
  const market = useSwapMarket();
  const [pair, setPair] = useState<SwapPair>(start);
  const [amountText, setAmountText] = useState('');
  const [run, setRun] = useState(RESTING);
  const unanswered = useUnansweredSwaps(userId);
  const unansweredSame = unanswered.find(
    ({ fromSymbol, toSymbol }) => fromSymbol === pair.from && toSymbol === pair.to,
  );
  const runOnce = useOneAtATime();
  const latest = useLatestOnly();
  const tellAfterLeaving = useTellAfterLeaving();

  const tokens = swapTokens(mode, market.catalog);
  const tokenOf = (symbol: string | undefined) => tokens.find((token) => token.symbol === symbol);
  const [from, to] = [tokenOf(pair.from), tokenOf(pair.to)];
  const balanceOf = (symbol: string) =>
    heldOf(
      assets.ownedAssets.find((asset) => asset.symbol === symbol),
      symbol,
    );
  const balance = balanceOf(pair.from);

  const amount = toAmount(amountText);
  const rate = pair.to ? swapRate(pair.from, pair.to, market.table) : undefined;
  const feePercent = from && pair.to ? swapFeePercent(pair.from, pair.to, from.tokenId, market.fees) : 0;
  const estimate = estimateSwap(amount, rate, feePercent);
  const quote = useSwapQuote({
    userId,
    fromTokenId: from?.tokenId,
    toTokenId: to?.tokenId,
    amount,
    enabled: mode === 'swap' && to !== undefined,
    refreshKey: rate,
  });
  const priced = quote.result?.kind === 'ok' ? quote.result.quote : undefined;
  const quoteError = quote.result?.kind === 'refused' ? quote.result.message : undefined;
  const receive = priced ? toAmount(priced.toAmount) : estimate.receive;
  const hasPrice = receive > 0;
  const isUnpriced = pair.to && amount > 0 && !hasPrice && !quoteError && !quote.isQuoting;
  const problem =
    swapProblem({ pair, amount, total: estimate.total, balance }) ?? (isUnpriced ? NO_PRICE : undefined);

  /** Wraps a change of the form, which nothing changes while a swap is being sent. */
  const edit =
    <Values extends unknown[]>(change: (...values: Values) => void) =>
    (...values: Values) => {
      if (runOnce.isRunning()) return;
      change(...values);
      setRun(RESTING);
    };

  const swap = () =>
    runOnce(async () => {
      if (!userId || !from || !to) return;
      const refusal = amount > 0 ? problem : 'Enter an amount to swap.';
      if (refusal) return setRun({ error: refusal });
      if (quoteError || !hasPrice) return;
      setRun({ phase: 'swapping' });
      if (mode === 'swap') {
        const isHere = latest.start();
        const fresh = await quote.ensureFresh();
        if (!isHere()) return;
        if (fresh?.kind === 'refused') return setRun(RESTING);
        // Without a fresh quote the amount comes from the rate, and may differ from the one shown.
        const next = fresh?.kind === 'ok' ? toAmount(fresh.quote.toAmount) : estimate.receive;
        // Nothing is reported here: the form itself tells that there is no price any more.
        if (!(next > 0)) return setRun(RESTING);
        if (quoteMoved(receive, next)) {
          return setRun({ error: 'The price moved. Check the new amount and tap again to swap.' });
        }
      }
      const isHeld = assets.ownedAssets.some(({ tokenId }) => tokenId === to.tokenId);
      const { total } = estimate;
      const end = await sendSwap(
        {
          ...{ userId, from, to, amount, total, receive },
          // What an earlier swap of the same pair still brings would be taken for the result of this one.
          before: unansweredSame ? {} : { paid: balance, received: balanceOf(to.symbol) },
          walletToOpen: isHeld ? undefined : (wallet.data ?? undefined),
        },
        () => setRun({ phase: 'searching' }),
        () => {
          const subject = `Your swap of ${transferAmount(amount)} ${from.symbol} to ${to.symbol}`;
          const text = `${subject} has not been confirmed. Check Activity before you swap again.`;
          tellAfterLeaving('Swap Not Confirmed', text);
        },
      );
      if ('result' in end) setAmountText('');
      setRun(end);
    });

  return {
    loading: market.loading || assets.isLoading,
    loadError: market.loadError,
    /** Why the user's balances could not be read. */
    assetsError: assets.error,
    reload: () => Promise.all([market.reload(), assets.refetch()]),
    fromSymbol: pair.from,
    toSymbol: pair.to,
    fromOptions:
      mode === 'trade'
        ? tokens
        : tokens.filter(({ symbol }) => symbol === 'USDq' || (balanceOf(symbol) ?? 0) > 0),
    toOptions: tokens.filter(({ symbol }) => symbol !== pair.from),
    balance,
    toBalance: pair.to ? balanceOf(pair.to) : undefined,
    balanceOf,
    amountText,
    setAmountText: edit(setAmountText),
    decimals,
    setPercent: edit((percent: number) =>
      setAmountText(percentAmount(balance ?? 0, percent, feePercent, decimals)),
    ),
    percent: percentOfBalance(amount, estimate.fee, balance ?? 0),
    pickFrom: edit((symbol: string) => {
      setPair(payWith(mode, pair, symbol));
      setAmountText('');
    }),
    pickTo: edit((symbol: string) => setPair({ ...pair, to: symbol })),
    flip: edit(() => {
      if (!pair.to) return;
      setPair({ from: pair.to, to: pair.from });
      setAmountText('');
    }),
    amount,
    isTooMuch: isTooMuch(estimate.total, balance),
    rate,
    feePercent,
    estimate,
    /** Nothing while there is no price. */
    receive: hasPrice ? receive : undefined,
    priceImpact: toAmount(priced?.priceImpact),
    quoteError,
    isQuoting: quote.isQuoting,
    problem,
    /** An earlier swap that may still go through. */
    unanswered: unanswered[0],
    /** An earlier swap of the chosen pair that may still go through. */
    unansweredSame,
    busy: run.phase !== undefined,
    /**
     * Whether the swap has been sent and its answer is awaited. While its balances are watched after that,
     * the person may leave.
     */
    isMoving: run.phase === 'swapping',
    error: run.error,
    result: run.result,
    clearResult: () => setRun(RESTING),
    swap,
  };
};
