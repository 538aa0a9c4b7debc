import { useState } from 'react';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useScreen } from '@/core/navigation/useScreen';
import type { OfferDetail } from '../../data/offerRecords';
import { useEditOfferMutation } from '../../data/p2pHooks';
import { failureText } from '../../data/failureText';
import { editRequest, editsOf, keepEdits, pricedAs, type OfferEdits } from '../rules/editOffer';

const UNKNOWN =
  'We do not know yet whether your changes were saved. Look at My Offers, or update the offer again.';

/**
 * The changes that a broker makes to one offer. A newer record of the offer replaces them only until something
 * was typed.
 */
export const useEditOffer = (offer: OfferDetail) => {
  const { showAlert } = useScreen();
  const runOnce = useOneAtATime();
  const editOffer = useEditOfferMutation();
  const [record, setRecord] = useState(offer);
  const [edits, setEdits] = useState(() => editsOf(offer));
  const [isEdited, setEdited] = useState(false);
  const [mistake, setMistake] = useState<string>();

  if (record !== offer) {
    setRecord(offer);
    setEdits(isEdited ? keepEdits(pricedAs(offer, edits), edits) : editsOf(offer));
  }

  const save = async () => {
    try {
      await editOffer.mutateAsync({ id: offer.id, params: editRequest(offer, edits) });
    } catch (failure) {
      const text = isPendingFailure(failure) ? UNKNOWN : failureText(failure);
      setMistake(text);
      showAlert('Error', text);
    }
  };

  return {
    edits,
    mistake,
    isSaving: editOffer.isPending,
    isSaved: editOffer.isSuccess,
    change: (edit: (current: OfferEdits) => OfferEdits) => {
      setEdited(true);
      setEdits(edit);
    },
    /** Completes the typed texts, such as a margin with its decimals, which does not count as an edit. */
    settle: setEdits,
    submit: () => void runOnce(save),
  };
};
