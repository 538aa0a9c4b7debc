import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import { networkLabel, type FundNetwork } from '../../rules/fundWizard';

/** Stands over all that there is to do for a deposit of USDC, and goes once it was received. */
export const DepositHeading = ({ chain, hint }: { chain: FundNetwork; hint?: string }) => (
  <StepHeading title={`Send USDC on ${networkLabel(chain)}`} hint={hint} />
);
