import { useState } from 'react';
import { logger } from '@/core/logging/logger';
import { failureBody } from '@/core/errors/errorPipeline';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { pickDocuments } from '@/platform/filePicker';
import { appendFile } from '@/platform/forms';
import { haptics } from '@/platform/haptics';
import type { Country } from '@/ui/countries';
import { useMistake } from '@/ui/useMistake';
import { useBrokerApplication } from '../../data/p2pHooks';
import {
  brokerMistakes,
  brokerParts,
  EMPTY_BROKER_DETAILS,
  refusedFields,
  type BrokerDetails,
  type BrokerErrors,
  type BrokerField,
  type BrokerPapers,
} from '../rules/brokerForm';

const PAPERS = ['image/*', 'application/pdf'];
const INVALID = 422;

const formOf = async (details: BrokerDetails, papers: BrokerPapers, callingCode: string) => {
  const form = new FormData();
  for (const [name, value] of brokerParts(details, callingCode)) form.append(name, value);
  for (const field of ['proof_of_address', 'bank_statement'] as const) {
    const file = papers[field];
    if (!file) continue;
    const { uri, name, mimeType = 'image/jpeg' } = file;
    await appendFile(form, `broker[${field}]`, { uri, name, contentType: mimeType });
  }
  return form;
};

/** The application of somebody who wants to publish offers. */
export const useBrokerForm = () => {
  const { showAlert } = useScreen();
  const runOnce = useOneAtATime();
  const application = useBrokerApplication();
  const { showMistake, focusFor } = useMistake<BrokerField>();
  const [details, setDetails] = useState(EMPTY_BROKER_DETAILS);
  const [papers, setPapers] = useState<BrokerPapers>({});
  const [country, setCountry] = useState<Country>();
  const [errors, setErrors] = useState<BrokerErrors>({});

  const forget = (field: BrokerField) => setErrors((current) => ({ ...current, [field]: undefined }));

  const pickDocument = async (field: keyof BrokerPapers) => {
    try {
      const [file] = await pickDocuments(PAPERS);
      if (!file) return;
      setPapers((current) => ({ ...current, [field]: file }));
      forget(field);
    } catch (failure) {
      logger.error('Document picking error', { message: (failure as Error).message });
    }
  };

  const explain = (failure: unknown) => {
    const body = failureBody(failure);
    const refused = (failure as { status?: number }).status === INVALID ? refusedFields(body) : undefined;
    if (refused) {
      setErrors(refused.errors);
      showAlert('Validation Error', refused.first);
      return;
    }
    const told = typeof body?.error === 'string' ? body.error : '';
    showAlert('Error', told || 'An unexpected error occurred.');
  };

  const send = async () => {
    try {
      const form = await formOf(details, papers, country?.callingCodes[0] ?? '');
      await application.mutateAsync(form);
    } catch (failure) {
      explain(failure);
    }
  };

  return {
    details,
    papers,
    country,
    errors,
    focusFor,
    isSending: application.isPending,
    isSent: application.isSuccess,
    setCountry,
    pickDocument,
    handleInputChange: (field: keyof BrokerDetails, value: string) => {
      setDetails((current) => ({ ...current, [field]: value }));
      forget(field);
    },
    submit: () =>
      void runOnce(async () => {
        const found = brokerMistakes(details, papers);
        const fields = Object.keys(found) as BrokerField[];
        setErrors(found);
        showMistake(fields[0]);
        if (fields.length > 0) haptics.medium();
        else await send();
      }),
  };
};
