/*
 * Shows a sheet with two fixed ways to pay and hands the key of the chosen one to the caller as
 * the partner. The option keys must be members of `Partner`, because the cast in `onSelect` passes
 * them on unchecked.
 */
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import type { BankRoute } from '../../rules/fundRows';

/**
 * Leaves `'choice'` out, so the caller's handler is typed for one definite partner.
 */
type Partner = Exclude<BankRoute, 'choice'>;

interface PartnerSheetProps {
  visible: boolean;
  /**
   * Called with the partner alone; this component does not call `onClose` along with it.
   */
  onSelect: (partner: Partner) => void;
  onClose: () => void;
}

/** Asks who is to take the payment where two partners can. */
export const PartnerSheet = ({ visible, onSelect, onClose }: PartnerSheetProps) => {
  const { colors } = useTheme();
  return (
    <PickerSheet
      visible={visible}
      title="How do you want to pay?"
      options={[
        {
          key: 'yellowcard',
          title: 'Local bank / mobile money',
          subtitle: 'Pay from your local bank or a mobile money wallet. Often instant.',
          leading: <Ionicons name="phone-portrait-outline" size={24} color={colors.primary} />,
        },
        {
          key: 'owlpay',
          title: 'Bank transfer / card',
          subtitle: 'Fund via a bank account or card.',
          leading: <Ionicons name="business-outline" size={24} color={colors.primary} />,
        },
      ]}
      onSelect={(key) => onSelect(key as Partner)}
      onClose={onClose}
    />
  );
};
