import { useState } from 'react';
import { Text, View } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CardButton } from '@/ui/CardButton';
import { CopyButton } from '@/ui/CopyButton';
import { formatCurrency } from '@/ui/format';
import { LargeSum } from '@/ui/LargeSum';
import { SearchableListModal } from '@/ui/SearchableListModal';
import { useTabBarSpace } from '@/ui/tabBarSpace';
import { TabContainer } from '@/ui/TabContainer';
import { useCopyMark } from '@/ui/useCopyMark';
import { AccountActivityList } from '../components/activity/AccountActivityList';
import { useCryptoNavigationStyles } from '../components/crypto/useCryptoNavigationStyles';
import { SendArrow } from '../components/SendArrow';
import { walletTokens, writtenRate } from '../rules/walletTokens';

const COPIED_FOR_MS = 2000;
const HIDDEN = '****';

/** The tokens of the legacy wallet, one at a time. */
export const CryptoWalletView = () => {
  const navigation = useAppNavigation();
  const styles = useCryptoNavigationStyles();
  const { colors } = useTheme();
  const space = useTabBarSpace();
  const { dashboard } = useDashboardData({ navigation });
  const marks = useCopyMark(COPIED_FOR_MS);
  const [chosen, setChosen] = useState(0);
  const [areShown, setShown] = useState(true);
  const [isChoosing, setChoosing] = useState(false);
  const tokens = walletTokens(dashboard);
  const { abb, address, balance, usdtValue, rate } = tokens[chosen]!;

  const toggleBalanceVisibility = () => setShown(!areShown);

  const renderAssetSelector = () => (
    <SearchableListModal
      isOpen={isChoosing}
      title="Select Token"
      search=""
      options={tokens.map(({ title }, value) => ({ label: title, value }))}
      isChosen={({ value }) => value === chosen}
      renderMark={() => <View style={styles.dot} />}
      onSelect={({ value }) => {
        setChosen(value);
        setChoosing(false);
      }}
      onClose={() => setChoosing(false)}
    />
  );

  return (
    <TabContainer title="Crypto">
      <View style={styles.card}>
        <View style={styles.top}>
          <TouchableOpacity
            role="button"
            aria-label={`${abb}, choose a token`}
            style={styles.pill}
            onPress={() => setChoosing(true)}
          >
            <View style={styles.dot} />
            <Text style={styles.pillText}>{abb}</Text>
            <Ionicons name="chevron-down" size={18} color={colors.text} />
          </TouchableOpacity>
          <TouchableOpacity
            role="button"
            aria-label={areShown ? 'Hide amounts' : 'Show amounts'}
            style={styles.eye}
            onPress={toggleBalanceVisibility}
          >
            <Ionicons
              name={areShown ? 'eye-outline' : 'eye-off-outline'}
              size={24}
              color={colors.textMuted}
            />
          </TouchableOpacity>
        </View>
        <Text style={styles.balance}>{areShown ? `${formatCurrency(balance)} ${abb}` : HIDDEN}</Text>
        <LargeSum text={areShown ? `$ ${formatCurrency(usdtValue)} ` : HIDDEN} size={hp(4)} width={wp(82)} />
        <View style={styles.actions}>
          <CardButton
            title="Send Token"
            icon={<SendArrow color={colors.primary} />}
            buttonStyle={styles.action}
            onPress={() => navigation.navigate('SendCrypto')}
          />
          <CardButton
            title="Receive Token"
            icon="add"
            buttonStyle={styles.action}
            onPress={() => navigation.navigate('CryptoWalletAddresses')}
          />
        </View>
        <Text style={styles.rate}>{`1 ${abb} = $ ${writtenRate(rate)}`}</Text>
      </View>
      <View style={[styles.card, styles.addressCard]}>
        <Text style={styles.addressLabel}>{`Your ${abb} wallet address:`}</Text>
        <View style={styles.addressRow}>
          <Text numberOfLines={1} ellipsizeMode="middle" style={styles.address}>
            {address}
          </Text>
          <CopyButton
            what="address"
            text={address}
            marks={marks}
            style={styles.copy}
            icon={(isCopied) => ({ color: isCopied ? colors.primary : colors.textMuted })}
          />
        </View>
        <Text aria-live="polite" style={styles.copied}>
          {marks.isCopied ? 'Address copied to clipboard!' : ''}
        </Text>
      </View>
      <AccountActivityList onViewAll={() => navigation.navigate('AccountActivity')} />
      <View style={{ height: space }} />
      {renderAssetSelector()}
    </TabContainer>
  );
};
