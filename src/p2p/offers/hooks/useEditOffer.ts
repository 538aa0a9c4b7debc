import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import type { Id } from '@/core/data/read';
import { useOneForEach } from '@/core/flow/oneForEach';
import { isPendingFailure, mayBeCarriedOut, notDone } from '@/core/flow/pendingFailure';
import { useReadLatest } from '@/core/flow/withLatest';
import { useScreen } from '@/core/navigation/useScreen';
import type { OfferDetail } from '../../data/offerRecords';
import { useEditOfferMutation } from '../../data/p2pHooks';
import { failureText } from '../../data/failureText';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import p2pRepository from '../../data/P2PRepository';
import { editsOf, isLockedMeanwhile, keepEdits, latestRequest } from '../rules/editOffer';

const UNKNOWN =
  'We do not know yet whether your changes were saved. Look at My Offers, or update the offer again.';

const LOCKED =
  'A trade has begun on this offer, so its price and limits can no longer be changed. Look at it again before you update it.';

/** The changes that a broker makes to one offer. What they leave alone follows newer records of the offer. */
export const useEditOffer = (offer: OfferDetail) => {
  const { showAlert } = useScreen();
  const { isBusy, runOnce } = useOneForEach<Id>();
  const editOffer = useEditOfferMutation();
  const { readLatest, noteLost } = useReadLatest();
  const [record, setRecord] = useState(offer);
  const [edits, setEdits] = useState(() => editsOf(offer));
  const [mistake, setMistake] = useState<string>();

  if (record !== offer) {
    setRecord(offer);
    setEdits(keepEdits(edits, record, offer));
  }

  const save = async () => {
    try {
      const now = (await readLatest(() => p2pRepository.getOfferById(offer.id))) ?? offer;
      if (isLockedMeanwhile(offer, edits, now)) {
        queryClient.setQueryData(p2pQueryKeys.offerDetail(offer.id), now);
        throw notDone(LOCKED);
      }
      await editOffer.mutateAsync({ id: offer.id, params: latestRequest(offer, edits, now) });
    } catch (failure) {
      if (mayBeCarriedOut(failure)) noteLost();
      const text = isPendingFailure(failure) ? UNKNOWN : failureText(failure);
      setMistake(text);
      showAlert('Error', text);
    }
  };

  return {
    edits,
    mistake,
    isSaving: isBusy(offer.id),
    isSaved: editOffer.isSuccess,
    change: setEdits,
    submit: () => void runOnce(offer.id, save),
  };
};
