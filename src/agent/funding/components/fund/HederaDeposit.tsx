import { Text, View } from 'react-native';
import type { useAgentFund } from '@/agent/core/data/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ErrorState } from '@/ui/ErrorState';
import { QrCode } from '@/ui/QrCode';
import { useCopyMark } from '@/ui/useCopyMark';
import { Spinner } from '@/agent/core/components/Spinner';

const MARK_MS = 2000;

const LINES = [
  'Copy the address or scan the QR code.',
  'Send USDC on the Hedera network.',
  'Your balance updates in about 5-15 minutes.',
];

const DepositAddress = ({ address }: { address: string }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { isCopied, copy } = useCopyMark(MARK_MS);
  return (
    <>
      <View style={styles.code}>
        <QrCode value={address} size={wp(42)} label="QR code of your deposit address" />
      </View>
      <Pressable
        role="button"
        aria-label="Copy deposit address"
        style={styles.address}
        onPress={() => void copy(address)}
      >
        <Text selectable style={styles.addressText}>
          {address}
        </Text>
        <Ionicons
          name={isCopied ? 'checkmark' : 'copy-outline'}
          size={20}
          color={isCopied ? colors.success : colors.primary}
        />
      </Pressable>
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

const createStyles = themed(({ colors, borderRadius }) => ({
  waiting: {
    paddingVertical: hp(1),
    color: colors.textMuted,
    fontSize: hp(1.7),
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
  address: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 52,
    marginVertical: hp(1.8),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1),
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  addressText: { flex: 1, color: colors.text, fontSize: hp(1.8), fontWeight: '700' },
  line: { flexDirection: 'row', alignItems: 'center', gap: wp(3), marginBottom: hp(1.2) },
  number: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: colors.primaryLight,
  },
  numberText: { color: colors.primary, fontSize: hp(1.5), fontWeight: '700' },
  lineText: { flex: 1, color: colors.text, fontSize: hp(1.6), lineHeight: hp(2.3) },
}));
