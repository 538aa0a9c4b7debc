import { StepHeading } from '@/agent/core/components/wizard/StepHeading';
import type { useAgentFund } from '@/agent/core/data/hooks';
import { networkLabel, type FundNetwork } from '../../rules/fundWizard';
import { UsdcOwnAddressDeposit } from '../usdc/UsdcOwnAddressDeposit';
import { HederaDeposit } from './HederaDeposit';

interface DepositStepProps {
  network: FundNetwork;
  fund: ReturnType<typeof useAgentFund>;
  /** Told whether a confirmation is on its way. */
  onMoving: (isMoving: boolean) => void;
}

/** The other networks tell theirs with the address: not everybody has a lasting one there. */
const HEDERA_HINT = 'Send to your own Hedera address below. It stays USDC.';

/** Where USDC from an outside wallet goes. */
export const DepositStep = ({ network, fund, onMoving }: DepositStepProps) => {
  const { userId, usdcDepositFee } = fund;
  return (
    <>
      <StepHeading
        title={`Send USDC on ${networkLabel(network)}`}
        hint={network === 'hedera' ? HEDERA_HINT : undefined}
      />
      {network === 'hedera' ? <HederaDeposit fund={fund} /> : null}
      {network !== 'hedera' && userId ? (
        <UsdcOwnAddressDeposit
          key={`${userId} ${network}`}
          userId={userId}
          chain={network}
          fee={usdcDepositFee}
          onMoving={onMoving}
        />
      ) : null}
    </>
  );
};
