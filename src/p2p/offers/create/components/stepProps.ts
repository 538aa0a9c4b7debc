import type { OfferDraft } from '../rules/offerDraft';
import type { OfferField } from '../rules/offerSteps';

export interface StepProps {
  draft: OfferDraft;
  change: (update: (draft: OfferDraft) => OfferDraft) => void;
  /** What a field takes to be led to. */
  focusFor: (field: OfferField) => object | undefined;
}
