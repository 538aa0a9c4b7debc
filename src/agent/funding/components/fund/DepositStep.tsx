import type { useAgentFund } from '@/agent/core/data/hooks';
import { type FundNetwork } from '../../rules/fundWizard';
import { UsdcOwnAddressDeposit } from '../usdc/UsdcOwnAddressDeposit';
import { DepositHeading } from '../usdc/DepositHeading';
import { HederaDeposit } from './HederaDeposit';

interface DepositStepProps {
  network: FundNetwork;
  fund: ReturnType<typeof useAgentFund>;
  /** Called with true when a confirmation has left, and with false when it has ended. */
  onMoving: (isMoving: boolean) => void;
}

/** Only this network has its hint here: on the others it depends on whether the user has a lasting address. */
const HEDERA_HINT = 'Send to your own Hedera address below. It stays USDC.';

/** Shows the address for USDC from an outside wallet. */
export const DepositStep = ({ network, fund, onMoving }: DepositStepProps) => {
  const { userId, usdcDepositFee } = fund;
  if (network === 'hedera') {
    return (
      <>
        <DepositHeading chain={network} hint={HEDERA_HINT} />
        <HederaDeposit fund={fund} />
      </>
    );
  }
  return userId ? (
    <UsdcOwnAddressDeposit
      key={`${userId} ${network}`}
      userId={userId}
      chain={network}
      fee={usdcDepositFee}
      onMoving={onMoving}
    />
  ) : (
    <DepositHeading chain={network} />
  );
};
