import dayjs, { type Dayjs } from 'dayjs';
import { useState, type Ref } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { DatePicker } from '@/platform/DatePicker';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { shownDay, type DateRange } from '../../rules/dateRange';

interface DayFieldProps {
  label: string;
  value: Dayjs;
  earliest?: Dayjs;
  latest: Dayjs;
  onPick: (date: Date) => void;
}

const DayField = ({ label, value, earliest, latest, onPick }: DayFieldProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [isPicking, setPicking] = useState(false);
  return (
    <View style={styles.field}>
      <Text style={styles.label}>{label}</Text>
      <TouchableOpacity
        role="button"
        aria-label={`${label}, ${shownDay(value)}`}
        style={styles.day}
        onPress={() => setPicking(true)}
      >
        <Text style={styles.dayText}>{shownDay(value)}</Text>
        <Ionicons name="calendar-outline" size={20} color={colors.primary} />
      </TouchableOpacity>
      {isPicking ? (
        <DatePicker
          title={label}
          start={value.toDate()}
          earliest={earliest?.toDate()}
          latest={latest.toDate()}
          onPick={(date) => {
            setPicking(false);
            onPick(date);
          }}
          onDismiss={() => setPicking(false)}
        />
      ) : null}
    </View>
  );
};

interface DateFilterSheetProps {
  range: DateRange;
  /** A new day counts at once. */
  onChange: (change: Partial<DateRange>) => void;
  onApply: () => void;
  ref: Ref<FixedSheetHandle>;
}

/** Narrows the payments to some days. */
export const DateFilterSheet = ({ range, onChange, onApply, ref }: DateFilterSheetProps) => {
  const styles = useStyles(createStyles);
  return (
    <FixedBottomSheet ref={ref} height={400} openDuration={250}>
      <SheetScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={styles.title}>
          Select Date Range
        </Text>
        <DayField
          label="Start Date"
          value={range.start}
          latest={range.end}
          onPick={(date) => onChange({ start: dayjs(date) })}
        />
        <DayField
          label="End Date"
          value={range.end}
          earliest={range.start}
          latest={dayjs()}
          onPick={(date) => onChange({ end: dayjs(date) })}
        />
        <PrimaryButton title="Apply Filter" buttonStyle={styles.apply} onPress={onApply} />
      </SheetScrollView>
    </FixedBottomSheet>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: { flexGrow: 1, paddingHorizontal: spacing.px.xl, paddingBottom: spacing.xl },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  field: { marginTop: spacing.lg },
  label: {
    marginBottom: spacing.xs,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  day: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 52,
    paddingHorizontal: spacing.px.lg,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },
  dayText: { color: colors.text, fontSize: typography.sizes.md },
  apply: { marginTop: 'auto', marginBottom: 0 },
}));
