/*
 * Reads the trades through `useTradeList` and draws one of four contents in a white card: bones,
 * an error with a retry, an empty notice or the rows. Pressing a row opens TradeDetail with the id
 * of its trade. Rows and bones share the same styles, so the card changes little when the data
 * arrives.
 */
import { Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { wp } from '@/core/theme/size';
import { useTradeList } from '@/p2p/data/p2pHooks';
import type { P2PTrade } from '@/p2p/data/tradeRecords';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { whiteCard } from '@/ui/pageFrame';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { isSeller, openingDate, tradeSum } from '../../rules/recentTrade';
import { useP2PDashboardStyles } from './useP2PDashboardStyles';

/**
 * Each number is both the key and the place of a bone row.
 */
const PLACEHOLDERS = [0, 1, 2, 3, 4];

/**
 * The dividing line belongs to each row but the first: of the five rows, places 1 to 4 have one.
 */
const MyTradeSkeleton = ({ place }: { place: number }) => {
  const styles = useP2PDashboardStyles();
  return (
    <View aria-hidden style={[styles.trade, place > 0 && styles.line]}>
      <View style={styles.tradeHead}>
        <SkeletonBone width={wp(25)} height={12} />
        <SkeletonBone width={wp(20)} height={12} />
      </View>
      <SkeletonBone width="70%" height={16} />
    </View>
  );
};

/**
 * `place` is the index in the list and serves the dividing line alone; the trade itself is
 * identified by its id.
 */
const MyTradeItem = ({ trade, place }: { trade: P2PTrade; place: number }) => {
  const navigation = useAppNavigation();
  const styles = useP2PDashboardStyles();
  return (
    <TouchableOpacity
      role="button"
      style={[styles.trade, place > 0 && styles.line]}
      onPress={() => navigation.navigate('TradeDetail', { tradeId: trade.id })}
    >
      <View style={styles.tradeHead}>
        <Text style={styles.muted}>{openingDate(trade)}</Text>
        <Text style={styles.muted}>{trade.payment_method_name}</Text>
      </View>
      <Text style={styles.sum}>
        <Text style={styles.side}>{isSeller(trade) ? 'SELL' : 'BUY'}</Text>
        {` ${tradeSum(trade)}`}
      </Text>
    </TouchableOpacity>
  );
};

/** The newest trades of the person. */
export const MyTradeList = () => {
  // The default of an empty list also applies while loading and after a failure, so an empty
  // `trades` alone does not prove that there are none.
  const { data: trades = [], isLoading, isLoadingError, refetch } = useTradeList();

  // Loading and failure have to be ruled out before the length is tested, or both would read as
  // "No trades yet".
  const content = () => {
    if (isLoading) return PLACEHOLDERS.map((place) => <MyTradeSkeleton key={place} place={place} />);
    if (isLoadingError) {
      return <ErrorState isPart message="Unable to fetch trades" onRetry={() => void refetch()} />;
    }
    if (trades.length === 0) {
      return (
        <EmptyState
          isPart
          icon="swap-horizontal"
          title="No trades yet"
          subtitle="You are yet to make any trade"
        />
      );
    }
    return trades.map((trade, place) => <MyTradeItem key={trade.id} trade={trade} place={place} />);
  };

  return <View style={whiteCard}>{content()}</View>;
};
