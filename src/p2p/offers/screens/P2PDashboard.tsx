/*
 * Builds the market's landing screen and decides what happens when the user wants to create an
 * offer. A press goes through whenChecked to handleCreateOffer, which gets the verification
 * result, asks findNotice for an obstacle, and then opens the form, shows a plain alert, or shows
 * one whose button leads on through follow. Balances come from the dashboard data and the trades
 * from their own query, so a pull to refresh starts both readings.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useVerificationCheck } from '@/core/data/useVerificationCheck';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { hp } from '@/core/theme/size';
import { useBrokerStatus, useTradeList } from '@/p2p/data/p2pHooks';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { TabContainer } from '@/ui/TabContainer';
import { MarketActions } from '../components/dashboard/MarketActions';
import { MarketBalance } from '../components/dashboard/MarketBalance';
import { MyTradeList } from '../components/dashboard/MyTradeList';
import { P2PBanner } from '../components/dashboard/P2PBanner';
import { useP2PDashboardStyles } from '../components/dashboard/useP2PDashboardStyles';
import { brokerGate, type GateNotice } from '../rules/brokerGate';

/** The home of the peer-to-peer market. */
export const P2PDashboard = () => {
  const navigation = useAppNavigation();
  const styles = useP2PDashboardStyles();
  const data = useDashboardData({ navigation });
  const trades = useTradeList();
  const { isChecking, whenChecked } = useVerificationCheck();
  const { data: broker, refetch: readBrokerStatus } = useBrokerStatus();
  const { isInFront, showAlert } = useScreen();
  // Covers just the second broker reading in findNotice; the verification check has its own
  // isChecking, and MarketActions gets the two joined with "or".
  const [isAsking, setAsking] = useState(false);

  const follow = (way: GateNotice['way']) => {
    if (way?.to === 'Verification') navigation.navigate('Verification', { IsVerified: false });
    else navigation.navigate('BrokerForm');
  };

  /** Who was no broker at the last look may be one by now. */
  const findNotice = async (isVerified: boolean) => {
    // The status already held is judged first, so a user who passes goes on without waiting. An
    // unverified user gets the notice at once, as a fresh broker status would not change
    // isVerified. Only a verified user who was refused costs a new reading, and the second verdict
    // then counts.
    const notice = brokerGate(isVerified, broker?.status);
    if (!notice || !isVerified) return notice;
    setAsking(true);
    const { data } = await readBrokerStatus();
    setAsking(false);
    return brokerGate(isVerified, data?.status);
  };

  const handleCreateOffer = async (isVerified: boolean) => {
    const notice = await findNotice(isVerified);
    // Has to come after the await: the user may have left during the reading, and the form or an
    // alert would then turn up over another screen.
    if (!isInFront()) return;
    if (!notice) {
      navigation.navigate('CreateOffer');
      return;
    }
    const { title, message, way } = notice;
    if (!way) {
      showAlert(title, message);
      return;
    }
    showAlert(
      title,
      message,
      [
        { text: way.text, onPress: () => follow(way) },
        { text: 'Cancel', style: 'cancel' },
      ],
      { cancelable: false },
    );
  };

  // Neither reading is awaited, and the spinner follows data.refreshing alone, so it may stop
  // while the trades are still being read.
  const refresh = () => {
    void data.onRefresh();
    void trades.refetch();
  };

  return (
    <TabContainer title="P2P Trades" refreshing={data.refreshing} onRefresh={refresh}>
      <RefreshNotice isOnPage readings={[data.reading, { ...trades, isOutdated: trades.isRefetchError }]} />
      <MarketBalance
        loading={data.loading}
        escrowBalance={data.escrowBalance}
        availableBalance={data.availableBalance}
      />
      <P2PBanner />
      <MarketActions
        isAsking={isChecking || isAsking}
        onCreateOffer={() => void whenChecked(handleCreateOffer)}
      />
      <View style={styles.section}>
        <View style={styles.sectionHead}>
          <Text role="heading" style={styles.sectionTitle}>
            Recent Transactions
          </Text>
          <TouchableOpacity role="link" style={styles.viewAll} onPress={() => navigation.navigate('MyTrade')}>
            <Text style={styles.viewAllText}>View All</Text>
          </TouchableOpacity>
        </View>
        <MyTradeList />
      </View>
      <View style={{ height: hp(16) }} />
    </TabContainer>
  );
};
