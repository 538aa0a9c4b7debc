/*
 * Reads how far a person's identity check is and offers the two steps that move it on: sending
 * details and scanning documents. Both reads sit under one query key, from which the returned
 * stage is derived. Each step writes through the repository and then has that key read again, so
 * the stage follows the server. Failed details are thrown to the caller, while the scan reports
 * through `error` and `notice`.
 */
import { skipToken, useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf, useAgentUserId } from '@/agent/core/data/hooks';
import { queryClient, readAgainAndWait } from '@/core/data/queryClient';
import { userQueryKeys } from '@/core/data/userQueryKeys';
import type { KycDetails } from '@/core/data/userRecords';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { readAfter } from '@/core/flow/readAfter';
import { logger } from '@/core/logging/logger';
import { useScreen } from '@/core/navigation/useScreen';
import { launchIdentityCheck } from '@/platform/identityCheck';
import { verificationRepository } from '../data/verification';
import {
  kycDetailsPayload,
  sdkOutcome,
  verificationStage,
  type VerificationSummary,
} from '../rules/verification';

export const verificationKeys = {
  state: (userId: string | null | undefined) => ['agents', 'verification', userId ?? '__anon__'] as const,
};

interface VerificationState {
  hasDetails: boolean;
  record: VerificationSummary | null;
}

/**
 * Both answers are needed for a stage, so if either read fails, the whole query fails.
 */
const readState = async (): Promise<VerificationState> => {
  const [hasDetails, record] = await Promise.all([
    verificationRepository.hasDetails(),
    verificationRepository.getVerification(),
  ]);
  return { hasDetails, record };
};

/** How far the check of the person's identity is, and the two steps that the person takes. */
export const useAgentVerification = () => {
  const userId = useAgentUserId().data;
  const queryKey = verificationKeys.state(userId);
  // Until the user id is known nothing is fetched, and `loading` below stays true for that time.
  const query = useQuery({
    queryKey,
    queryFn: userId ? readState : skipToken,
  });
  const runOnce = useOneAtATime();
  const { whenInFront } = useScreen();
  const [launching, setLaunching] = useState(false);
  const [error, setError] = useState<string | null>(null);
  const [notice, setNotice] = useState<string | null>(null);

  // The scan waits for this promise, so `launching` lasts until the read is over; `submitDetails`
  // does not wait.
  const refreshStage = () => {
    // Legacy mode keeps the same records under keys of its own, and reads them when it is opened.
    void queryClient.invalidateQueries({ queryKey: userQueryKeys.all, refetchType: 'none' });
    return readAgainAndWait(queryKey);
  };

  const submitDetails = async (form: KycDetails) => {
    try {
      await verificationRepository.submitDetails(kycDetailsPayload(form));
    } catch (failure) {
      readAfter(failure, queryKey);
      throw failure;
    }
    // Shows the details as given before the server is read again. Where nothing was read yet, the
    // updater returns undefined and the cache stays as it is.
    queryClient.setQueryData<VerificationState>(queryKey, (state) => state && { ...state, hasDetails: true });
    void refreshStage();
  };

  const scanDocuments = async (owner: string) => {
    // Asks the server rather than the cache, since the id and status have to be current when the
    // check starts.
    const record = await verificationRepository.getVerification();
    const id = record?.externalUserId;
    if (!id) {
      setError("We couldn't start verification yet. Pull down to refresh and try again.");
      return;
    }
    // The same function fetches the first token and is handed on to the check for later ones.
    const renewToken = () => verificationRepository.getSdkToken(owner, id);
    const accessToken = await renewToken();
    // Someone who went back meanwhile does not want the camera to open.
    await new Promise<void>(whenInFront);
    const result = await launchIdentityCheck({
      accessToken,
      renewToken,
      locale: 'en',
      onStatusChanged: (status, previous) => logger.debug(`Sumsub status: ${previous} -> ${status}`),
    });
    // The status from before the launch tells whether this is another try after a rejection.
    // `true` stands for the details, because a record with an external id counts as having them.
    const outcome = sdkOutcome(result, verificationStage(true, record.status) === 'rejected');
    if (outcome === 'submitted') {
      // By now the check itself has ended as submitted, so a failure to record that is dropped and
      // the person still gets the notice.
      await verificationRepository.markSubmitted(id).catch(() => undefined);
      setNotice("Documents sent. We'll let you know once they're reviewed.");
    } else if (outcome === 'failed') {
      setError("Verification didn't finish. Try again, or contact support if it keeps happening.");
    }
    await refreshStage();
  };

  const startDocuments = () =>
    runOnce(async () => {
      // Leaves before any state changes, so `launching` cannot get stuck.
      if (!userId) return;
      setError(null);
      setNotice(null);
      setLaunching(true);
      try {
        await scanDocuments(userId);
      } catch (failure) {
        // A 403 gets words of its own, as checking the connection would not help there.
        setError(
          statusOf(failure) === 403
            ? "Verification isn't available in this version of the app."
            : "We couldn't open verification. Check your connection and try again.",
        );
      }
      setLaunching(false);
    });

  // Without data the stage is null. With `hasDetails` false but an external id on the record, the
  // details still count as given.
  const { data } = query;
  return {
    stage: data
      ? verificationStage(
          data.hasDetails || Boolean(data.record?.externalUserId),
          data.record?.status ?? null,
        )
      : null,
    loading: !userId || query.isLoading,
    loadError: failureOf(query),
    reading: { ...query, isOutdated: query.isRefetchError },
    refresh: () => query.refetch(),
    submitDetails,
    startDocuments,
    launching,
    error,
    notice,
  };
};
