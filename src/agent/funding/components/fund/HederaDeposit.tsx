/*
 * Takes the fund data through a chain of early returns and shows the deposit address, with QR code
 * and steps, when nothing stands in the way. The order is loading or preparing, failed load,
 * missing wallet, USDC not ready, and last the address, so each check can rely on those before it.
 */
import { View } from 'react-native';
import { CopyField } from '@/agent/core/components/CopyField';
import { Spinner } from '@/agent/core/components/Spinner';
import type { useAgentFund } from '@/agent/core/data/hooks';
import { wp } from '@/core/theme/size';
import { ErrorState } from '@/ui/ErrorState';
import { QrCode } from '@/ui/QrCode';
import { NumberedSteps } from '../NumberedSteps';
import { useUsdcStyles } from '../usdc/useUsdcStyles';

const STEPS = [
  'Copy the address or scan the QR code.',
  'Send USDC on the Hedera network.',
  'Your balance updates in about 5-15 minutes.',
];

const DepositAddress = ({ address }: { address: string }) => {
  const styles = useUsdcStyles();
  return (
    <View style={styles.block}>
      <View style={styles.code}>
        <QrCode value={address} size={wp(42)} label="QR code of your deposit address" />
      </View>
      <CopyField what="deposit address" value={address} />
      <NumberedSteps steps={STEPS} />
    </View>
  );
};

/** The user's own address on the ledger, shown only once the wallet can hold what is sent to it. */
export const HederaDeposit = ({ fund }: { fund: ReturnType<typeof useAgentFund> }) => {
  const { wallet, usdcReady } = fund;
  // A `usdcPreparing` that is still true once `usdcReady` has turned true does not count, so it
  // can't hide an address that is ready for use.
  const isPreparing = fund.usdcPreparing && !usdcReady;
  if (fund.isLoading || isPreparing) {
    return <Spinner text={isPreparing ? 'Preparing your wallet for USDC…' : 'Loading your wallet…'} />;
  }
  if (fund.walletError) {
    return (
      <ErrorState
        isPart
        title="Couldn't load your wallet"
        message="Check your connection and try again."
        onRetry={() => void fund.refetch()}
      />
    );
  }
  // No error and yet no wallet. From here on `wallet` is narrowed to a value, which the last
  // return needs for `wallet.address`.
  if (!wallet) {
    return (
      <ErrorState
        isPart
        title="We couldn't set up your wallet yet."
        message="Pull down to try again, or contact support if it keeps happening."
        onRetry={() => void fund.refetch()}
      />
    );
  }
  // The address is known by now but held back, because a transfer sent at this point may fail. The
  // wallet itself has loaded, so the retry goes to `retryUsdc` and not to `refetch`.
  if (!usdcReady) {
    return (
      <ErrorState
        isPart
        title="Wallet not ready for USDC"
        message="We couldn't enable USDC on your wallet. Deposits sent now may fail."
        onRetry={() => void fund.retryUsdc()}
      />
    );
  }
  return <DepositAddress address={wallet.address} />;
};
