import type { StorePayment } from '@/agent/stores/data/records';
import { ledgerOf, mainWalletOf, round6, spendable, transfer, type LedgerWallet } from './ledger';
import { personByName } from './people';
import { newPaymentId } from './storeHistory';
import type { Store } from './stores';
import { tokenBySymbol, worthIn } from './tokens';

/** The payment that a pay page asks for. */
export interface PayRequest {
  store: Store;
  title: string;
  note?: string;
  currency: string;
  /** Without an amount the payer chooses one. */
  amount?: number;
  /** Why the payment is no longer possible. */
  problem?: string;
  /** Fields of the payment that tell from which button or invoice it came. */
  source?: Partial<StorePayment>;
  onPaid?: (payment: StorePayment) => void;
}

const links = new Map<string, () => PayRequest>();

/** Opens a pay page and answers its path on this site. `describe` is called at each visit. */
export const openPayLink = (describe: () => PayRequest): string => {
  const id = Math.random().toString(36).slice(2, 10);
  links.set(id, describe);
  return `/pay/${id}`;
};

export const payRequestOf = (id: string) => links.get(id)?.();

interface Payment {
  store: Store;
  from: LedgerWallet;
  amount: number;
  currency: string;
  memo?: string;
  source?: Partial<StorePayment>;
}

/** Pays a store from a wallet, in dollars if the payer does not have the currency of the price. */
export const payStore = ({ store, from, amount, currency, memo, source }: Payment): StorePayment | string => {
  if (store.profile.status !== 'active') return 'This store takes no payments at the moment';
  if (!(amount > 0)) return 'The amount must be above 0';
  const way = [currency, 'USDq']
    .map((symbol) => ({
      symbol,
      tokenId: tokenBySymbol(symbol)?.tokenId ?? '',
      total: round6(worthIn(symbol, amount, currency)),
    }))
    .find(({ tokenId, total }) => total <= round6(spendable(from, tokenId)));
  if (!way) return `Not enough ${currency} for this payment`;
  const { symbol, tokenId, total } = way;
  const txId = transfer({ from, to: store.wallet, tokenId, amount: total, fee: 0, memo: store.profile.name });
  const { settlementCurrencies } = store.profile;
  if (!settlementCurrencies.includes(symbol)) settlementCurrencies.push(symbol);
  const payment: StorePayment = {
    id: newPaymentId(),
    status: 'settled',
    amount: String(amount),
    displayCurrency: currency,
    payCurrency: symbol,
    payerName: from.agentName ?? `${from.owner.firstName} ${from.owner.lastName}`,
    payerAccount: from.address,
    payerUserExtId: String(from.owner.id),
    payee: store.wallet.address,
    payeeResolved: store.profile.name,
    memo,
    txId,
    createdAt: new Date().toISOString(),
    ...source,
  };
  store.payments.unshift(payment);
  return payment;
};

/** The wallet of a person, or of one of the agents. */
export const payerWallet = (name: string, agent = ''): LedgerWallet | undefined => {
  const person = personByName(name);
  if (!person) return undefined;
  if (!agent.trim()) return mainWalletOf(person);
  const wanted = agent
    .trim()
    .toLowerCase()
    .replace(/^agent-/, '');
  return ledgerOf(person).wallets.find(({ agentName }) => agentName?.toLowerCase() === `agent-${wanted}`);
};
