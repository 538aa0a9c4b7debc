import { useState } from 'react';
import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { hp, wp } from '@/core/theme/size';
import { BalanceEye } from '@/ui/BalanceEye';
import { formatCurrency } from '@/ui/format';
import { LargeSum } from '@/ui/LargeSum';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useP2PDashboardStyles } from './useP2PDashboardStyles';

const HIDDEN = '$ ****';

/** One that could not be read is no 0. */
const inDollars = (amount: Amount | undefined) =>
  amount === undefined ? '—' : `$ ${formatCurrency(amount)}`;

interface MarketBalanceProps {
  loading: boolean;
  escrowBalance: Amount | undefined;
  availableBalance: Amount | undefined;
}

/** The USD that running trades hold, and what is left to trade with. */
export const MarketBalance = ({ loading, escrowBalance, availableBalance }: MarketBalanceProps) => {
  const styles = useP2PDashboardStyles();
  const [areShown, setShown] = useState(true);
  const toggleBalanceVisibility = () => setShown(!areShown);
  const written = (amount: Amount | undefined) => (areShown ? inDollars(amount) : HIDDEN);
  return (
    <View style={styles.balance}>
      <View style={styles.circle} />
      <Text style={styles.balanceLabel}>In Escrow</Text>
      {loading ? (
        <>
          <View style={styles.escrow}>
            <SkeletonBone width={wp(40)} height={hp(2.8)} style={styles.bone} />
            <SkeletonBone width={20} height={20} borderRadius={10} style={styles.bone} />
          </View>
          <SkeletonBone width={wp(30)} height={hp(2.6)} style={styles.bone} />
        </>
      ) : (
        <>
          <View style={styles.escrow}>
            <LargeSum text={written(escrowBalance)} size={hp(4)} width={wp(68)} style={styles.escrowSum} />
            <BalanceEye isShown={areShown} onPress={toggleBalanceVisibility} />
          </View>
          <Text style={styles.available}>{`Available to Trade ${written(availableBalance)}`}</Text>
        </>
      )}
    </View>
  );
};
