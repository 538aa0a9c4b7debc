import type { PropsWithChildren, ReactNode } from 'react';
import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { DashboardStyles } from '../home/useDashboardStyles';

export interface BalanceActions {
  onViewAllAssets?: () => void;
  onSendPayment?: () => void;
  onReceivePayment?: () => void;
}

interface BalanceFrameProps extends BalanceActions {
  styles: DashboardStyles;
  picker: ReactNode;
  eye: ReactNode;
  disabled: boolean;
  isFaded?: boolean;
}

/** The balance card around its amounts, whether they are there yet or not. */
export const BalanceFrame = ({
  styles,
  picker,
  eye,
  disabled,
  isFaded = false,
  onViewAllAssets,
  onSendPayment,
  onReceivePayment,
  children,
}: PropsWithChildren<BalanceFrameProps>) => {
  const { colors } = useTheme();
  return (
    <View style={styles.card}>
      <View style={[styles.circle, styles.largeCircle]} />
      <View style={[styles.circle, styles.smallCircle]} />
      {picker}
      <View style={styles.balanceHead}>
        <Text style={styles.balanceLabel}>Available Balance</Text>
        {eye}
      </View>
      {children}
      <TouchableOpacity role="button" disabled={disabled} style={styles.allAssets} onPress={onViewAllAssets}>
        <Text style={styles.allAssetsText}>View All Assets</Text>
        <Ionicons name="chevron-forward" size={hp(2)} color={colors.onPrimary} />
      </TouchableOpacity>
      <View style={[styles.payments, isFaded && styles.faded]}>
        <TouchableOpacity
          role="button"
          disabled={disabled}
          style={[styles.payment, styles.mainPayment]}
          onPress={onSendPayment}
        >
          <View style={styles.turned}>
            <Ionicons name="arrow-up" size={18} color={colors.primary} />
          </View>
          <Text style={[styles.paymentText, styles.mainPaymentText]}>Send Payment</Text>
        </TouchableOpacity>
        <TouchableOpacity role="button" disabled={disabled} style={styles.payment} onPress={onReceivePayment}>
          <Ionicons name="add" size={20} color={colors.onPrimary} />
          <Text style={styles.paymentText}>Receive Payment</Text>
        </TouchableOpacity>
      </View>
    </View>
  );
};
