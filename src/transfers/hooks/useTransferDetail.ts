import { useCallback, useState } from 'react';
import { noAnswer, type Id } from '@/core/data/read';
import { report } from '@/core/errors/reported';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { logger } from '@/core/logging/logger';
import { useRouteParams } from '@/core/navigation/hooks';
import { useWhenSeen } from '@/core/navigation/useWhenSeen';
import { cryptoTransferApi } from '../data/cryptoTransferApi';
import { idOfTransfer, type ShownTransfer } from '../rules/transferDetail';

type Params = { item?: ShownTransfer; transferId?: Id; isMailUncertain?: boolean } | undefined;

const idIn = (params: Params) => String(idOfTransfer(params?.item) ?? params?.transferId ?? '');

/**
 * The transfer that the screen was opened for, read again whenever the person comes back to it. Until it was
 * read, and where it cannot be, the record that the caller passed along is shown.
 */
export const useTransferDetail = () => {
  const params: Params = useRouteParams<'AccountActivityDetails'>();
  const id = idIn(params);
  const [loaded, setLoaded] = useState<{ id: string; transfer: ShownTransfer }>();
  const [isLoading, setLoading] = useState(true);
  const latest = useLatestOnly();

  const load = useCallback(async () => {
    const wantedId = idIn(params);
    const isWanted = latest.start();
    if (!wantedId) {
      logger.error('No transfer ID provided');
      setLoading(false);
      return;
    }
    setLoading(true);
    try {
      const transfer = await cryptoTransferApi.getTransferDetails(wantedId);
      if (!transfer.id) throw noAnswer();
      if (isWanted()) setLoaded({ id: wantedId, transfer });
    } catch (failure) {
      report('Error fetching transfer details:', failure);
    }
    if (isWanted()) setLoading(false);
  }, [params, latest]);

  // The link that confirms a transfer is opened outside the app.
  useWhenSeen(load);

  return {
    transfer: loaded && loaded.id === id ? loaded.transfer : params?.item,
    isMailUncertain: params?.isMailUncertain,
    isLoading,
    retry: id ? () => void load() : undefined,
  };
};
