import type { OfferDraft } from '../rules/offerDraft';

export interface StepProps {
  draft: OfferDraft;
  change: (update: (draft: OfferDraft) => OfferDraft) => void;
}
