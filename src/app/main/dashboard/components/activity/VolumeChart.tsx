/*
 * Draws a titled card with a line chart of the monthly volume, which is worked out again from the
 * transfers at each render. The chart needs its width as a number, so it is derived from the
 * window.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LineChart } from '@/ui/LineChart';
import { PAGE_MARGIN, whiteCard } from '@/ui/pageFrame';
import type { ListedTransfer } from '../../data/TransactionRepository';
import { monthlyVolume } from '../../rules/monthlyVolume';

/** The chart's card has the margins of the page inside as well. */
const SIDES = 4 * PAGE_MARGIN;

/** How much USDT moved in the last months. */
export const VolumeChart = ({ transfers }: { transfers: ListedTransfer[] }) => {
  const styles = useStyles(createStyles);
  // Two margins lie outside the card and two inside it. With a margin of 16, a window 390 wide
  // would leave 390 - 64 = 326. The hook renders the chart again when the window changes its size,
  // as on rotation.
  const width = useWindowDimensions().width - SIDES;
  return (
    <View style={styles.block}>
      <Text role="heading" aria-level={2} style={styles.title}>
        Transaction Volume (USDT)
      </Text>
      <LineChart points={monthlyVolume(transfers)} width={width} />
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  block: {
    ...whiteCard,
    marginBottom: spacing.lg,
    padding: PAGE_MARGIN,
  },
  title: {
    marginBottom: spacing.md,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
}));
