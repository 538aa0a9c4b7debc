import type { FeeConfig } from '@/agent/core/data/records/ledger';
import type { UsdcChain } from '@/agent/core/data/records/payments';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

interface UsdcOwnAddressDepositProps {
  userId: string;
  chain: UsdcChain;
  fee?: FeeConfig;
}

export const UsdcOwnAddressDeposit = (_props: UsdcOwnAddressDepositProps) => <UnbuiltScreen />;
