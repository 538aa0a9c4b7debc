/*
 * Shows the payment method and the currency chosen so far, with a button that opens the screen for
 * choosing them. It only reads the draft: the trade type goes along as a navigation parameter, and
 * a new choice shows here once the parent passes a changed draft.
 */
import { Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { FactRow } from '@/ui/FactRow';
import { useFocusFor } from '@/ui/FormScrollView';
import { SecondaryButton } from '@/ui/SecondaryButton';
import type { OfferDraft } from '../rules/offerDraft';
import { useCreateOfferStyles } from './createOfferStyles';

/**
 * A missing or empty value reads "Not selected" in muted colours. With a value, `chosen` comes
 * second in the style list and so overrides the badge's colours and weight.
 */
const Choice = ({ label, value }: { label: string; value: string | undefined }) => {
  const styles = useStyles(createStyles);
  return (
    <FactRow
      label={label}
      value={<Text style={[styles.badge, value ? styles.chosen : null]}>{value || 'Not selected'}</Text>}
    />
  );
};

interface PaymentMethodProps {
  draft: OfferDraft;
  /** Each new object brings the choice into sight. */
  focusFor: object | undefined;
}

/** How the offer is paid, and the way to choose it. */
export const PaymentMethod = ({ draft, focusFor }: PaymentMethodProps) => {
  const navigation = useAppNavigation();
  const shared = useCreateOfferStyles();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The ref sits on the card's outer view, so the card as a whole is brought into sight and not
  // just the button.
  const { whole } = useFocusFor(focusFor);
  const { tradeType, selectedPaymentMethod, selectedCurrency } = draft;
  // Undefined until a method is chosen. It alone decides the button's title and icon, so a draft
  // with a currency but no method still says "Select Payment Method".
  const method = selectedPaymentMethod?.name;
  return (
    <View ref={whole} style={shared.card}>
      <Text style={shared.cardTitle}>Selection Summary</Text>
      <View style={styles.choices}>
        <Choice label="Payment Method" value={method} />
        <Choice label="Currency" value={selectedCurrency?.label} />
      </View>
      <SecondaryButton
        title={method ? 'Change Method / Currency' : 'Select Payment Method'}
        icon={
          <Ionicons
            name={method ? 'swap-horizontal' : 'add-circle-outline'}
            size={20}
            color={colors.primary}
          />
        }
        buttonStyle={styles.button}
        onPress={() => navigation.navigate('PaymentMethodList', { tradeType })}
      />
    </View>
  );
};

/**
 * `badge` may shrink, so a long name stays within its row. It hides its overflow because iOS clips
 * the background of a text to its rounded corners only then.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  // The rows have room of their own.
  choices: { marginVertical: -spacing.sm },
  badge: {
    flexShrink: 1,
    overflow: 'hidden',
    paddingHorizontal: spacing.px.md,
    paddingVertical: spacing.xs,
    borderRadius: borderRadius.md,
    backgroundColor: colors.surfaceAlt,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.medium,
  },
  chosen: {
    backgroundColor: colors.primaryLight,
    color: colors.primary,
    fontWeight: typography.weights.semibold,
  },
  button: { marginTop: spacing.xs, marginBottom: 0 },
}));
