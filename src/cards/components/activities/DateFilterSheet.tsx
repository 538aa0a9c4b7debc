/*
 * Shows a bottom sheet with two date fields and a button. The range belongs to the parent: each
 * pick goes up through `onChange`, and the new range comes back as a prop. The ref is passed on to
 * the sheet, so the parent opens and closes it.
 */
import dayjs from 'dayjs';
import type { Ref } from 'react';
import { Text } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { DateField } from '@/ui/DateField';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { shownDay, type DateRange } from '../../rules/dateRange';

interface DateFilterSheetProps {
  range: DateRange;
  /** Called for each day that is picked: it counts at once. */
  onChange: (change: Partial<DateRange>) => void;
  /**
   * Gets no range, since the picks have already been reported by then.
   */
  onApply: () => void;
  ref: Ref<FixedSheetHandle>;
}

/** Narrows the payments to some days. */
export const DateFilterSheet = ({ range, onChange, onApply, ref }: DateFilterSheetProps) => {
  // Each field limits the other, which keeps the start from passing the end. With a range of 3 to
  // 9 May, the start can be 9 May at the latest and the end 3 May at the earliest. The end also
  // stops at the present day, read anew at each render. The fields work with `Date`, the range
  // with dayjs, hence the conversions both ways.
  const styles = useStyles(createStyles);
  return (
    <FixedBottomSheet ref={ref} height={400} openDuration={250}>
      <SheetScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          Select Date Range
        </Text>
        <DateField
          label="Start Date"
          value={shownDay(range.start)}
          start={range.start.toDate()}
          latest={range.end.toDate()}
          onPick={(date) => onChange({ start: dayjs(date) })}
        />
        <DateField
          label="End Date"
          value={shownDay(range.end)}
          start={range.end.toDate()}
          earliest={range.start.toDate()}
          latest={new Date()}
          onPick={(date) => onChange({ end: dayjs(date) })}
        />
        <PrimaryButton title="Apply Filter" buttonStyle={styles.apply} onPress={onApply} />
      </SheetScrollView>
    </FixedBottomSheet>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  content: { flexGrow: 1, paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xl },
  title: {
    marginBottom: spacing.lg,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  apply: { marginTop: 'auto', marginBottom: 0 },
}));
