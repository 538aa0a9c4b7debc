import type { StorePayout, StoreWithdrawStart } from '@/agent/stores/data/records';
import { balanceOf, mainWalletOf, round6, transfer } from './ledger';
import { shareOfStore, type Store } from './stores';
import { tokenBySymbol } from './tokens';
import { askForCode } from './transferCodes';

let lastPayout = 500;

/** The withdrawals from a store, newest first. A store can be made with `payouts`, each with any fields. */
export const payoutsOf = shareOfStore<StorePayout[]>(({ given }) =>
  ((given.payouts as Partial<StorePayout>[] | undefined) ?? []).map((fields) => ({
    id: `payout-${++lastPayout}`,
    status: 'completed',
    amount: '100',
    currency: 'USDq',
    recipientLabel: 'Primary wallet',
    createdAt: new Date(Date.now() - 9 * 86_400_000).toISOString(),
    ...fields,
  })),
);

const problemOf = ({ wallet }: Store, amount: number, currency: string) => {
  if (!(amount > 0)) return 'The amount must be above 0.';
  const held = balanceOf(wallet, tokenBySymbol(currency)?.tokenId ?? '');
  return amount > held ? `This store holds only ${held} ${currency}.` : undefined;
};

/** Begins a withdrawal that waits for the code of the store's owner; answers a text if it could not. */
export const startPayout = (store: Store, amount: string, currency: string): StoreWithdrawStart | string => {
  const problem = problemOf(store, Number(amount), currency);
  if (problem) return problem;
  const recipientAccount = mainWalletOf(store.owner)?.address;
  if (!recipientAccount) return 'You have no wallet yet.';
  const payouts = payoutsOf(store);
  for (const payout of payouts) if (payout.status === 'pending') payout.status = 'canceled';
  const id = `payout-${++lastPayout}`;
  payouts.unshift({
    id,
    status: 'pending',
    amount,
    currency,
    recipientLabel: 'Primary wallet',
    recipientAccount,
    createdAt: new Date().toISOString(),
  });
  const told = `Use this code to withdraw ${amount} ${currency} from ${store.profile.name}:`;
  const { transactionRef, expiresInSeconds } = askForCode(store.owner, id, told);
  return { payoutId: id, transactionRef, expiresInSeconds, amount, currency, recipientAccount };
};

/** Moves the money of a withdrawal to the owner; answers a text if it could not. */
export const carryOut = (store: Store, payout: StorePayout): string | undefined => {
  const { amount, currency = '' } = payout;
  const to = mainWalletOf(store.owner);
  const tokenId = tokenBySymbol(currency)?.tokenId;
  const problem = problemOf(store, Number(amount), currency);
  if (problem || !to || !tokenId) {
    payout.status = 'failed';
    return problem ?? 'You have no wallet yet.';
  }
  payout.status = 'completed';
  payout.txId = transfer({
    from: store.wallet,
    to,
    tokenId,
    amount: round6(Number(amount)),
    fee: 0,
    memo: `Withdrawal from ${store.profile.name}`,
  });
  return undefined;
};
