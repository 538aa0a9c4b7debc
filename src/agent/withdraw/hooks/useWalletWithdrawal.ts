/*
 * Takes a token withdrawal from its details, through a code, to its result. `requestCode` builds
 * the payload from the account, the memo and the current fee, and keeps it in `coded`; `confirm`
 * later sends that same payload, so both calls speak of one withdrawal. The two share `runOnce`,
 * which lets one run at a time, and `latest`, which tells an answer whether it is still wanted. A
 * change of the details goes through `edit`, which drops a pending code request but does nothing
 * while a confirmation is out.
 */
import { useState } from 'react';
import { agentQueries } from '@/agent/core/data/queries';
import type { HederaWallet } from '@/agent/core/data/records/ledger';
import type { TransferPayload } from '@/agent/core/data/records/transfers';
import { useEarlierTransfer } from '@/agent/core/hooks/useEarlierTransfer';
import { useTransferOtp } from '@/agent/core/hooks/useTransferOtp';
import { queryClient } from '@/core/data/queryClient';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useWithdraw } from '../data/useWithdraw';
import { accountProblem, walletCost, withdrawalPayload, type TokenAmount } from '../rules/walletWithdrawal';

const NO_WALLET = "Your wallet isn't loaded yet. Pull to refresh and try again.";

type Call = 'code' | 'confirmation';

/** A withdrawal as its code was asked for: `payload` goes out with the code, the result tells `receive`. */
interface CodedWithdrawal {
  payload: TransferPayload;
  receive: number;
}

/** A token on its way to an account outside: the account, an e-mailed code, the result. */
export const useWalletWithdrawal = (token: TokenAmount) => {
  const { userId, withdrawFee, feesKnown, feesError, refetchFees, ...withdraw } = useWithdraw();
  const otp = useTransferOtp();
  const [step, setStep] = useState<'details' | 'otp' | 'success'>('details');
  const [account, setAccount] = useState('');
  const [memo, setMemo] = useState('');
  const [call, setCall] = useState<Call>();
  const [message, setMessage] = useState<string>();
  const [coded, setCoded] = useState<CodedWithdrawal>();
  const [pending, setPending] = useState(false);
  const runOnce = useOneAtATime();
  const latest = useLatestOnly();
  const cost = walletCost(token.amount, withdrawFee);
  // False again as soon as a confirmation fails, so the form can be changed while `confirm` still
  // reads the fees.
  const isMoving = call === 'confirmation';

  const payloadFrom = (wallet: HederaWallet | null | undefined) =>
    userId && wallet && !accountProblem(account, wallet.address)
      ? withdrawalPayload({ userId, wallet, token, account, memo, fee: cost.fee })
      : undefined;
  // Once a code was sent, the kept payload counts, even if the fee has changed since.
  const next = coded?.payload ?? payloadFrom(withdraw.wallet);
  // Nothing is looked up during or after the confirmation, or this withdrawal could be told as an
  // earlier one.
  const earlier = useEarlierTransfer(isMoving || step === 'success' ? undefined : next);

  const begin = (next: Call) => {
    setMessage(undefined);
    setCall(next);
  };

  /** Drops the code request that is under way: its withdrawal is no longer wanted. */
  const forgetAnswers = () => {
    latest.drop();
    // Without this, the dropped request would hold back the next one until its own answer came.
    runOnce.release();
    setCall(undefined);
    setMessage(undefined);
  };

  const toDetails = (why?: string) => {
    setMessage(why);
    // With `coded` gone, the next request builds its payload anew from the form and the present
    // fee.
    setCoded(undefined);
    setStep('details');
  };

  const requestCode = () =>
    runOnce(async () => {
      if (!feesKnown) return;
      const isLatest = latest.start();
      begin('code');
      const wallet = withdraw.wallet ?? (await withdraw.refetchWallet());
      // The form can change during the wait for the wallet, and then the values read at the start
      // are outdated.
      if (!isLatest()) return;
      // A further code confirms the same withdrawal as the first one.
      const payload = coded?.payload ?? payloadFrom(wallet);
      if (!userId || !payload) {
        setCall(undefined);
        // If the account itself is fine, what's missing is the wallet or the user, so the general
        // text stands in.
        setMessage(accountProblem(account, wallet?.address) ?? NO_WALLET);
        return;
      }
      const result = await otp.request(userId, payload, isLatest);
      if (!isLatest()) return;
      setCall(undefined);
      if (!result.ok) {
        setMessage(result.message);
        return;
      }
      // Fee and `receive` come from the same `cost`, so they belong together; a repeated request
      // keeps the first pair.
      setCoded(coded ?? { payload, receive: cost.receive });
      setStep('otp');
    });

  // A failed read counts as no new fee, which leaves the person at the code step.
  const hasNewFee = async ({ receive }: CodedWithdrawal): Promise<boolean> => {
    const schedule = await queryClient
      .fetchQuery({ ...agentQueries.fees(), staleTime: 0, retry: false })
      .catch(() => undefined);
    return (
      schedule !== undefined && walletCost(token.amount, schedule.fees?.withdraw_fee).receive !== receive
    );
  };

  const confirm = () =>
    runOnce(async () => {
      if (!coded || !userId) return;
      const isLatest = latest.start();
      begin('confirmation');
      // Reached in two ways: from the callback, which marks the result as pending, or from an ok
      // result with its own flag.
      const succeed = (isPending: boolean) => {
        setCall(undefined);
        setPending(isPending);
        setStep('success');
      };
      const result = await otp.confirm(userId, coded.payload, () => succeed(true));
      if (result.ok) return succeed(result.pending);
      setCall(undefined);
      setMessage(result.message);
      // The code may be sent again while the fees are read.
      runOnce.release();
      // With a new fee the server would refuse this withdrawal again, whatever the code.
      const isOver = result.restart || (result.isOutdated && (await hasNewFee(coded)));
      // After the release a new request or an edit may have taken over; going back now would wipe
      // out its state.
      if (!isOver || !isLatest()) return;
      otp.code.clear();
      toDetails(result.message);
    });

  const edit = (change: () => void) => {
    // Forgetting a confirmation that is out would hide a withdrawal that may already have gone
    // through.
    if (isMoving) return;
    forgetAnswers();
    change();
  };

  return {
    step,
    account,
    memo,
    message: message ?? earlier,
    cost,
    feesKnown,
    feesFailed: feesError !== undefined,
    refetchFees,
    coded,
    pending,
    isBusy: call !== undefined,
    isMoving,
    canConfirm: otp.code.canConfirm,
    setAccount: (text: string) => edit(() => setAccount(text)),
    setMemo: (text: string) => edit(() => setMemo(text)),
    /** Props of `OtpStep`. */
    codeStep: {
      ...otp.code.step,
      // Typing a code doesn't go through `edit`, because it changes nothing in the withdrawal the
      // code is for.
      onChangeCode: (text: string) => {
        if (isMoving) return;
        setMessage(undefined);
        otp.code.step.onChangeCode(text);
      },
    },
    requestCode,
    confirm,
    backToDetails: () =>
      edit(() => {
        otp.code.clear();
        toDetails();
      }),
  };
};
