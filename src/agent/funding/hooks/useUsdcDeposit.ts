/*
 * Keeps one USDC deposit in view for a user and chain, from the typed amount to the confirmed
 * transaction, with the other confirmable deposits waiting behind it. What the device has kept
 * fills the state first. Opening a deposit, typing its hash, replacing it and settling it are then
 * written to the device as well as to the state. Starting and confirming share one runner, which
 * owns the busy flag and clears the error before each attempt.
 */
import { useEffect, useState } from 'react';
import { followMoney } from '@/agent/core/data/queries';
import type { UsdcChain, UsdcDeposit } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { orderOutcome } from '@/agent/core/rules/depositOrders';
import { messageOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { openUsdcDeposit, type OpenUsdcDeposit } from '../data/openUsdcDeposit';
import { confirmationNote, isUsdcAmount } from '../rules/usdcDepositRules';

/** A deposit of a stated amount: asked for, sent from outside, and confirmed by its transaction. */
export const useUsdcDeposit = (userId: string, chain: UsdcChain) => {
  const [amountText, setAmountText] = useState('');
  /** Undefined until the device has told whether a deposit is open, null when there is none. */
  const [deposit, setDeposit] = useState<UsdcDeposit | null>();
  /** The other deposits that can still be confirmed. */
  const [others, setOthers] = useState<OpenUsdcDeposit[]>([]);
  const [hash, setHash] = useState('');
  const [busy, setBusy] = useState(false);
  const [error, setError] = useState<string>();
  const runOnce = useOneAtATime();

  useEffect(() => {
    void openUsdcDeposit.read(userId, chain).then((deposits) => {
      // The first deposit not marked as replaced is shown and all the rest wait: from A
      // (replaced), B and C, B is shown while A and C wait. If all are replaced, nothing is shown
      // and the filter drops none.
      const latest = deposits.find(({ isReplaced }) => !isReplaced);
      setDeposit(latest ?? null);
      setHash(latest?.hash ?? '');
      setOthers(deposits.filter((each) => each !== latest));
    });
  }, [userId, chain]);

  // A failure of the action ends here as text, so start and confirm do not pass it on to the
  // screen. The fallback shows only when the failure has no message of its own.
  const run = (action: () => Promise<void>, fallback: string) =>
    runOnce(async () => {
      setError(undefined);
      setBusy(true);
      try {
        await action();
      } catch (failure) {
        setError(messageOf(failure) || fallback);
      } finally {
        setBusy(false);
      }
    });

  const start = async () => {
    if (!isUsdcAmount(amountText)) return;
    await run(async () => {
      // Going through a number evens out the text: "10.50" is sent as "10.5".
      const opened = await agentsRepository.createUsdcDeposit(userId, chain, String(Number(amountText)));
      void openUsdcDeposit.keep(userId, chain, opened);
      setDeposit(opened);
    }, "Couldn't start the deposit. Please try again.");
  };

  const typeHash = (text: string) => {
    setHash(text);
    if (deposit) void openUsdcDeposit.note(userId, chain, deposit.id, { hash: text });
  };

  const confirm = async () => {
    const transaction = hash.trim();
    if (!deposit || !transaction) return;
    await run(async () => {
      try {
        const answer = await agentsRepository.confirmUsdcDeposit(userId, deposit.id, transaction);
        const { status, usdcAmount = deposit.usdcAmount, expiresAt = deposit.expiresAt } = answer;
        setDeposit({ ...deposit, status, usdcAmount, expiresAt });
        // The runner clears the error only at its start, so this note stays visible after the
        // action ends without a failure.
        setError(confirmationNote(status));
        // Any status but a settled one leaves the deposit on the device, so that it can be
        // confirmed again.
        if (orderOutcome(status) !== 'settled') return;
        void openUsdcDeposit.forget(userId, chain, deposit.id);
        followMoney();
      } catch (failure) {
        // The answer to the confirmation may be lost although the deposit was credited.
        if (mayBeCarriedOut(failure, { withCode: true })) followMoney();
        // Thrown again so that the runner shows the message; this block only decides whether
        // balances are followed.
        throw failure;
      }
    }, "We couldn't verify that transfer yet. Please try again.");
  };

  /** Makes way for another deposit. One whose hash was entered may have been paid, and is kept. */
  const startAnew = () => {
    if (deposit && hash.trim()) {
      void openUsdcDeposit.note(userId, chain, deposit.id, { isReplaced: true });
      setOthers([...others, { ...deposit, hash }]);
    } else if (deposit) {
      void openUsdcDeposit.forget(userId, chain, deposit.id);
    }
    setDeposit(null);
    setHash('');
    setError(undefined);
  };

  const openEarlier = () => {
    const [next, ...rest] = others;
    if (!next) return;
    setDeposit(next);
    setHash(next.hash ?? '');
    setError(undefined);
    // The deposit in view goes to the end with its hash as typed, so repeated calls go round: X in
    // view with A and B waiting becomes A in view with B and X waiting.
    setOthers(deposit ? [...rest, { ...deposit, hash }] : rest);
  };

  return {
    amountText,
    setAmountText,
    deposit,
    hasEarlier: others.length > 0,
    hash,
    typeHash,
    busy,
    error,
    start,
    confirm,
    startAnew,
    openEarlier,
  };
};
