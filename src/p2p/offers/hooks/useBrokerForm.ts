/*
 * Keeps what is typed, picked and chosen for a broker application and sends it as one multipart
 * form. The text fields live in the checked form, while papers and country are state of their own;
 * they meet in submit, which checks details and papers together, and in send, which builds the
 * form and hands it to the mutation. A failure goes to explain, which chooses the words and then
 * where to show them: outside the form for somebody who has left it, otherwise at the refused
 * fields or in an alert.
 */
import { useState } from 'react';
import { failureBody, refusalWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { logger } from '@/core/logging/logger';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { pickDocuments } from '@/platform/filePicker';
import { appendFile } from '@/platform/forms';
import { haptics } from '@/platform/haptics';
import type { Country } from '@/ui/countries';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { useBrokerApplication } from '../../data/p2pHooks';
import {
  brokerMistakes,
  brokerParts,
  EMPTY_BROKER_DETAILS,
  refusedFields,
  type BrokerDetails,
  type BrokerField,
  type BrokerPapers,
} from '../rules/brokerForm';

const PAPERS = ['image/*', 'application/pdf'];
const INVALID = 422;

export const SENT = 'Your application has been submitted and is currently under review';

const formOf = async (details: BrokerDetails, papers: BrokerPapers, callingCode: string) => {
  const form = new FormData();
  for (const [name, value] of brokerParts(details, callingCode)) form.append(name, value);
  for (const field of ['proof_of_address', 'bank_statement'] as const) {
    const file = papers[field];
    if (!file) continue;
    const { uri, name, mimeType = 'image/jpeg' } = file;
    // Waiting for each file in turn keeps the parts in a fixed order: the texts, the proof of
    // address, then the bank statement.
    await appendFile(form, `broker[${field}]`, { uri, name, contentType: mimeType });
  }
  return form;
};

/** The application to become a broker, who may publish offers. */
export const useBrokerForm = () => {
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const runOnce = useOneAtATime();
  const application = useBrokerApplication();
  const checked = useCheckedForm<BrokerDetails, BrokerField>(EMPTY_BROKER_DETAILS);
  const { form: details, accept, recheck } = checked;
  const [papers, setPapers] = useState<BrokerPapers>({});
  const [country, setCountry] = useState<Country>();

  const pickDocument = async (field: keyof BrokerPapers) => {
    try {
      const [file] = await pickDocuments(PAPERS);
      // An empty pick ends here, so a paper chosen earlier stays in place.
      if (!file) return;
      // Built on the current papers rather than those of the render that opened the picker, so a
      // change to the other paper in the meantime is not lost.
      setPapers((current) => ({ ...current, [field]: file }));
      recheck(field);
    } catch (failure) {
      logger.error('Document picking error', failure);
    }
  };

  const explain = (failure: unknown) => {
    const body = failureBody(failure);
    // A 422 may still yield undefined, when its body is no record or holds no messages; the
    // failure is then told like any other.
    const refused = statusOf(failure) === INVALID ? refusedFields(body) : undefined;
    const told = typeof body?.error === 'string' ? body.error : '';
    // The first refused field wins, then the error text in the body, then the general words for
    // the failure. An empty text counts as none, which is why || joins the later choices.
    const reason = refused?.first ?? (told || refusalWords(failure) || 'An unexpected error occurred.');
    const hasLeft = tellAfterLeaving(
      ...undone(failure, {
        title: 'Broker Application Not Sent',
        reason,
        place: '"Create Offer" on the P2P page',
        view: () => navigationRef.navigate('BottomNavigator', { screen: 'P2P' }, { pop: true }),
      }),
    );
    if (hasLeft) return;
    if (refused) {
      accept(refused.errors, (leadToField) =>
        showAlert('Validation Error', reason, [{ text: 'OK', onPress: leadToField }]),
      );
      return;
    }
    showAlert('Error', reason);
  };

  const send = async () => {
    try {
      const form = await formOf(details, papers, country?.callingCodes[0] ?? '');
      await application.mutateAsync(form);
      // Who has come back to the form would apply again.
      tellAfterLeaving('Broker Application Sent', SENT);
    } catch (failure) {
      explain(failure);
    }
  };

  return {
    ...checked,
    handleInputChange: checked.set,
    papers,
    country,
    isSending: application.isPending,
    isSent: application.isSuccess,
    setCountry,
    pickDocument,
    submit: () =>
      void runOnce(async () => {
        // The check uses the details and papers of the render in which submit was made, the same
        // values that send then puts into the form.
        if (accept(brokerMistakes(details, papers))) await send();
        else haptics.medium();
      }),
  };
};
