/*
 * Gives `EarningSteps` the texts for referred businesses; `as const` makes them the tuple of
 * exactly three that it asks for.
 */
import { EarningSteps } from './EarningSteps';

const STEPS = [
  'Share your referral link or code with Stores and Businesses.',
  'Ensure they verify and create their QuimbelSarnix Business account.',
  'When the referred Business Account reports a minimum transaction volume of at least $1,000.00 you will receive a $10 credit.',
] as const;

export const BusinessReferralSteps = () => <EarningSteps steps={STEPS} />;
