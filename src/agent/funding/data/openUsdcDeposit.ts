import { readUsdcDeposit, type UsdcChain, type UsdcDeposit } from '@/agent/core/data/records/payments';
import { flag, text } from '@/core/data/read';
import { storedList } from '@/core/data/storedList';

/** A deposit and the transaction hash that was typed for it. */
export interface OpenUsdcDeposit extends UsdcDeposit {
  hash?: string;
  /** Whether the person has gone on to another deposit. Its transfer can still be confirmed. */
  isReplaced?: boolean;
}

const depositsOf = (userId: string, chain: UsdcChain) =>
  storedList(`agents.usdcDeposit.v1:${userId}:${chain}`, (row): OpenUsdcDeposit | undefined => {
    const deposit = { ...readUsdcDeposit(row), hash: text(row.hash), isReplaced: flag(row.isReplaced) };
    return deposit.id === '' ? undefined : deposit;
  });

/**
 * The USDC deposits that are not confirmed yet, the latest first. While the person sends the USDC from
 * another app this one may be closed, and without its deposit no transfer can be confirmed.
 */
export const openUsdcDeposit = {
  read: (userId: string, chain: UsdcChain) => depositsOf(userId, chain).all(),
  keep: (userId: string, chain: UsdcChain, deposit: UsdcDeposit) =>
    depositsOf(userId, chain).change((deposits) => [deposit, ...deposits]),
  note: (
    userId: string,
    chain: UsdcChain,
    id: string,
    fields: Pick<OpenUsdcDeposit, 'hash' | 'isReplaced'>,
  ) =>
    depositsOf(userId, chain).change((deposits) =>
      deposits.map((deposit) => (deposit.id === id ? { ...deposit, ...fields } : deposit)),
    ),
  forget: (userId: string, chain: UsdcChain, id: string) =>
    depositsOf(userId, chain).change((deposits) => deposits.filter((deposit) => deposit.id !== id)),
};
