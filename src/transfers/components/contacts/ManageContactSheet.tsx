/*
 * Shows one saved address in a card, with a row below it for editing and a row for deleting. The
 * sheet does neither itself: it passes each press to its owner, which also opens it through the
 * ref. Both rows are drawn by the local Action component, which shares the styles at the end with
 * the sheet. A save in progress locks the edit row alone, so the delete row can still be pressed.
 */
import type { Ref } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { AppBottomSheet, type BottomSheetHandle } from '@/ui/AppBottomSheet';
import { SheetScrollView } from '@/ui/Sheet';
import { SheetHeader } from '@/ui/SheetHeader';
import type { ContactWalletAddress } from '../../data/payoutRecords';
import { ContactTexts } from './ContactRow';

/**
 * Both heights are shares of the room the sheet has; the rows scroll if large text makes them
 * taller than that.
 */
const HEIGHTS = ['70%', '90%'];

interface ActionProps {
  title: string;
  icon: IconName;
  /**
   * Colours the icon, the title and the mark at the end of the row alike, so one value is enough
   * to make a row look destructive.
   */
  color: string;
  /**
   * Left out, it counts as false, as in the delete row, which then keeps its arrow and stays
   * pressable.
   */
  isBusy?: boolean;
  onPress: () => void;
}

/**
 * While busy, the row ignores presses, tells screen readers so and shows a spinner where the arrow
 * was. The three properties have to change together: disabled alone stops the press, while the
 * aria ones carry the state to assistive technology.
 */
const Action = ({ title, icon, color, isBusy = false, onPress }: ActionProps) => {
  const styles = useStyles(createStyles);
  return (
    <TouchableOpacity
      role="button"
      aria-busy={isBusy}
      aria-disabled={isBusy}
      disabled={isBusy}
      style={styles.action}
      onPress={onPress}
    >
      <Ionicons name={icon} size={22} color={color} />
      <Text style={[styles.actionText, { color }]}>{title}</Text>
      {isBusy ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <Ionicons name="chevron-forward" size={20} color={color} />
      )}
    </TouchableOpacity>
  );
};

interface ManageContactSheetProps {
  /**
   * May be undefined, as the sheet can be mounted before an address is chosen; the card is then
   * drawn without texts.
   */
  contact: ContactWalletAddress | undefined;
  /** Whether it is still being saved: it would open as it was before. */
  isSaving: boolean;
  onClose: () => void;
  /**
   * Gets no argument, and neither does onDelete, so the owner has to remember which contact the
   * sheet was opened for.
   */
  onEdit: () => void;
  onDelete: () => void;
  ref: Ref<BottomSheetHandle>;
}

/** What can be done with a saved address. */
export const ManageContactSheet = ({
  contact,
  isSaving,
  onClose,
  onEdit,
  onDelete,
  ref,
}: ManageContactSheetProps) => {
  const styles = useStyles(createStyles);
  // The colours are needed here as plain values, because Action takes a colour as a property and
  // not as a style.
  const { colors } = useTheme();
  return (
    <AppBottomSheet
      ref={ref}
      snapPoints={HEIGHTS}
      headerComponent={<SheetHeader title="Manage your address" onClose={onClose} />}
    >
      <SheetScrollView contentContainerStyle={styles.content}>
        <View style={styles.contact}>{contact ? <ContactTexts contact={contact} /> : null}</View>
        <Action
          title="Edit Wallet"
          icon="create-outline"
          color={colors.text}
          isBusy={isSaving}
          onPress={onEdit}
        />
        <Action title="Delete Wallet" icon="trash-outline" color={colors.error} onPress={onDelete} />
      </SheetScrollView>
    </AppBottomSheet>
  );
};

/**
 * In an action row the text takes all the width that is left, which pushes the arrow or spinner to
 * the right edge. The line below belongs to the row style, so the last row has one too.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { paddingHorizontal: spacing.px.xl, paddingTop: spacing.sm, paddingBottom: spacing.xl },
  contact: {
    flexDirection: 'row',
    marginBottom: spacing.md,
    padding: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  action: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    minHeight: 60,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  actionText: { flex: 1, fontSize: typography.sizes.md, fontWeight: typography.weights.semibold },
}));
