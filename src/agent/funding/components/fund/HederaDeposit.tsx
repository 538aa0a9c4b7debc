import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import type { useAgentFund } from '@/agent/core/data/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ErrorState } from '@/ui/ErrorState';
import { QrCode } from '@/ui/QrCode';
import { CopyField } from '@/agent/core/components/CopyField';

const LINES = [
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
      {LINES.map((line, index) => (
        <View key={line} style={styles.line}>
          <View style={styles.number}>
            <Text maxFontSizeMultiplier={1.3} style={styles.numberText}>
              {index + 1}
            </Text>
          </View>
          <Text style={styles.lineText}>{line}</Text>
        </View>
      ))}
    </>
  );
};

/** The user's own address on the ledger, shown only once the wallet can hold what is sent to it. */
export const HederaDeposit = ({ fund }: { fund: ReturnType<typeof useAgentFund> }) => {
  const styles = useStyles(createStyles);
  const { wallet, usdcReady } = fund;
  const isPreparing = fund.usdcPreparing && !usdcReady;
  if (fund.isLoading || isPreparing) {
    return (
      <View aria-live="polite">
        <Spinner />
        <Text style={styles.waiting}>
          {isPreparing ? 'Preparing your wallet for USDC…' : 'Loading your wallet…'}
        </Text>
      </View>
    );
  }
  if (fund.walletError) {
    return (
      <ErrorState
        title="Couldn't load your wallet"
        message="Check your connection and try again."
        onRetry={() => void fund.refetch()}
      />
    );
  }
  if (!wallet) {
    return (
      <Text style={styles.waiting}>
        {
          "We couldn't set up your wallet yet. Pull down to try again, or contact support if it keeps happening."
        }
      </Text>
    );
  }
  if (!usdcReady) {
    return (
      <ErrorState
        title="Wallet not ready for USDC"
        message="We couldn't enable USDC on your wallet. Deposits sent now may fail."
        onRetry={() => void fund.retryUsdc()}
      />
    );
  }
  return <DepositAddress address={wallet.address} />;
};

const createStyles = themed(({ colors, borderRadius, typography }) => ({
  waiting: {
    paddingVertical: hp(1),
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: hp(2.4),
    textAlign: 'center',
  },
  code: {
    alignSelf: 'center',
    padding: 4,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },
  address: { marginVertical: hp(1.6) },
  line: { flexDirection: 'row', alignItems: 'center', gap: wp(3), marginBottom: hp(1.2) },
  number: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: colors.primaryLight,
  },
  numberText: { color: colors.primary, fontSize: typography.sizes.base, fontWeight: '700' },
  lineText: { flex: 1, color: colors.text, fontSize: typography.sizes.base, lineHeight: hp(2.3) },
}));
