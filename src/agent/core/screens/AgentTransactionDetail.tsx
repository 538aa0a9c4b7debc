/*
 * Shows one transaction in full, taken from the route parameters and not fetched again. The screen
 * settles on a token symbol first and gives it to both the headline and the lines of facts, so the
 * two agree. Below them come the transaction ID, which can be copied, and a link to the explorer;
 * both depend on the transaction having an ID.
 */
import { ScrollView, StatusBar, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openInAppBrowser } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CopyButton } from '@/ui/CopyButton';
import { FactRow } from '@/ui/FactRow';
import { LargeSum } from '@/ui/LargeSum';
import { useCardStyle } from '../components/cardStyle';
import { amountColor, useTransactionIcon } from '../components/transactionLook';
import type { AgentTransaction } from '../data/records/history';
import { useTokenSymbol } from '../hooks/useTokenSymbol';
import {
  explorerUrl,
  formatTransactionAmount,
  hasExplorerLink,
  statusLabel,
  statusTone,
  transactionTitle,
} from '../rules/history';
import { transactionLines } from '../rules/transactionDetail';
import { useTexts } from '../components/texts';
import { PageTitle } from '../components/PageTitle';

/**
 * The top of the page: icon, title, amount and status. It expects a symbol that is already settled
 * and does not repeat the fallback of its parent.
 */
const Hero = ({ transaction, symbol }: { transaction: AgentTransaction; symbol: string }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const icon = useTransactionIcon(transaction);
  // The formatter takes the lookup as well as the settled symbol. The hook is called inside the
  // arguments, but on every render, so the order of hooks holds. The finished text is also passed
  // to amountColor, which may give no colour; the normal text colour then applies.
  const amount = formatTransactionAmount(transaction, symbol, useTokenSymbol());
  return (
    <View style={styles.hero}>
      <View style={styles.icon}>
        <Ionicons name={icon.name} size={wp(8)} color={icon.color} />
      </View>
      <Text style={[texts.lead, styles.kind]}>{transactionTitle(transaction)}</Text>
      <LargeSum
        text={amount}
        size={hp(3.2)}
        style={[styles.amount, { color: amountColor(transaction, amount) ?? colors.text }]}
      />
      <Text style={[texts.strong, { color: STATUS_COLORS[statusTone(transaction.status)] }]}>
        {statusLabel(transaction)}
      </Text>
    </View>
  );
};

/** One movement of money in full. */
export const AgentTransactionDetail = () => {
  const navigation = useAppNavigation();
  // The transaction is the one that was handed over at the tap. A later refetch of the history
  // does not change it here, so a new status shows once the row is opened again.
  const { transaction, symbol: shown } = useRouteParams<'AgentTransactionDetail'>();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // Needed for more than the fallback below: transactionLines receives the lookup too.
  const symbolFor = useTokenSymbol();
  // The list may have been tapped before it knew the symbols.
  const symbol = shown || symbolFor(transaction.tokenId ?? '');
  const card = useCardStyle();
  // As a constant, its check for a value still holds for TypeScript inside the onPress closure,
  // where explorerUrl needs it.
  const { transactionId } = transaction;
  // The labels serve as React keys, so transactionLines has to give each line a different one. The
  // ID is cut in the middle on screen, while CopyButton receives it whole. The link needs both an
  // ID and the consent of hasExplorerLink. If the browser fails to open, the rejection is
  // swallowed and the tap has no effect.
  return (
    <SafeAreaView style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <PageTitle title="Transaction" icon="arrow-back" onBack={() => navigation.goBack()} />
      <ScrollView contentContainerStyle={styles.content}>
        <Hero transaction={transaction} symbol={symbol} />
        <View style={[card, styles.card]}>
          {transactionLines(transaction, symbol, symbolFor).map(([label, value]) => (
            <FactRow key={label} selectable label={label} value={value} />
          ))}
          {transactionId ? (
            <CopyButton what="transaction ID" text={transactionId}>
              <FactRow
                label="Transaction ID"
                value={transactionId}
                numberOfLines={1}
                ellipsizeMode="middle"
              />
            </CopyButton>
          ) : null}
        </View>
        {transactionId && hasExplorerLink(transaction) ? (
          <TouchableOpacity
            role="link"
            style={styles.explorer}
            onPress={() => void openInAppBrowser(explorerUrl(transactionId)).catch(() => undefined)}
          >
            <Ionicons name="open-outline" size={hp(2.2)} color={colors.primary} />
            <Text style={texts.link}>View on HashScan</Text>
          </TouchableOpacity>
        ) : null}
      </ScrollView>
    </SafeAreaView>
  );
};

/**
 * The icon's circle depends on its radius, wp(8), being half its side, wp(16). The explorer link
 * uses a minimum height, so larger text can stretch it instead of being clipped.
 */
const createStyles = themed(({ colors }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  content: { paddingHorizontal: wp(5), paddingBottom: hp(4) },
  hero: { alignItems: 'center', paddingVertical: hp(3) },
  icon: {
    width: wp(16),
    height: wp(16),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: wp(8),
    backgroundColor: colors.surfaceAlt,
  },
  kind: { marginTop: hp(1.5) },
  amount: { marginVertical: hp(0.5) },
  card: {
    paddingHorizontal: wp(4),
    paddingVertical: hp(0.8),
  },
  explorer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wp(2),
    minHeight: 50,
    marginTop: hp(2),
    borderWidth: 1.5,
    borderColor: colors.primary,
    borderRadius: 14,
  },
}));
