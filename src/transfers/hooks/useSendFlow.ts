import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import { amount, isRow, text, type Amount } from '@/core/data/read';
import { failureBody, refusalWords } from '@/core/errors/errorPipeline';
import { useLatestOnly } from '@/core/flow/latestOnly';
import type { CryptoTransferPreview, CryptoTransferRequest } from '../data/cryptoTransferRecords';
import { transactionQueryKeys } from '../data/transactionQueryKeys';
import type { TransferInput } from '../rules/transferInput';
import type { TransferStrategy } from '../rules/transferStrategies';

interface SendFlowOptions extends TransferInput {
  strategy: TransferStrategy;
  previewMutation: { mutateAsync: (request: CryptoTransferRequest) => Promise<CryptoTransferPreview> };
  resendMutation: { mutate: (id: string) => void };
}

interface Figures {
  fees?: Amount;
  destination_amount?: Amount;
  first_time_withdrawal_fee?: Amount;
}

const figuresIn = (estimate: unknown): Figures =>
  isRow(estimate)
    ? {
        fees: amount(estimate.fees),
        destination_amount: amount(estimate.destination_amount),
        first_time_withdrawal_fee: amount(estimate.first_time_withdrawal_fee),
      }
    : {};

/** Why there is no preview, in the server's own words if it has any. */
const reasonOf = (failure: unknown): string => {
  const errors = failureBody(failure)?.errors;
  const first = Array.isArray(errors) ? errors[0] : undefined;
  return (
    (isRow(first) && (text(first.detail) || text(first.error))) || refusalWords(failure) || 'SERVER_ERROR'
  );
};

/** A preview creates the transfer on the server, also when nobody waits for its answer any more. */
const readHistories = () => void queryClient.refetchQueries({ queryKey: transactionQueryKeys.activity() });

const useSendFlow = ({
  dashboard,
  form,
  meta,
  strategy,
  previewMutation,
  resendMutation,
}: SendFlowOptions) => {
  const latest = useLatestOnly();
  const [preview, showPreview] = useState(false);
  const [isPreviewing, setPreviewing] = useState(false);
  const [previewData, setPreviewData] = useState<CryptoTransferPreview>();
  const [figures, setFigures] = useState<Figures>({});

  /** Answers a `TransferErrorCode` or the server's reason, and nothing when there is a preview to show. */
  const previewTransfer = async (): Promise<string | undefined> => {
    const isWanted = latest.start();
    setPreviewing(true);
    try {
      const input = { dashboard, form, meta };
      const code = await strategy.validate(input);
      if (code) return isWanted() ? code : undefined;
      const answer = await previewMutation.mutateAsync(strategy.buildPayload(input)).finally(readHistories);
      if (!isWanted()) return undefined;
      setPreviewData(answer);
      setFigures(answer);
      showPreview(true);
      return undefined;
    } catch (failure) {
      if (!isWanted()) return undefined;
      setFigures(figuresIn(failureBody(failure)?.estimate));
      return reasonOf(failure);
    } finally {
      if (isWanted()) setPreviewing(false);
    }
  };

  return {
    preview,
    previewData,
    fee: Number(figures.fees ?? 0),
    netAmount: Number(figures.destination_amount ?? 0),
    oneTimeFee: Number(figures.first_time_withdrawal_fee ?? 0),
    /** Whether the answer to a preview is awaited that is still wanted. */
    isPreviewing,
    previewTransfer,
    submit: () => {
      if (previewData?.transfer_id) resendMutation.mutate(previewData.transfer_id);
    },
    /** Shows or hides the preview. The answer to one that is under way is dropped. */
    setPreview: (isPreviewed: boolean) => {
      latest.drop();
      setPreviewing(false);
      showPreview(isPreviewed);
    },
    /** Clears the fees and sums of the last preview, which do not hold for another currency. */
    forgetFigures: () => setFigures({}),
  };
};

export type TransferFlow = ReturnType<typeof useSendFlow>;

/** Sends go the same way: the server prices and creates the transfer, then mails the link that carries it out. */
export const useSendPaymentFlow = useSendFlow;

/** The flow for sends of crypto, which may cost a one-time fee as well. */
export const useSendCryptoFlow = useSendFlow;
