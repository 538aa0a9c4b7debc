/*
 * Shows two balances on one card, with an eye button that hides both. While loading, bones take
 * the place of the sums and the eye is absent. Afterwards each amount passes through `written`,
 * which picks the mask, the dash or the formatted sum.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { hp, wp } from '@/core/theme/size';
import { BalanceEye } from '@/ui/BalanceEye';
import { formatCurrency } from '@/ui/format';
import { HeroCard, HeroSum, HeroText } from '@/ui/HeroCard';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useP2PDashboardStyles } from './useP2PDashboardStyles';

/**
 * The same for each amount, so its length tells nothing about the size of the balance.
 */
const HIDDEN = '$ ****';

/**
 * An amount in dollars. One that could not be read is a dash, because $ 0.00 would say that there is no money.
 */
const inDollars = (amount: Amount | undefined) =>
  amount === undefined ? '—' : `$ ${formatCurrency(amount)}`;

interface MarketBalanceProps {
  loading: boolean;
  escrowBalance: Amount | undefined;
  availableBalance: Amount | undefined;
}

/** The USD that running trades hold, and those that can be traded. */
export const MarketBalance = ({ loading, escrowBalance, availableBalance }: MarketBalanceProps) => {
  const styles = useP2PDashboardStyles();
  // One flag for both sums. It is local, so the balances are visible again after a remount.
  const [areShown, setShown] = useState(true);
  const toggleBalanceVisibility = () => setShown(!areShown);
  // Hiding comes first: an amount that could not be read also shows as the mask, and its dash
  // appears once the eye is opened.
  const written = (amount: Amount | undefined) => (areShown ? inDollars(amount) : HIDDEN);
  return (
    <HeroCard>
      <HeroText>In Escrow</HeroText>
      {loading ? (
        <>
          <View style={styles.escrow}>
            <SkeletonBone width={wp(40)} height={hp(2.8)} style={styles.bone} />
            <SkeletonBone width={20} height={20} borderRadius={10} style={styles.bone} />
          </View>
          <SkeletonBone width={wp(30)} height={hp(2.2)} style={styles.bone} />
        </>
      ) : (
        <HeroSum
          sum={written(escrowBalance)}
          width={wp(68)}
          note={`Available to Trade ${written(availableBalance)}`}
        >
          <BalanceEye isShown={areShown} onPress={toggleBalanceVisibility} />
        </HeroSum>
      )}
    </HeroCard>
  );
};
