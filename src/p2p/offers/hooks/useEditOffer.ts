/*
 * Holds the edits of one offer and carries them over whenever a newer record arrives. Submit runs
 * send through the save of the form base: it reads the latest record, builds the request against
 * it, stops if the offer was locked in the meantime, and otherwise saves and patches the cached
 * record. A failure ends up both in the mistake and in an alert.
 */
import { useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import { useFormBase } from '@/core/flow/formBase';
import { isPendingFailure, notDone } from '@/core/flow/pendingFailure';
import { readLatest } from '@/core/flow/withLatest';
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
  const editOffer = useEditOfferMutation();
  const recordKey = p2pQueryKeys.offerDetail(offer.id);
  const { base, setBase, isSaving, isSending, save } = useFormBase(recordKey, offer);
  const [record, setRecord] = useState(offer);
  const [edits, setEdits] = useState(() => editsOf(offer));
  const [mistake, setMistake] = useState<string>();

  // Setting state while rendering makes React render again before anything is shown, so old edits
  // do not appear beside a new record. Storing the record first in this branch is what ends the
  // repetition.
  if (record !== offer) {
    setRecord(offer);
    // The edits are worked out with the base as it stood before the next line moves it.
    setEdits(keepEdits(edits, base, offer));
    if (base) setBase(offer);
  }

  const send = async () => {
    // Without a latest record, the one that the form was given serves instead.
    const now = (await readLatest(() => p2pRepository.getOfferById(offer.id))) ?? offer;
    const params = latestRequest(offer, edits, now, base);
    if (isLockedMeanwhile(offer, now, params)) {
      // The newer record goes into the cache before the throw, so the screen can show the state
      // that stopped the save. Nothing has been sent at this point.
      queryClient.setQueryData(recordKey, now);
      throw notDone(LOCKED);
    }
    // The cache is patched once this succeeds. An entry that is absent stays absent, because the
    // updater then returns undefined.
    await editOffer.mutateAsync({ id: offer.id, params });
    // Who opens it again at once would find it as it was.
    queryClient.setQueryData<OfferDetail>(
      recordKey,
      (current) =>
        current && {
          ...now,
          margin: params.margin,
          rangeMin: params.range_min,
          rangeMax: params.range_max,
          offerTerms: params.offer_terms,
          isFixedPrice: params.is_fixed_price,
          fixedPrice: params.fixed_price,
        },
    );
  };

  const submit = async () => {
    try {
      await save(send);
    } catch (failure) {
      // A pending failure leaves the outcome open, so the text must not say that the save failed.
      const text = isPendingFailure(failure) ? UNKNOWN : failureText(failure);
      setMistake(text);
      showAlert('Error', text);
    }
  };

  return {
    edits,
    mistake,
    isSaving,
    isSending,
    isSaved: editOffer.isSuccess,
    change: setEdits,
    submit: () => void submit(),
  };
};
