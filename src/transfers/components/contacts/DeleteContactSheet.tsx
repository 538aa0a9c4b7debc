/*
 * Shows a bottom sheet with the question, a button to back out and a button to go ahead. It keeps
 * no state of its own: the owner works the sheet through the ref and learns the answer through
 * onCancel or onConfirm. Neither button closes the sheet here, so closing it is up to those
 * handlers.
 */
import type { Ref } from 'react';
import { Text, View } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { AppBottomSheet, type BottomSheetHandle } from '@/ui/AppBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { SheetScrollView } from '@/ui/Sheet';

/**
 * Two heights to rest at: text that outgrows 40%, for example with a large system font, gets more
 * room at 60%, and past that it scrolls. The array stands outside the component so that each
 * render passes the same one.
 */
const HEIGHTS = ['40%', '60%'];

interface DeleteContactSheetProps {
  /**
   * While this is undefined, the question uses an empty text, so that the word "undefined" is not
   * shown.
   */
  label: string | undefined;
  /**
   * Reaches the delete button only, as its loading state; the cancel button does not change with
   * it.
   */
  isDeleting: boolean;
  onCancel: () => void;
  onConfirm: () => void;
  ref: Ref<BottomSheetHandle>;
}

/** Asks before a saved address is deleted. */
export const DeleteContactSheet = ({
  label,
  isDeleting,
  onCancel,
  onConfirm,
  ref,
}: DeleteContactSheetProps) => {
  // createStyles is declared further down, which works because it is read only when the component
  // renders, after the whole module has run.
  const styles = useStyles(createStyles);
  return (
    <AppBottomSheet ref={ref} snapPoints={HEIGHTS}>
      <SheetScrollView contentContainerStyle={styles.content}>
        <Ionicons name="journal-outline" size={44} color={Colors.orange} />
        <Text role="heading" style={styles.title}>
          Delete address?
        </Text>
        <Text style={styles.text}>{`Are you sure you want to delete ${label ?? ''}?`}</Text>
        <View style={styles.buttons}>
          <SecondaryButton title="No, cancel" buttonStyle={styles.button} onPress={onCancel} />
          <PrimaryButton
            title="Yes, delete"
            loading={isDeleting}
            buttonStyle={[styles.button, styles.delete]}
            onPress={onConfirm}
          />
        </View>
      </SheetScrollView>
    </AppBottomSheet>
  );
};

/**
 * The growing content and the automatic top margin of the buttons work together: in a tall sheet
 * the buttons sink to the bottom, and once the content fills the sheet that margin shrinks to
 * nothing and the bottom margin of the text keeps them apart. The red of delete wins because it
 * comes after button in the style array.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  content: { flexGrow: 1, alignItems: 'center', paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xl },
  title: {
    marginTop: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  text: {
    marginTop: spacing.sm,
    marginBottom: spacing.xl,
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.px.md, marginTop: 'auto' },
  button: { flex: 1, marginVertical: 0 },
  delete: { backgroundColor: colors.error },
}));
