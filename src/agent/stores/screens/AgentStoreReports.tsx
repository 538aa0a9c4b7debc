/*
 * Shows the sales of a store for a chosen period, in total and by Pay Button, and exports the
 * payments of that period as CSV. The range is the one piece of state kept here: it drives the
 * reading and is also passed to the export, so the file matches the period on screen. The currency
 * comes from the store, which is read on its own.
 */
import { useState } from 'react';
import { Chips } from '@/agent/core/components/Chips';
import { Spinner } from '@/agent/core/components/Spinner';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { CardButton } from '@/ui/CardButton';
import { ErrorState } from '@/ui/ErrorState';
import { ButtonSales } from '../components/reports/ButtonSales';
import { SalesFigures } from '../components/reports/SalesFigures';
import { SectionTitle } from '../components/SectionTitle';
import { StoreScreen } from '../components/StoreScreen';
import { useStore, useStoreSales } from '../data/hooks';
import { useSalesExport } from '../hooks/useSalesExport';
import { SALES_RANGES, type SalesRange } from '../rules/sales';

/** The sales of a store over a range of time, which can be exported as a table. */
export const AgentStoreReports = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'AgentStoreReports'>();
  const { store } = useStore(storeId);
  const [range, setRange] = useState<SalesRange>('1m');
  // The range is an argument of the reading, so a new choice asks for other figures. A null range
  // is turned into undefined for this hook, while exportSales gets the range as it stands.
  const sales = useStoreSales(storeId, range ?? undefined);
  const { isExporting, error, exportSales } = useSalesExport(storeId, sales.userId);
  // The fallback covers a store that is not read yet as well as an empty currency, so the figures
  // need not wait for the store.
  const currency = store?.primaryCurrency || 'USDq';

  const content = () => {
    if (sales.isLoading) return <Spinner />;
    // Only a missing result leads to the error, so figures that are at hand stay on screen if a
    // later reading fails.
    if (!sales.data) {
      return (
        <ErrorState
          title="Couldn't load sales"
          message="Check your connection and try again."
          onRetry={() => void sales.refetch()}
        />
      );
    }
    return (
      <>
        <SalesFigures sales={sales.data} currency={currency} />
        <SectionTitle>By Pay Button</SectionTitle>
        <ButtonSales rows={sales.data.byIntegration} currency={currency} />
        <CardButton
          title="Export CSV"
          icon="download-outline"
          accessibilityHint="Downloads the payments in this period as a CSV file"
          loading={isExporting}
          onPress={() => void exportSales(range)}
        />
        <ErrorText message={error} />
      </>
    );
  };

  // The range chips stand outside content(), so another period can be picked while one is loading
  // or has failed.
  return (
    <StoreScreen
      title="Reports"
      readings={[sales]}
      onBack={() => navigation.goBack()}
      onRefresh={sales.refetch}
    >
      <Chips options={SALES_RANGES} value={range} onChange={setRange} />
      {content()}
    </StoreScreen>
  );
};
