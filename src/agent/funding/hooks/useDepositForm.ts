import { useState } from 'react';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { depositPrefill, lateDetails, type DepositPrefill } from '../rules/depositPrefill';
import { useDepositPrefill } from './useDepositPrefill';

const NOTHING_KNOWN = depositPrefill(undefined, undefined);

/**
 * The form of a partner, which `startOf` fills with what is known of the person, and the wallet that a deposit goes to.
 * What comes once the form is shown changes nothing that stands there.
 */
export const useDepositForm = <Form extends object, Place extends string>(
  startOf: (known: DepositPrefill) => Form,
) => {
  const { prefill, walletLoading, userId, walletAddress, refetchWallet } = useDepositPrefill();
  const start = startOf(prefill ?? NOTHING_KNOWN);
  const checked = useCheckedForm<Form, Place>(start);
  const [known, setKnown] = useState<Form>();
  if (prefill && !walletLoading && JSON.stringify(known) !== JSON.stringify(start)) {
    setKnown(start);
    checked.fill(known ? lateDetails(checked.form, start) : start);
  }

  return {
    ...checked,
    userId,
    walletAddress,
    refetchWallet,
    // Read again later, the details no longer hold the form back.
    isPreparing: !known || walletLoading,
  };
};
