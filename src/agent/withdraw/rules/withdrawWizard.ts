import type { FeeConfig, UsdRates } from '@/agent/core/data/records/ledger';
import type { OfframpAvailableBalance, OfframpCoverage } from '@/agent/core/data/records/payments';
import { COUNTRIES, countryName } from '@/agent/core/rules/countries';
import { COUNTRY_CURRENCIES } from '@/agent/core/rules/countryCurrencies';
import { toAmount } from '@/agent/core/rules/numbers';
import { ceil2, floor2, fmt2, TOLERANCE } from './cents';
import {
  bankMinimumText,
  corridorLimits,
  currenciesFor,
  methodBlockedText,
  methodLimits,
  tokenForCcy,
  WITHDRAW_METHOD_LABEL,
  type WithdrawMethod,
} from './methods';
import {
  buildPaySources,
  capUnits,
  payOptionsFor,
  toPayUnits,
  unitsToUsd,
  usdPerUnit,
  type PaySource,
  type PaySources,
  type WalletToken,
} from './payTokens';
import {
  amountChips,
  amountIssue,
  amountIssueText,
  withdrawBreakdown,
  type AmountIssue,
} from './withdrawAmount';
import { feeAmount } from './withdrawFees';
import { walletCost } from './walletWithdrawal';

/** The choices and the amount that a person has entered on the way to a withdrawal. */
export interface WithdrawChoice {
  method?: WithdrawMethod;
  /** The country of a bank payout. */
  country?: string;
  currency?: string;
  /** The symbol of the token that pays; empty for the first one that can. */
  paySymbol: string;
  /** The amount in units of that token, with at most two decimals. */
  amount: string;
}

/** The user's balances, and the fees and payout countries, as far as they have been read. */
export interface WithdrawFacts {
  available?: OfframpAvailableBalance;
  walletTokens: readonly WalletToken[];
  totalWithdrawable: number;
  coverage: readonly OfframpCoverage[];
  withdrawFee?: FeeConfig;
  cashFee?: FeeConfig;
  feesKnown?: boolean;
  rates: UsdRates;
  isLoading: boolean;
  /** The most cash that can be withdrawn, in dollars. */
  cashMax: number;
}

const sumUsd = (sources: readonly (PaySource | undefined)[]) =>
  sources.reduce((sum, source) => sum + (source?.usd ?? 0), 0);

const eligibleUsd = (
  method: WithdrawMethod,
  { usdq, usdcWallet, locals }: PaySources,
  totalWithdrawable: number,
) => {
  if (method === 'bank') return totalWithdrawable;
  return sumUsd(method === 'wallet' ? [usdq, usdcWallet] : [usdq, ...locals]);
};

/** The reason why each method cannot be chosen; there is none as long as the balance is unknown. */
const blockedTexts = (sources: PaySources, { isLoading, totalWithdrawable, cashMax }: WithdrawFacts) => {
  const textOf = (method: WithdrawMethod) =>
    isLoading
      ? undefined
      : methodBlockedText(
          method,
          eligibleUsd(method, sources, totalWithdrawable),
          methodLimits(method, undefined, cashMax).min,
        );
  return { wallet: textOf('wallet'), bank: textOf('bank'), cash: textOf('cash') };
};

/**
 * Whether an amount is worth less than a minimum. An amount below one cent counts as well, although it is worth
 * nothing in whole cents.
 */
const isBelow = (min: number, units: number, token: PaySource) =>
  units > 0 && unitsToUsd(units, token) + TOLERANCE < min;

/** The smallest amount of a token that is worth the minimum, also after its worth was rounded down to cents. */
const unitsWorth = (min: number, token: PaySource): number => {
  const units = ceil2(toPayUnits(ceil2(min), usdPerUnit(token)));
  return isBelow(min, units, token) ? (Math.round(units * 100) + 1) / 100 : units;
};

/**
 * The units of the local currency for one dollar, by the price of the token that pays if this is a local one.
 */
const localRate = (currency: string | undefined, token: PaySource | undefined, rates: UsdRates): number => {
  if (!currency || currency === 'USD') return 0;
  const perUnit = usdPerUnit(token);
  if (token?.local && perUnit > 0) return 1 / perUnit;
  return rates[currency] || rates[`${currency}q`] || 0;
};

/** The token of which the person could withdraw more after a swap. */
const swapTarget = (
  { method, currency }: WithdrawChoice,
  token: PaySource | undefined,
  { usdq, usdcHolding, locals }: PaySources,
): string | undefined => {
  if (!token) return undefined;
  const bankTarget = method === 'bank' && currency && currency !== 'USD' ? tokenForCcy(currency) : undefined;
  const target = method === 'wallet' ? token.symbol : bankTarget;
  const others = target === 'USDC' ? [usdq] : [usdq, ...locals, usdcHolding];
  return others.some((source) => source && source.symbol !== target && source.usd > 0) ? target : undefined;
};

const amountFigures = (choice: WithdrawChoice, token: PaySource, facts: WithdrawFacts) => {
  const { method = 'wallet', country, currency, amount } = choice;
  const { symbol } = token;
  const perUnit = usdPerUnit(token);
  const units = toAmount(amount);
  const usd = unitsToUsd(units, token);
  const corridor = corridorLimits(facts.coverage, country ?? '', currency ?? '');
  const limits = methodLimits(method, corridor, facts.cashMax);
  const cashFeeUsd = method === 'cash' ? feeAmount(facts.cashFee, usd) : 0;
  const minUnits = unitsWorth(limits.min, token);
  const cap = method === 'cash' ? capUnits(token, limits.max, facts.cashFee) : capUnits(token, limits.max);

  const inToken = (value: number) => `${fmt2(value)} ${symbol}`;
  const maxText = limits.max === undefined ? '' : inToken(floor2(toPayUnits(limits.max, perUnit)));
  const issueOf = (): AmountIssue | undefined => {
    if (!(units > 0)) return undefined;
    const issue = amountIssue({ method, token, units, usd, limits, cashFeeUsd });
    if (issue) return issue;
    if (isBelow(limits.min, units, token)) return 'below_min';
    const isEatenUp = method === 'wallet' && walletCost(amount, facts.withdrawFee).receive <= 0;
    return isEatenUp ? 'eaten_up' : undefined;
  };
  const issue = issueOf();
  return {
    units,
    usd,
    unitsText: inToken(units),
    minUsd: limits.min,
    minUnits,
    issue,
    issueText: amountIssueText(issue, {
      method,
      symbol,
      country: countryName(country) ?? '',
      maxText,
      minText: inToken(minUnits),
      feeText: inToken(ceil2(toPayUnits(cashFeeUsd, perUnit))),
    }),
    limitsText: [
      `Min ${inToken(minUnits)}`,
      ...(maxText ? [`Max ${maxText}`] : []),
      `Balance ${inToken(floor2(token.balance))}`,
    ].join(' · '),
    chips: amountChips(cap, minUnits).map((chip) =>
      chip.key === 'min' ? { ...chip, units: minUnits } : chip,
    ),
    breakdown: withdrawBreakdown({
      method,
      symbol,
      units,
      usd,
      perUnit,
      currency,
      walletFee: facts.withdrawFee,
      cashFeeUsd,
      feesKnown: facts.feesKnown,
    }),
    isReady: units > 0 && usd > 0 && !issue,
  };
};

/** All figures and texts that the steps of a withdrawal show and decide by. */
export const withdrawFigures = (choice: WithdrawChoice, facts: WithdrawFacts) => {
  const { method, country, currency, paySymbol } = choice;
  const { coverage } = facts;
  const sources = buildPaySources(facts.available, facts.walletTokens);
  const payOptions = payOptionsFor(method, currency, sources);
  const token = payOptions.find(({ symbol }) => symbol === paySymbol) ?? payOptions[0];
  const blocked = blockedTexts(sources, facts);
  const isBank = method === 'bank';
  const isUncovered =
    isBank && Boolean(country) && coverage.length > 0 && currenciesFor(coverage, country!).length === 0;
  const isMethodComplete =
    method !== undefined &&
    !facts.isLoading &&
    !blocked[method] &&
    (!isBank || (Boolean(currency) && payOptions.length > 0));
  const amount = method && token ? amountFigures(choice, token, facts) : undefined;
  return {
    payOptions,
    token,
    blocked,
    isUncovered,
    /** Whether the person has none of the token from which this payout is paid. */
    lacksToken: isBank && Boolean(currency) && payOptions.length === 0,
    neededToken: currency ? tokenForCcy(currency) : '',
    bankMinimum:
      isBank && !isUncovered
        ? bankMinimumText(
            corridorLimits(coverage, country ?? '', currency ?? '')?.min,
            currency,
            localRate(currency, token, facts.rates),
          )
        : undefined,
    methodLabel: [
      method ? WITHDRAW_METHOD_LABEL[method] : '',
      ...(isBank && country ? [countryName(country)] : []),
    ].join(' · '),
    swapTarget: swapTarget(choice, token, sources),
    amount,
    isMethodComplete,
    isAmountComplete: isMethodComplete && Boolean(amount?.isReady),
  };
};

export type WithdrawFigures = ReturnType<typeof withdrawFigures>;

/** The title of the button under the first step: names what is still missing, or leads on. */
export const methodStepTitle = (
  { method, country, currency }: WithdrawChoice,
  { isUncovered, lacksToken }: Pick<WithdrawFigures, 'isUncovered' | 'lacksToken'>,
): string => {
  if (!method) return 'Choose a method';
  if (method !== 'bank') return 'Continue';
  if (!country) return 'Choose your country';
  if (isUncovered) return 'Choose another method';
  if (!currency) return 'Choose a currency';
  return lacksToken ? 'Swap first to continue' : 'Continue';
};

/** An amount that was set by a button, in the form that the field keeps. */
export const amountOf = (units: number) => (units > 0 ? units.toFixed(2) : '');

/** The screen that carries out a withdrawal, with its parameters; for cash there is none. */
export const withdrawHandOver = (
  { method, country, currency, amount: typed }: WithdrawChoice,
  { token, amount, isAmountComplete }: WithdrawFigures,
) => {
  if (!token || !amount || !isAmountComplete) return undefined;
  const text = typed.replace(/\.$/, '');
  const { tokenId, symbol, local } = token;
  if (method === 'wallet') {
    return { route: 'AgentWithdrawWallet', params: { amount: text, tokenId, symbol } } as const;
  }
  if (method !== 'bank' || !country || !currency) return undefined;
  return {
    route: 'AgentWithdrawBank',
    params: {
      amount: local ? amount.usd.toFixed(2) : text,
      country,
      currency,
      min: amount.minUsd,
      ...(symbol !== 'USDq' && { sourceTokenId: tokenId }),
      ...(local && { sourceLabel: amount.unitsText }),
    },
  } as const;
};

export interface PayoutPlace {
  key: string;
  country: string;
  currency: string;
}

/** Every country with the currencies of its payouts, or with its own currencies if there are no payouts. */
export const payoutPlaces = (coverage: readonly OfframpCoverage[]): PayoutPlace[] =>
  Object.entries(COUNTRIES)
    .sort(([, a], [, b]) => a.name.localeCompare(b.name))
    .flatMap(([country]) => {
      const covered = currenciesFor(coverage, country);
      const currencies = covered.length > 0 ? covered : (COUNTRY_CURRENCIES[country] ?? []);
      return currencies.map((currency) => ({ key: `${country}:${currency}`, country, currency }));
    });

/** The currency of payouts to the chosen country; none if there are no payouts. */
export const payoutCurrency = (
  coverage: readonly OfframpCoverage[],
  { country, currency }: PayoutPlace,
): string | undefined =>
  coverage.length === 0 || currenciesFor(coverage, country).includes(currency) ? currency : undefined;
