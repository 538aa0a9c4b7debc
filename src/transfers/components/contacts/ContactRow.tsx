/*
 * Shows a saved wallet address as a pressable row, with its texts split off so that a sheet can
 * reuse them. The row hands its whole contact back through onPress, and both components draw on
 * one themed style sheet.
 */
import { memo } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { whiteCard } from '@/ui/pageFrame';
import type { ContactWalletAddress } from '../../data/payoutRecords';

/** The texts of a saved address, which its row and its sheet share. */
export const ContactTexts = ({ contact, lines }: { contact: ContactWalletAddress; lines?: number }) => {
  const styles = useStyles(createStyles);
  const { wallet_label, address, chain, coin } = contact;
  // Without lines the address wraps in full; with 1 it is cut in the middle, so its start and end
  // stay readable. A missing chain or coin becomes empty text around the dot, not the word
  // "undefined".
  return (
    <View style={styles.texts}>
      <Text style={styles.label}>{wallet_label}</Text>
      <Text numberOfLines={lines} ellipsizeMode="middle" style={styles.address}>
        {address}
      </Text>
      <Text style={styles.network}>{`${chain ?? ''} • ${coin ?? ''}`}</Text>
    </View>
  );
};

interface ContactRowProps {
  contact: ContactWalletAddress;
  /**
   * Should keep its identity between renders, since memo compares props shallowly and a new
   * function would redraw the row.
   */
  onPress: (contact: ContactWalletAddress) => void;
}

/** One saved address. Without its id, which only the server knows, it can't be changed yet. */
export const ContactRow = memo(function ContactRow({ contact, onPress }: ContactRowProps) {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role="button"
      disabled={!contact.id}
      style={styles.row}
      onPress={() => onPress(contact)}
    >
      <ContactTexts contact={contact} lines={1} />
      <Ionicons name="chevron-forward" size={20} color={colors.lightGray} />
    </TouchableOpacity>
  );
});

/**
 * The components above may use this const because they read it when they render, after the module
 * has been evaluated. whiteCard is spread last in row, so its values override earlier ones of the
 * same name.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    marginBottom: spacing.md,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.lg,
    ...whiteCard,
  },
  texts: { flex: 1, gap: spacing.xs },
  label: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
  address: {
    color: colors.textMuted,
    fontFamily: typography.fontFamilyMono,
    fontSize: typography.sizes.base,
  },
  network: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
}));
