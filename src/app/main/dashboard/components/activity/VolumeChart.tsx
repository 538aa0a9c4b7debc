import { Text, useWindowDimensions, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LineChart } from '@/ui/LineChart';
import type { ListedTransfer } from '../../data/TransactionRepository';
import { monthlyVolume } from '../../rules/monthlyVolume';

const SIDES = 64;

/** How much USDT moved in the last months. */
export const VolumeChart = ({ transfers }: { transfers: ListedTransfer[] }) => {
  const styles = useStyles(createStyles);
  const width = useWindowDimensions().width - SIDES;
  return (
    <View style={styles.block}>
      <Text role="heading" aria-level={2} style={[styles.title, { width }]}>
        Transaction Volume (USDT)
      </Text>
      <LineChart points={monthlyVolume(transfers)} width={width} />
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  block: {
    alignItems: 'center',
    marginBottom: spacing.md,
    paddingVertical: 16,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.xl,
  },
  title: {
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
}));
