/*
 * Shows the dollar rate of one currency with a converter below it, and lets the person pick
 * another currency in a sheet. One hook holds the selected currency, its rates and the currency
 * list; the screen itself only remembers whether the sheet is open. Picking a currency goes back
 * through the hook, which feeds the card and the converter alike.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { Flag } from '@/agent/core/components/Flag';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { PickerSheet } from '@/agent/core/components/transfer/PickerSheet';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { currencyName } from '@/agent/core/rules/currencyNames';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { ErrorState } from '@/ui/ErrorState';
import { flagOf, FxConverter } from '../components/fx/FxConverter';
import { RateCard } from '../components/fx/RateCard';
import { useFxRates } from '../hooks/useFxRates';

/** The rates at which one US dollar is bought or sold, in any currency, with their history. */
export const AgentFxRates = () => {
  const navigation = useAppNavigation();
  const rates = useFxRates();
  const [isPicking, setPicking] = useState(false);
  const texts = useTexts();
  const { currency, currencies } = rates;
  // Used in two places: inside the sheet, and on the screen itself as long as the rates have not
  // failed as well.
  const unreadList = (
    <ErrorState
      isPart
      title="Couldn't load the currency list"
      message="Check your connection and try again."
      onRetry={() => void currencies.refetch()}
    />
  );
  // Replaces the empty list in the sheet. Loading is checked first, so a retry shows the spinner
  // instead of the old error.
  const unread = currencies.isLoading ? (
    <Spinner isPart />
  ) : currencies.isLoadingError ? (
    unreadList
  ) : undefined;
  // The key on the converter makes React mount a new one for each currency, so its local state
  // doesn't carry over to another rate.
  return (
    <TransferScreen
      hasCardOnTop
      title="Exchange rates"
      isReading={rates.isRefetching}
      readings={[rates.reading]}
      onBack={() => navigation.goBack()}
    >
      <RateCard rates={rates} onPickCurrency={() => setPicking(true)} />
      <FxConverter key={currency} currency={currency} rate={rates.stats?.current} />
      {/* After an outage the chart has failed too: its button reads both again. */}
      {currencies.isLoadingError && !rates.hasFailed ? unreadList : null}
      <Text style={[texts.lead, { marginTop: hp(1) }]}>
        Rates are against the US dollar and collected every 5 minutes. Buy is what you pay, sell is what you
        get.
      </Text>
      <PickerSheet
        visible={isPicking}
        title="Currency"
        searchPlaceholder="Search currencies"
        selectedKey={currency}
        emptyState={unread}
        options={(currencies.data ?? []).map((code) => ({
          key: code,
          title: code,
          subtitle: currencyName(code),
          leading: <Flag iso2={flagOf(code)} />,
        }))}
        onSelect={rates.setCurrency}
        onClose={() => setPicking(false)}
      />
    </TransferScreen>
  );
};
