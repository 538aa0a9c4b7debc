import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { CardButton } from '@/ui/CardButton';
import { formatCurrency } from '@/ui/format';
import { LargeSum } from '@/ui/LargeSum';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useStoreDashboardStyles } from './useStoreDashboardStyles';

interface StoreBalanceCardProps {
  /** Nothing while the balance is being read, and null when it could not be. */
  balance: Amount | null | undefined;
  /**
   * The person's own currency, once it is known, and how many units of it one dollar is; nothing without a
   * store.
   */
  local: { currency?: string; rate: number } | undefined;
  onSend: () => void;
  onWithdraw: () => void;
}

/** An unknown amount is a dash: "$0.00" would look like lost money. */
const written = (amount: Amount | null) => (amount === null ? '—' : formatCurrency(amount));

/** What the chosen store can spend. */
export const StoreBalanceCard = ({ balance, local, onSend, onWithdraw }: StoreBalanceCardProps) => {
  const styles = useStoreDashboardStyles();
  const { colors } = useTheme();
  const isKnown = balance !== undefined && local?.currency;
  return (
    <View style={[styles.card, styles.balance]}>
      <View style={styles.badge}>
        <Ionicons name="storefront-outline" size={28} color={colors.primary} />
      </View>
      <Text style={styles.label}>Available Balance</Text>
      <View style={styles.sumLine}>
        {balance === undefined ? (
          <SkeletonBone width={wp(36)} height={hp(3)} />
        ) : (
          <LargeSum
            text={balance === null ? '—' : `$${formatCurrency(balance)}`}
            size={hp(3.6)}
            width={wp(76)}
          />
        )}
      </View>
      {local ? (
        <Text style={styles.local}>
          {isKnown ? `${local.currency} ${written(balance && Number(balance) * local.rate)}` : ' '}
        </Text>
      ) : null}
      <View style={styles.actions}>
        <CardButton title="Send" icon="arrow-up" buttonStyle={styles.action} onPress={onSend} />
        <CardButton
          tone="warning"
          title="Withdraw"
          icon="arrow-down"
          buttonStyle={styles.action}
          onPress={onWithdraw}
        />
      </View>
    </View>
  );
};
