/*
 * Lays out the balance card: the currency picker, the heading with its eye, the amounts given as
 * children, the assets link and the two payment buttons. It holds no state and knows nothing of
 * amounts, so the loading card and the loaded one can share it and keep the same layout. Callers
 * fill the slots and pass the actions.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CardButton } from '@/ui/CardButton';
import { HeroCard, HeroLine, HeroText } from '@/ui/HeroCard';
import type { DashboardStyles } from '../home/useDashboardStyles';
import { SendArrow } from '../SendArrow';

/**
 * Optional here because the skeleton passes none of them while its buttons are disabled;
 * DashboardBalanceCard makes them required.
 */
export interface BalanceActions {
  onViewAllAssets?: () => void;
  onSendPayment?: () => void;
  onReceivePayment?: () => void;
}

interface BalanceFrameProps extends BalanceActions {
  styles: DashboardStyles;
  /**
   * Drawn as given: the disabled flag below does not reach this element, so a caller that disables
   * the card has to disable its picker too.
   */
  picker: ReactNode;
  eye: ReactNode;
  /**
   * Blocks the assets link and both payment buttons.
   */
  disabled: boolean;
  /**
   * Separate from disabled, so that a background refresh can block the buttons without a visible
   * change. The skeleton sets both, which draws the payment buttons at an opacity of 0.7.
   */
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
  // The payment buttons keep their look while they are disabled.
  const payment = [styles.payment, { opacity: isFaded ? 0.7 : 1 }];
  return (
    <HeroCard>
      {picker}
      <View style={styles.balanceHead}>
        <HeroLine>
          <HeroText>Available Balance</HeroText>
          {eye}
        </HeroLine>
      </View>
      {children}
      <TouchableOpacity role="button" disabled={disabled} style={styles.allAssets} onPress={onViewAllAssets}>
        <Text style={styles.allAssetsText}>View All Assets</Text>
        <Ionicons name="chevron-forward" size={hp(2)} color={colors.onPrimary} />
      </TouchableOpacity>
      <View style={styles.payments}>
        <CardButton
          tone="white"
          title="Send Payment"
          icon={<SendArrow color={colors.primary} />}
          disabled={disabled}
          buttonStyle={payment}
          textStyle={styles.paymentText}
          onPress={onSendPayment}
        />
        <CardButton
          tone="glass"
          title="Receive Payment"
          icon="add"
          disabled={disabled}
          buttonStyle={payment}
          textStyle={styles.paymentText}
          onPress={onReceivePayment}
        />
      </View>
    </HeroCard>
  );
};
