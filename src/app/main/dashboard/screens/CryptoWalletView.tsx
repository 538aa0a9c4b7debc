/*
 * Shows one token of the wallet at a time, with its balance, dollar value, rate and address, and
 * leads on to sending, receiving and the activity list. The dashboard data goes through
 * walletTokens, and the index kept in state picks the entry that the whole page is drawn from. The
 * modal list changes that index, while a second flag hides the amounts without touching the data.
 * Small helpers decide whether a text, a dash or asterisks are shown, so the page can be drawn
 * before the dashboard has been read.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { STATUS } from '@/platform/toldAtOnce';
import { BalanceEye } from '@/ui/BalanceEye';
import { CardButton } from '@/ui/CardButton';
import { CopyButton } from '@/ui/CopyButton';
import { formatCurrency } from '@/ui/format';
import { HeroCard, HeroLine, HeroSum, HeroText } from '@/ui/HeroCard';
import { SearchableListModal } from '@/ui/SearchableListModal';
import { choiceLabel, SelectBox } from '@/ui/SelectField';
import { useTabBarSpace } from '@/ui/tabBarSpace';
import { TabContainer } from '@/ui/TabContainer';
import { useCopyMark } from '@/ui/useCopyMark';
import { AccountActivityList } from '../components/activity/AccountActivityList';
import { useCryptoNavigationStyles } from '../components/crypto/useCryptoNavigationStyles';
import { SendArrow } from '../components/SendArrow';
import { walletTokens, writtenRate } from '../rules/walletTokens';

const COPIED_FOR_MS = 2000;
const HIDDEN = '****';
const UNKNOWN = '—';

/** The tokens of the legacy wallet, one at a time. */
export const CryptoWalletView = () => {
  const navigation = useAppNavigation();
  const styles = useCryptoNavigationStyles();
  const { colors } = useTheme();
  const space = useTabBarSpace();
  const { dashboard, loading, onRefresh } = useDashboardData({ navigation });
  // The mark is held here and not inside the button because two places read it: the button's icon
  // and the notice below the address. Both therefore change together.
  const marks = useCopyMark(COPIED_FOR_MS);
  const [chosen, setChosen] = useState(0);
  const [areShown, setShown] = useState(true);
  const [isChoosing, setChoosing] = useState(false);
  const tokens = walletTokens(dashboard);
  // The index is not checked, so walletTokens has to return an entry at this place even while the
  // dashboard is still undefined. The starting index 0 needs at least one token, and a list that
  // became shorter than the chosen index would break this line.
  const { abb, address, balance, usdtValue, rate } = tokens[chosen]!;

  // Serves the address and the rate, which have no value until the dashboard is there. The copy
  // button gets the bare address instead, so the dash cannot end up on the clipboard.
  const known = (text: string) => (dashboard ? text : UNKNOWN);
  // The balance decides for the dollar value too: without a balance both sums become a dash,
  // whatever usdtValue holds.
  const sum = (text: string) => (balance === undefined ? UNKNOWN : text);
  // Hiding comes before not knowing: with the eye closed even a missing balance reads as
  // asterisks, not as a dash.
  const shown = (text: string) => (areShown ? sum(text) : HIDDEN);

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
        // The value of an option is its place in tokens, which is just what the lookup above
        // expects. Reordering the options apart from tokens would select the wrong token.
        setChosen(value);
        setChoosing(false);
      }}
      onClose={() => setChoosing(false)}
    />
  );

  // The sum stays undefined during a first load, so HeroSum gets no text yet. If loading ends
  // without a dashboard, it gets the dash or asterisks together with the retry note.
  return (
    <TabContainer title="Crypto">
      <HeroCard>
        <HeroLine>
          <SelectBox
            aria-label={choiceLabel('Token', abb)}
            isOpen={isChoosing}
            iconColor={colors.onPrimary}
            style={styles.pill}
            onPress={() => setChoosing(true)}
          >
            <View style={styles.dot} />
            <Text style={styles.pillText}>{abb}</Text>
          </SelectBox>
          <BalanceEye isShown={areShown} what="amounts" onPress={toggleBalanceVisibility} />
        </HeroLine>
        <HeroText style={styles.balance}>{shown(`${formatCurrency(balance)} ${abb}`)}</HeroText>
        <HeroSum
          sum={loading && !dashboard ? undefined : shown(`$ ${formatCurrency(usdtValue)} `)}
          note={dashboard || loading ? undefined : "Couldn't load your wallet. Tap to retry."}
          onRetry={dashboard ? undefined : () => void onRefresh()}
        />
        <View style={styles.actions}>
          <CardButton
            tone="white"
            title="Send Token"
            icon={<SendArrow color={colors.primary} />}
            buttonStyle={styles.action}
            onPress={() => navigation.navigate('SendCrypto')}
          />
          <CardButton
            tone="glass"
            title="Receive Token"
            icon="add"
            buttonStyle={styles.action}
            onPress={() => navigation.navigate('CryptoWalletAddresses')}
          />
        </View>
        <HeroText style={styles.rate}>{`1 ${abb} = ${known(`$ ${writtenRate(rate)}`)}`}</HeroText>
      </HeroCard>
      <View style={styles.addressCard}>
        <View style={styles.addressLines}>
          <Text style={styles.addressLabel}>{`Your ${abb} wallet address:`}</Text>
          <Text numberOfLines={1} ellipsizeMode="middle" style={styles.address}>
            {known(address)}
          </Text>
          <View {...STATUS}>
            {marks.isCopied ? <Text style={styles.copied}>Address copied to clipboard!</Text> : null}
          </View>
        </View>
        <CopyButton
          what="address"
          text={address}
          marks={marks}
          style={styles.copy}
          icon={(isCopied) => ({ color: isCopied ? colors.primary : colors.textMuted })}
        />
      </View>
      <AccountActivityList onViewAll={() => navigation.navigate('AccountActivity')} />
      <View style={{ height: space }} />
      {renderAssetSelector()}
    </TabContainer>
  );
};
