import { useEffect, useState } from 'react';
import { followMoney, noteConfirmation } from '@/agent/core/data/queries';
import type { UsdcChain, UsdcDeposit } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { mayHaveMoved } from '@/agent/core/rules/transfer';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { openUsdcDeposit } from '../data/openUsdcDeposit';
import { isUsdcAmount } from '../rules/usdcDepositRules';

const isRefusal = (failure: unknown) => {
  const { status = 0 } = failure as { status?: number };
  return status >= 400 && !mayHaveMoved(failure);
};

const NOT_YET = 'Not confirmed yet. Wait a minute and confirm again with the same hash.';
const REFUSED = "This transfer couldn't be matched to your deposit. Check the hash and try again.";

const messageOf = (failure: unknown, fallback: string) => (failure as Error).message || fallback;

/** A deposit of a stated amount: asked for, sent from outside, and confirmed by its transaction. */
export const useUsdcDeposit = (userId: string, chain: UsdcChain) => {
  const [amountText, setAmountText] = useState('');
  /** Nothing until the device has told whether one is open. */
  const [deposit, setDeposit] = useState<UsdcDeposit | null>();
  const [hash, setHash] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  const runOnce = useOneAtATime();
  const latest = useLatestOnly();

  useEffect(() => {
    void openUsdcDeposit.read(userId, chain).then(setDeposit);
  }, [userId, chain]);

  const run = (action: () => Promise<void>, fallback: string) =>
    runOnce(async () => {
      setError(undefined);
      setBusy(true);
      try {
        await action();
      } catch (failure) {
        setError(messageOf(failure, fallback));
      } finally {
        setBusy(false);
      }
    });

  const start = async () => {
    if (!isUsdcAmount(amountText)) return;
    await run(async () => {
      const isWanted = latest.start();
      const opened = await agentsRepository.createUsdcDeposit(userId, chain, String(Number(amountText)));
      // Nobody has seen where to send it, so nobody will.
      if (!isWanted()) return;
      openUsdcDeposit.keep(userId, chain, opened);
      setDeposit(opened);
    }, "Couldn't start the deposit. Please try again.");
  };

  const confirm = async () => {
    const transaction = hash.trim();
    if (!deposit || !transaction) return;
    await run(async () => {
      noteConfirmation();
      try {
        const answer = await agentsRepository.confirmUsdcDeposit(userId, deposit.id, transaction);
        setDeposit({ ...deposit, status: answer.status });
        if (answer.status !== 'settled') throw new Error(answer.status === 'failed' ? REFUSED : NOT_YET);
        void openUsdcDeposit.forget(userId, chain, deposit.id);
        followMoney();
      } catch (failure) {
        // The answer may be lost where the credit is not.
        if (!isRefusal(failure)) followMoney();
        throw failure;
      }
    }, "We couldn't verify that transfer yet. Please try again.");
  };

  const startAnew = () => {
    if (deposit) void openUsdcDeposit.forget(userId, chain, deposit.id);
    setDeposit(null);
    setHash('');
    setError(undefined);
  };

  return { amountText, setAmountText, deposit, hash, setHash, busy, error, start, confirm, startAnew };
};
