/*
 * Shows one card load in a bottom sheet of fixed height. Placeholder rows appear while isLoading
 * is true, the facts and a close button once there is a load, and an error with a retry when there
 * is neither. The parent owns the data and the loading flag and reaches the sheet through the ref,
 * so nothing is fetched or kept here.
 */
import type { Ref } from 'react';
import { Text, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { CopyButton } from '@/ui/CopyButton';
import { ErrorState } from '@/ui/ErrorState';
import { FactRow } from '@/ui/FactRow';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { formatCurrency } from '@/ui/format';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { SkeletonBone } from '@/ui/SkeletonBone';
import type { CardLoad } from '../../data/cardRecords';
import { writtenTime } from '../../rules/cardDisplay';
import { loadStatus } from '../../rules/loadStatus';

/**
 * One placeholder row for each of the five facts shown later, so the sheet keeps roughly its shape
 * when the load arrives. The numbers serve only as keys.
 */
const BONES = [0, 1, 2, 3, 4];

/**
 * Shows and copies the same string, so the copied ID is whole even where two lines cut the shown
 * one short.
 */
const TransactionIdRow = ({ id }: { id: string }) => {
  const styles = useStyles(createStyles);
  return (
    <FactRow line="below" label="Card Load ID" value={id} valueStyle={styles.id} numberOfLines={2}>
      <CopyButton what="Card Load ID" text={id} />
    </FactRow>
  );
};

interface LoadDetailsProps {
  /**
   * Undefined while the load is awaited and also when it could not be had; isLoading tells the two
   * apart, and only the second shows the error.
   */
  load: CardLoad | undefined;
  isLoading: boolean;
  onRetry: () => void;
  onClose: () => void;
  ref: Ref<FixedSheetHandle>;
}

/** One load in full. */
export const LoadDetailsBottomSheet = ({ load, isLoading, onRetry, onClose, ref }: LoadDetailsProps) => {
  const styles = useStyles(createStyles);
  // Worked out before it is known whether there is a load, hence the optional chaining. For an
  // undefined load the result goes unused, as the status row is drawn only with a load.
  const status = loadStatus(load?.status);
  return (
    <FixedBottomSheet ref={ref} height={500} openDuration={250}>
      <SheetScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          Load Details
        </Text>
        {isLoading ? (
          <View accessible role="progressbar" aria-label="Loading">
            {BONES.map((bone) => (
              <View key={bone} style={styles.bones}>
                <SkeletonBone width="40%" height={20} />
                <SkeletonBone width="50%" height={20} />
              </View>
            ))}
          </View>
        ) : null}
        {load || isLoading ? null : <ErrorState isPart onRetry={onRetry} />}
        {load ? (
          <>
            <FactRow line="below" label="Amount" value={`$${formatCurrency(load.amount)}`} />
            <FactRow line="below" label="Fee" value={`$${formatCurrency(load.fees)}`} />
            <FactRow line="below" label="Status" value={status.text} valueStyle={{ color: status.color }} />
            <FactRow line="below" label="Date" value={writtenTime(load.created_at)} />
            <TransactionIdRow id={String(load.id)} />
            <PrimaryButton title="Close" buttonStyle={styles.close} onPress={onClose} />
          </>
        ) : null}
      </SheetScrollView>
    </FixedBottomSheet>
  );
};

/**
 * Can stand below the components because they read it on render, when the module has already run.
 * In content, flexGrow stretches a short list to the sheet's height, and the auto margin of close
 * then takes up the spare room and holds the button at the bottom.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  content: { flexGrow: 1, paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xl },
  title: {
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  bones: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 48,
  },
  id: { maxWidth: wp(70), fontFamily: typography.fontFamilyMono },
  close: { marginTop: 'auto', marginBottom: 0 },
}));
