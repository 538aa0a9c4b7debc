/*
 * Shows a store's sales figures for a chosen range and lets the user export them. The range is
 * local state and an argument of the report query, so pressing another range asks for that report.
 * Cards and export read the same report, which keeps the exported data in line with the figures on
 * the page.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { chosenWhen } from '@/platform/chosen';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { MetricCard } from '../components/report/MetricCard';
import { useStoreReportStyles } from '../components/report/useStoreReportStyles';
import { useStoreReportData } from '../data/storeHooks';
import type { StoreReportRange } from '../data/storeRecords';
import { useReportExport } from '../hooks/useReportExport';
import { figureOf, METRICS, REPORT_RANGES } from '../rules/salesReport';

/** What a store has sold over a range of time. */
export const StoreReport = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'StoreReport'>();
  const styles = useStoreReportStyles();
  const [range, setRange] = useState<StoreReportRange>('1M');
  const { data: report, isError, refetch } = useStoreReportData(storeId, range);
  // The hook returns a function, which takes the report and its range together when the button is
  // pressed.
  const exportReport = useReportExport();

  // The error takes the place of the cards only if there is no report at all; after a failed
  // refetch, a report still held stays visible. With neither error nor report the cards are drawn
  // too, and figureOf is given undefined.
  return (
    <Container title="Store Reports" navigation={navigation}>
      <View role="group" aria-label="Range" style={styles.ranges}>
        {REPORT_RANGES.map((value) => {
          // One comparison drives the accessibility state and both styles, so they can't disagree
          // about which range is chosen.
          const isChosen = value === range;
          return (
            <TouchableOpacity
              key={value}
              role="button"
              {...chosenWhen(isChosen)}
              style={[styles.range, isChosen && styles.chosenRange]}
              onPress={() => setRange(value)}
            >
              <Text style={[styles.rangeText, isChosen && styles.chosenRangeText]}>{value}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
      <PrimaryButton
        title="Export Report"
        icon="download-outline"
        disabled={!report}
        onPress={() => {
          // The button is already disabled without a report; the test also narrows the type, so
          // exportReport receives a defined value.
          if (report) void exportReport(report, range);
        }}
      />
      {isError && !report ? (
        <ErrorState
          title="Couldn't load this report"
          message="Check your connection and try again."
          onRetry={() => void refetch()}
        />
      ) : (
        <View style={styles.metrics}>
          {METRICS.map(({ field, label, icon }) => (
            <MetricCard key={field} label={label} icon={icon} figure={figureOf(report, field)} />
          ))}
        </View>
      )}
    </Container>
  );
};
