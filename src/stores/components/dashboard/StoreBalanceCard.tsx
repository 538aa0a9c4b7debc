import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { formatCurrency } from '@/ui/format';
import { LargeSum } from '@/ui/LargeSum';
import type { IconName } from '@/ui/QSTextButton';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useStoreDashboardStyles } from './useStoreDashboardStyles';

interface BalanceActionProps {
  label: string;
  icon: IconName;
  color: string;
  onPress: () => void;
}

const BalanceAction = ({ label, icon, color, onPress }: BalanceActionProps) => {
  const styles = useStoreDashboardStyles();
  return (
    <TouchableOpacity
      role="button"
      style={[styles.action, { backgroundColor: `${color}1A` }]}
      onPress={onPress}
    >
      <Ionicons name={icon} size={20} color={color} />
      <Text style={[styles.actionText, { color }]}>{label}</Text>
    </TouchableOpacity>
  );
};

interface StoreBalanceCardProps {
  /** Nothing while it is being read. */
  balance: Amount | undefined;
  /** The person's own currency, once it is known, and its units for one dollar; nothing without a store. */
  local: { currency?: string; rate: number } | undefined;
  onSend: () => void;
  onWithdraw: () => void;
}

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
          <LargeSum text={`$${formatCurrency(balance)}`} size={hp(3.6)} width={wp(76)} />
        )}
      </View>
      {local ? (
        <Text style={styles.local}>
          {isKnown ? `${local.currency} ${formatCurrency(Number(balance) * local.rate)}` : ' '}
        </Text>
      ) : null}
      <View style={styles.actions}>
        <BalanceAction label="Send" icon="arrow-up" color={colors.primary} onPress={onSend} />
        <BalanceAction
          label="Withdraw"
          icon="arrow-down"
          color={colors.warnignTextDark}
          onPress={onWithdraw}
        />
      </View>
    </View>
  );
};
