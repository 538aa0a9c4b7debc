/*
 * Shows the store's transfers as a line chart of monthly sums, or what stands in for it. The
 * parent reads the transfers, and their value alone picks the view: null gives an error with a
 * retry, undefined a spinner, an empty list a short note, and anything else the chart.
 */
import { Text, useWindowDimensions, View } from 'react-native';
import { monthlySums } from '@/core/data/monthlySums';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { ErrorState } from '@/ui/ErrorState';
import { CHART_HEIGHT, LineChart } from '@/ui/LineChart';
import { PAGE_MARGIN } from '@/ui/pageFrame';
import { CARD_SIDE, useStoreDashboardStyles } from './useStoreDashboardStyles';

interface StoreVolumeProps {
  /** Undefined while they are being read, and null when they could not be read. */
  transfers: CryptoTransfer[] | null | undefined;
  onRetry: () => void;
}

/** How much moved through the store's wallet in the last months. */
export const StoreVolume = ({ transfers, onRetry }: StoreVolumeProps) => {
  const styles = useStoreDashboardStyles();
  const { colors } = useTheme();
  // The chart needs its width as a number, so the page margin and the card's padding come off both
  // sides. With a margin of 16, a window of 390 would leave 390 - 2 * (16 + 8) = 342.
  const width = useWindowDimensions().width - 2 * (PAGE_MARGIN + CARD_SIDE);

  const chart = () => {
    // Must come first: further down, null would pass for a list still being read and show the
    // spinner without end.
    if (transfers === null) {
      return (
        <ErrorState
          isPart
          title="Couldn't load the transactions"
          message="Check your connection and try again."
          onRetry={onRetry}
        />
      );
    }
    if (transfers?.length) {
      const movements = transfers.map(({ created_at, gross_amount }) => ({
        created_at,
        amount: gross_amount,
      }));
      return <LineChart points={monthlySums(movements, 'MMM')} width={width} unit="$" />;
    }
    // Takes the chart's width and height, so the card keeps its size when the chart appears.
    return (
      <View style={[styles.noChart, { width, height: CHART_HEIGHT }]}>
        {transfers ? (
          <>
            <Ionicons name="bar-chart-outline" size={32} color={colors.textMuted} />
            <Text style={styles.noChartText}>No transaction data available</Text>
          </>
        ) : (
          <ActivityIndicator color={colors.primary} aria-label="Loading transactions" />
        )}
      </View>
    );
  };

  return (
    <View style={[styles.card, styles.volume]}>
      <Text role="heading" aria-level={2} style={styles.heading}>
        Transaction Volume
      </Text>
      {chart()}
    </View>
  );
};
