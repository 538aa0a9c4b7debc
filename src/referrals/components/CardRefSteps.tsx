/*
 * Gives `EarningSteps` the texts for referred card users, in the order in which they are numbered
 * and given icons.
 */
import { EarningSteps } from './EarningSteps';

const STEPS = [
  'Share your referral link or code with friends and family.',
  'Ensure they verify and fund their QuimbelSarnix account.',
  'When the referred user applies for and activates a USD debit card, you will receive a $10 credit.',
] as const;

export const CardRefSteps = () => <EarningSteps steps={STEPS} />;
