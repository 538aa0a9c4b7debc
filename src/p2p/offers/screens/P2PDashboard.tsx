import { Text, View } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useUserVerification } from '@/core/data/userHooks';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { useBrokerStatus } from '@/p2p/data/p2pHooks';
import { showAlert } from '@/platform/alerts';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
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
  const { dashboard, escrowBalance, availableBalance, loading, refreshing, onRefresh } = useDashboardData({
    navigation,
  });
  const { isVerified } = useUserVerification();
  const { data: broker } = useBrokerStatus();

  const follow = (way: GateNotice['way']) => {
    if (way?.to === 'Verification') navigation.navigate('Verification', { IsVerified: false });
    else navigation.navigate('BrokerForm');
  };

  const handleCreateOffer = () => {
    const notice = brokerGate(isVerified, broker?.status);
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

  return (
    <TabContainer title="P2P Trades" refreshing={refreshing} onRefresh={() => void onRefresh()}>
      <MarketBalance
        loading={loading}
        escrowBalance={dashboard && escrowBalance}
        availableBalance={dashboard && availableBalance}
      />
      <P2PBanner />
      <MarketActions onCreateOffer={handleCreateOffer} />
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
