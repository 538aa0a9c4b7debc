import { Hono } from 'hono';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import type { Signed } from '../session';
import { ledgerOf, type LedgerWallet } from '../state/ledger';

const agentOf = ({ walletId, address, agentName, agent }: LedgerWallet): GenesisWallet => ({
  id: walletId,
  vanityName: agentName!,
  hederaAccountId: address,
  address,
  ...agent,
});

/** The agents that a person owns. */
export const agentWallets = new Hono<Signed>();

agentWallets.get('/hedera/genesis/wallets', (c) => {
  const rows = ledgerOf(c.get('person')).wallets.filter(({ agentName }) => agentName);
  return c.json({ data: { rows: rows.map(agentOf) } });
});

agentWallets.get('/hedera/genesis/claimable-transfers', (c) => c.json({ data: [] }));
