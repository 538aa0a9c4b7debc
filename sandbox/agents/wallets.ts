/*
 * Shows what a person holds and lets them open a wallet or associate a token. Nearly everything is
 * read from the person's ledger: the balances of a wallet are a map from token id to amount, and
 * its keys are the associated tokens. Balances go out as text in the asset and wallet balance
 * lists, but as numbers in the escrow answer.
 */
import { Hono } from 'hono';
import type { AgentAsset } from '@/agent/core/data/records/ledger';
import type { Signed } from '../session';
import { ledgerOf, mainWalletOf, openWallet, spendable, type LedgerWallet } from '../state/ledger';
import { followDeposits } from '../state/orders';
import type { Person } from '../state/person';
import { rateRows, tokenById, tokenBySymbol } from '../state/tokens';
import { ownWallet } from './ownWallet';

/**
 * Builds one row for each token in the main wallet, or no rows without a wallet. The balance is
 * the full holding, while the available balance is what spendable allows. Escrow is kept as one
 * sum per ledger, so it appears only on the USDq row and the others show '0'.
 */
const assetsOf = (person: Person): AgentAsset[] => {
  const wallet = mainWalletOf(person);
  if (!wallet) return [];
  const { lockedInEscrow } = ledgerOf(person);
  return [...wallet.balances].map(([tokenId, balance]) => ({
    tokenId,
    symbol: tokenById(tokenId)?.symbol,
    name: tokenById(tokenId)?.name,
    balance: String(balance),
    availableBalance: String(spendable(wallet, tokenId)),
    lockedInEscrow: tokenId === tokenBySymbol('USDq')?.tokenId ? String(lockedInEscrow) : '0',
    isPending: false,
  }));
};

/**
 * Picks the fields that may leave the server; the wallet object also holds its owner and balances.
 */
const publicWallet = ({ walletId, address, chainId, walletType }: LedgerWallet) => ({
  walletId,
  address,
  chainId,
  walletType,
});

/** Holdings, wallets and the history of the ledger. */
export const wallets = new Hono<Signed>();

wallets.get('/users/:id/assets', (c) => {
  // Must run before the assets are read, so that deposits it brings up to date are in this answer.
  followDeposits(c.get('person'));
  return c.json({ data: assetsOf(c.get('person')) });
});

wallets.get('/escrow/my/locked', (c) => {
  const wallet = mainWalletOf(c.get('person'));
  const dollars = tokenBySymbol('USDq')!.tokenId;
  return c.json({
    data: {
      locked: ledgerOf(c.get('person')).lockedInEscrow,
      available: wallet ? spendable(wallet, dollars) : 0,
    },
  });
});

wallets.get('/exchange-rates/:currency', (c) => {
  // Only the requested code is put in capitals, so 'usd' finds a row stored as 'USD'.
  const row = rateRows.find(({ currency }) => currency === c.req.param('currency').toUpperCase());
  return row ? c.json({ data: row }) : c.json({ message: 'Unknown currency' }, 404);
});

wallets.get('/hedera/wallets/:id', (c) =>
  c.json({ data: ledgerOf(c.get('person')).wallets.map(publicWallet) }),
);

wallets.post('/hedera/wallets', (c) => {
  const person = c.get('person');
  const wallet = mainWalletOf(person) ?? openWallet(person);
  const ledger = ledgerOf(person);
  // The inclusion test keeps a repeated request from listing the same wallet twice.
  if (!ledger.wallets.includes(wallet)) ledger.wallets.unshift(wallet);
  return c.json({ data: [publicWallet(wallet)] });
});

wallets.get('/hedera/wallet-balances/:address', (c) => {
  const wallet = ownWallet(c, c.req.param('address'));
  const tokens = [...wallet.balances.keys()].map((tokenId) => ({
    tokenId,
    balance: String(spendable(wallet, tokenId)),
  }));
  return c.json({ data: { tokens, hbarBalance: String(ledgerOf(wallet.owner).hbar) } });
});

wallets.get('/hedera-transactions/associated-tokens/:walletId', (c) => {
  const wallet = ledgerOf(c.get('person')).wallets.find(
    ({ walletId }) => walletId === c.req.param('walletId'),
  );
  // An unknown wallet gives an empty list, not an error.
  return c.json({ data: [...(wallet?.balances.keys() ?? [])].map((tokenId) => ({ tokenId })) });
});

wallets.post('/hedera-transactions/associate-hedera-token', async (c) => {
  const { walletId, tokenId } = await c.req.json();
  const wallet = ledgerOf(c.get('person')).wallets.find((each) => each.walletId === walletId);
  if (!wallet || !tokenById(tokenId)) return c.json({ message: 'Unknown wallet or token' }, 404);
  // Associating needs some HBAR on the ledger, but this route takes none of it.
  if (ledgerOf(wallet.owner).hbar <= 0)
    return c.json({ message: 'Not enough HBAR to associate a token' }, 422);
  if (wallet.balances.has(tokenId)) return c.json({ message: 'Token already associated' }, 409);
  // The entry of 0 is the association itself: from now on the token is listed, and a swap into it
  // finds the entry it requires.
  wallet.balances.set(tokenId, 0);
  return c.json({ data: { success: true } });
});

wallets.get('/hedera-transactions/user-transactions/:id', (c) =>
  c.json({ data: { transactions: ledgerOf(c.get('person')).movements } }),
);
