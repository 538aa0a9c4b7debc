/*
 * Shows the available balance in US dollars with the same balance in a second currency below it.
 * While loading it gives way to the skeleton; after that it fills BalanceFrame with the picker,
 * the eye and the sums. The eye's state lives here and covers both amounts, whereas the currency
 * and the balances belong to the parent.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { codeOfLabel } from '@/core/data/currencyLabels';
import type { Amount } from '@/core/data/read';
import { BalanceEye } from '@/ui/BalanceEye';
import { formatCurrency } from '@/ui/format';
import { HeroSum } from '@/ui/HeroCard';
import type { DashboardStyles } from '../home/useDashboardStyles';
import { BalanceFrame, type BalanceActions } from './BalanceFrame';
import { BalancePicker } from './BalancePicker';
import { BalanceSkeleton } from './BalanceSkeleton';

const HIDDEN = '****';

interface DashboardBalanceCardProps extends Required<BalanceActions> {
  styles: DashboardStyles;
  loading: boolean;
  /** The label of the second currency, or "". */
  currency: string;
  /** The balance in the second currency. */
  currencyUnit: number | undefined;
  /** Missing when it could not be read. */
  availableBalance: Amount | undefined;
  /**
   * Disables picker and buttons while the known amounts stay on show, unlike loading, which
   * replaces the card.
   */
  backgroundRefreshing: boolean;
  currencies: string[];
  onUpdateCurrency: (label: string) => void;
  onRetry: () => void;
}

/**
 * Shows a negative balance as 0: -3.5 becomes 0, while 12.3 passes unchanged. Number is used for
 * the comparison alone; the formatter gets the amount in its original form.
 */
const atLeastNothing = (amount: Amount) => formatCurrency(Number(amount) < 0 ? 0 : amount);

/** What can be spent in legacy mode, in US dollars and in the person's own currency. */
export const DashboardBalanceCard = ({
  styles,
  loading,
  currency,
  currencyUnit,
  availableBalance,
  backgroundRefreshing,
  currencies,
  onUpdateCurrency,
  onRetry,
  ...actions
}: DashboardBalanceCardProps) => {
  // Must stay above the early return, since hooks have to run in the same order at each render. It
  // also lets the choice to hide amounts outlast a spell of loading.
  const [areShown, setShown] = useState(true);
  if (loading) return <BalanceSkeleton styles={styles} />;
  // Text below the dollar sum, or undefined without a second currency. A missing currencyUnit is
  // shown as 0, and hiding replaces the currency code as well as the number.
  const local = () => {
    if (!currency) return undefined;
    return areShown ? `${codeOfLabel(currency)} ${atLeastNothing(currencyUnit ?? 0)}` : HIDDEN;
  };
  // The test is for undefined and not for a falsy value, so a balance of 0 is shown as a sum and
  // not as a failed load.
  return (
    <BalanceFrame
      {...actions}
      styles={styles}
      disabled={backgroundRefreshing}
      picker={
        <BalancePicker
          styles={styles}
          currency={currency}
          currencies={currencies}
          disabled={backgroundRefreshing}
          onChange={onUpdateCurrency}
        />
      }
      eye={
        <View style={styles.eye}>
          <BalanceEye isShown={areShown} what="amounts" onPress={() => setShown(!areShown)} />
        </View>
      }
    >
      {availableBalance === undefined ? (
        <HeroSum sum="—" note="Couldn't load your balance. Tap to retry." onRetry={onRetry} />
      ) : (
        <HeroSum sum={`$ ${areShown ? atLeastNothing(availableBalance) : HIDDEN}`} note={local()} />
      )}
    </BalanceFrame>
  );
};
