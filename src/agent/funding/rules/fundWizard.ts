import type { FeeConfig } from '@/agent/core/data/records/ledger';
import type { UsdcChain } from '@/agent/core/data/records/payments';
import { formatMoney, formatUsdAmount } from '@/agent/core/rules/money';
import { toAmount } from '@/agent/core/rules/numbers';
import { feeInclusiveTotal, transferFee } from '@/agent/core/rules/transfer';
import type { BankRoute, FundRow } from './fundRows';

export type FundNetwork = 'hedera' | UsdcChain;
export type DirectWay = 'bank' | 'cash';

/** The choices of a person on the way to a deposit. */
export interface FundChoices {
  row?: FundRow;
  method?: 'wallet' | 'direct';
  /** Whether a direct payment comes from a bank or in cash. */
  way?: DirectWay;
  network: FundNetwork;
  /** The amount as it was typed. */
  amount: string;
}

export const NOTHING_CHOSEN: FundChoices = { network: 'hedera', amount: '' };

export const NETWORKS: readonly { id: FundNetwork; label: string; note: string }[] = [
  { id: 'hedera', label: 'Hedera', note: 'Get USDC' },
  { id: 'polygon', label: 'Polygon', note: 'Get USDq' },
  { id: 'stellar', label: 'Stellar', note: 'Get USDq' },
];

export const networkLabel = (network: FundNetwork) => NETWORKS.find(({ id }) => id === network)!.label;

const WAY_LABELS: Record<DirectWay, string> = { bank: 'Local bank / mobile money', cash: 'Cash' };

const isWalletPath = ({ method }: FundChoices) => method === 'wallet';
const isBankPath = ({ method, way }: FundChoices) => method === 'direct' && way === 'bank';
const isDollars = ({ row }: FundChoices) => row?.currency === 'USD';

/** The chosen way to pay in a word or two; empty while none is chosen. */
export const methodLabel = (choices: FundChoices): string => {
  if (isWalletPath(choices)) return 'External wallet';
  return choices.way ? WAY_LABELS[choices.way] : '';
};

const STEP_LABELS = {
  country: 'Country',
  method: 'Method',
  network: 'Network',
  deposit: 'Deposit',
  amount: 'Amount',
  review: 'Review',
};

export type FundStepKey = keyof typeof STEP_LABELS;

const stepKeys = ({ method, way }: FundChoices): FundStepKey[] => {
  if (method === 'wallet') return ['country', 'method', 'network', 'deposit'];
  if (method === 'direct' && way === 'cash') return ['country', 'method', 'review'];
  return ['country', 'method', 'amount', 'review'];
};

export const fundSteps = (choices: FundChoices) =>
  stepKeys(choices).map((key) => ({ key, label: STEP_LABELS[key] }));

export const isStepComplete = (key: FundStepKey, { row, method, way, amount }: FundChoices): boolean => {
  switch (key) {
    case 'country':
      return row !== undefined;
    case 'method':
      return method === 'wallet' || (method === 'direct' && way !== undefined);
    case 'network':
      return true;
    case 'amount':
      return toAmount(amount) > 0;
    default:
      return false;
  }
};

/** The choices after a change of the country: those that it offers too are kept. */
export const chooseRow = (choices: FundChoices, row: FundRow): FundChoices => {
  const next = { ...choices, row, amount: '' };
  if (row.walletOnly) return { ...next, method: 'wallet', way: undefined };
  const isOffered = choices.way === 'bank' ? row.bankRoute !== undefined : row.cashIn;
  return {
    ...next,
    method: choices.method === 'wallet' ? undefined : choices.method,
    way: isOffered ? choices.way : undefined,
  };
};

/** The choices with the partners that became known only after the country was chosen. */
export const withPartners = (choices: FundChoices, rows: readonly FundRow[]): FundChoices => {
  const known = rows.find(({ key, bankRoute }) => bankRoute && key === choices.row?.key);
  return known ? { ...choices, row: known } : choices;
};

export const methodHint = ({ bankRoute, cashIn }: Pick<FundRow, 'bankRoute' | 'cashIn'>): string => {
  const direct = [...(bankRoute ? ['by local bank or mobile money'] : []), ...(cashIn ? ['in cash'] : [])];
  const before = direct.length > 1 ? `${direct.join(', ')}, or ` : direct.map((way) => `${way} or `).join('');
  return `You can pay ${before}from a crypto wallet.`;
};

const amountToPay = (choices: FundChoices) =>
  isDollars(choices)
    ? formatUsdAmount(choices.amount)
    : `${formatMoney(choices.amount)} ${choices.row?.currency ?? ''}`;

/**
 * The smallest and the largest amount in the chosen currency, where they are known: those of a bank that takes
 * dollars are.
 */
export const amountLimits = (choices: FundChoices): string | undefined => {
  const { min, max } = choices.row ?? {};
  if (!isDollars(choices) || !(min || max)) return undefined;
  return `Min: ${formatUsdAmount(min)} • Max: ${formatUsdAmount(max)}`;
};

export interface CostRow {
  label: string;
  value: string;
  strong?: boolean;
}

/** The costs of a direct payment, as far as they are known before the partner has been asked. */
export const costRows = (choices: FundChoices, fee: FeeConfig | undefined): CostRow[] => {
  const amount = toAmount(choices.amount);
  const pays = isBankPath(choices) ? [{ label: 'You pay', value: amountToPay(choices) }] : [];
  if (pays.length === 0 || !isDollars(choices) || !(amount > 0)) {
    return [...pays, { label: 'Fees', value: 'Shown in the next step' }];
  }
  return [
    ...pays,
    { label: 'Processing fee', value: formatUsdAmount(transferFee(amount, fee)) },
    { label: 'Total cost', value: formatUsdAmount(feeInclusiveTotal(amount, fee)), strong: true },
  ];
};

interface Chip {
  key: string;
  label: string;
  step: number;
  flag?: string;
}

/** The choices of earlier steps, as chips that lead back there. */
export const fundChips = (choices: FundChoices, index: number): Chip[] => {
  const { row, network, amount } = choices;
  const method = methodLabel(choices);
  const isReview = stepKeys(choices)[index] === 'review';
  const chips: (Chip | false | undefined)[] = [
    row && { key: 'country', label: `${row.name} · ${row.currency}`, step: 0, flag: row.iso2 },
    method !== '' && { key: 'method', label: method, step: 1 },
    isWalletPath(choices) && { key: 'network', label: networkLabel(network), step: 2 },
    isBankPath(choices) &&
      isReview &&
      toAmount(amount) > 0 && { key: 'amount', label: amountToPay(choices), step: 2 },
  ];
  return chips.filter((chip) => chip !== undefined && chip !== false).filter(({ step }) => step < index);
};

/** The place where a direct payment is made; nothing while it is not chosen. */
export const paymentPlace = ({ row, way }: FundChoices): BankRoute | 'cash' | undefined =>
  way === 'cash' ? 'cash' : way && row?.bankRoute;
