import { Hono } from 'hono';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import type { Signed } from '../session';
import { ledgerOf, type LedgerWallet } from '../state/ledger';

const agentOf = ({ walletId, address, agentName }: LedgerWallet): GenesisWallet => ({
  id: walletId,
  vanityName: agentName!,
  status: 'claimed',
  hederaAccountId: address,
  address,
  type: 'custom',
  isPremium: false,
  bountyAmountUsdc: 5,
});

/** The agents that a person owns. */
export const agentWallets = new Hono<Signed>();

agentWallets.get('/hedera/genesis/wallets', (c) => {
  const rows = ledgerOf(c.get('person')).wallets.filter(({ agentName }) => agentName);
  return c.json({ data: { rows: rows.map(agentOf) } });
});

agentWallets.get('/hedera/genesis/claimable-transfers', (c) => c.json({ data: [] }));
agentWallets.get('/genesis/spin/credits', (c) =>
  c.json({ data: { credits: 0, premiumSpinCredits: 0, standardSpinCredits: 0 } }),
);
