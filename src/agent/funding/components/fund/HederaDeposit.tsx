import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import type { useAgentFund } from '@/agent/core/data/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ErrorState } from '@/ui/ErrorState';
import { QrCode } from '@/ui/QrCode';
import { CopyField } from '@/agent/core/components/CopyField';
import { useTexts } from '@/agent/core/components/texts';
import { NumberedSteps } from '../NumberedSteps';

const STEPS = [
  'Copy the address or scan the QR code.',
  'Send USDC on the Hedera network.',
  'Your balance updates in about 5-15 minutes.',
];

const DepositAddress = ({ address }: { address: string }) => {
  const styles = useStyles(createStyles);
  return (
    <>
      <View style={styles.code}>
        <QrCode value={address} size={wp(42)} label="QR code of your deposit address" />
      </View>
      <View style={styles.address}>
        <CopyField what="deposit address" value={address} />
      </View>
      <NumberedSteps steps={STEPS} />
    </>
  );
};

/** The user's own address on the ledger, shown only once the wallet can hold what is sent to it. */
export const HederaDeposit = ({ fund }: { fund: ReturnType<typeof useAgentFund> }) => {
  const texts = useTexts();
  const { wallet, usdcReady } = fund;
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
  if (!wallet) {
    return (
      <Text style={texts.lead}>
        {
          "We couldn't set up your wallet yet. Pull down to try again, or contact support if it keeps happening."
        }
      </Text>
    );
  }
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

const createStyles = themed(({ colors, borderRadius }) => ({
  code: {
    alignSelf: 'center',
    padding: 4,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },
  address: { marginVertical: hp(1.6) },
}));
