/*
 * Shows the page of an agent in use: the hero with the total, the tokens, the wallet facts and a
 * row that starts giving the agent away. Holdings are read once at the top and shared by the hero,
 * the token list and the screen, which gets that reading next to the one of the agent itself.
 * Facts that the record lacks are left out row by row. Giving away is only announced to the
 * parent, which decides what to show next.
 */
import { StyleSheet, Text, View } from 'react-native';
import { placeOnCard, useCardStyle } from '@/agent/core/components/cardStyle';
import { CopyRow, InfoRow } from '@/agent/core/components/DetailRows';
import { HomeSection } from '@/agent/core/components/HomeSection';
import { LedgerRow } from '@/agent/core/components/LedgerRow';
import { LinkRow } from '@/agent/core/components/LinkRow';
import { useTexts } from '@/agent/core/components/texts';
import { TokenIcon } from '@/agent/core/components/TokenIcon';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { formatUsd } from '@/agent/core/rules/formats';
import { formatMoney } from '@/agent/core/rules/money';
import { isUsdPegged } from '@/agent/core/rules/pegging';
import { HEDERA_EXPLORER_URL } from '@/core/config/appConfig';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openUrl } from '@/platform/links';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { Reading } from '@/ui/RefreshNotice';
import { useAgentHoldings } from '../../hooks/useAgentHoldings';
import {
  agentAccountId,
  agentBounty,
  type AgentHolding,
  formatAgentDate,
  hashscanAccountUrl,
  holdingAmount,
  shortEvm,
} from '../../rules/agentRules';
import { AgentHero } from './AgentHero';

/**
 * Half a cent: a smaller worth would round to 0.00 at two decimals.
 */
const LEAST_WORTH = 0.005;

/**
 * Gives the dollar worth under an amount, or undefined when the line would add nothing. A holding
 * without a price counts as 0 and gets no line. Tokens pegged to the dollar get none either, since
 * their amount already tells the worth. So a `usd` of 0.004 gives undefined, and 12.5 on an
 * unpegged token gives a text starting with "≈".
 */
const worthOf = ({ symbol, usd = 0 }: AgentHolding) =>
  usd >= LEAST_WORTH && !isUsdPegged(symbol) ? `≈ ${formatUsd(usd)}` : undefined;

/**
 * Expects at least one holding; the page leaves the section out when the list is empty, so that no
 * bare title remains.
 */
const Tokens = ({ holdings }: { holdings: AgentHolding[] }) => {
  const texts = useTexts();
  return (
    <HomeSection title="Tokens">
      {holdings.map((holding, index) => {
        // The symbol alone is not relied on to be unique, so the index is part of the key.
        // `placeOnCard` gets the index and the length because a row's look depends on its place in
        // the list.
        const { symbol } = holding;
        const worth = worthOf(holding);
        return (
          <LedgerRow
            key={`${symbol}-${index}`}
            {...placeOnCard(index, holdings.length)}
            icon={<TokenIcon symbol={symbol} size={wp(10)} />}
            title={symbol}
            amount={holdingAmount(holding)}
          >
            {worth ? <Text style={[texts.small, styles.worth]}>{worth}</Text> : null}
          </LedgerRow>
        );
      })}
    </HomeSection>
  );
};

/**
 * Lists the addresses, the bounty and the date, each only if present. The link to the explorer
 * needs both an account id and a configured explorer URL, and a failure to open it is swallowed,
 * so the tap then has no visible effect.
 */
const WalletFacts = ({ agent }: { agent: GenesisWallet }) => {
  const texts = useTexts();
  const { colors } = useTheme();
  const card = useCardStyle();
  const accountId = agentAccountId(agent);
  // The row gets the full address as its value and the shortened one merely for display.
  const { evmAddress } = agent;
  // Formatted with exactly two decimals here, so 5 keeps its trailing zeros.
  const bounty = agentBounty(agent);
  const ownedSince = formatAgentDate(agent.claimedAt);
  return (
    <HomeSection title="Wallet">
      <View style={[card, styles.facts]}>
        {accountId ? <CopyRow label="Hedera address" value={accountId} /> : null}
        {evmAddress ? (
          <CopyRow label="EVM address" value={evmAddress} display={shortEvm(evmAddress)} />
        ) : null}
        {bounty ? (
          <InfoRow label="Bounty" value={`${formatMoney(bounty, { decimals: 2, minDecimals: 2 })} USDq`} />
        ) : null}
        {ownedSince ? <InfoRow label="Owned since" value={ownedSince} /> : null}
        {accountId && HEDERA_EXPLORER_URL ? (
          <TouchableOpacity
            role="link"
            style={styles.explorer}
            onPress={() => void openUrl(hashscanAccountUrl(accountId)).catch(() => undefined)}
          >
            <Text style={[texts.link, styles.link]}>View on HashScan</Text>
            <Ionicons name="open-outline" size={hp(2)} color={colors.primary} />
          </TouchableOpacity>
        ) : null}
      </View>
    </HomeSection>
  );
};

interface AgentWalletProps {
  agent: GenesisWallet;
  /** How the agent was read. */
  reading: Reading;
  /**
   * Called on a tap, without an argument and before anything has been transferred.
   */
  onGiveAway: () => void;
}

/** The page of an agent in use: its tokens, its address, and what can be done with it. */
export const AgentWallet = ({ agent, reading, onGiveAway }: AgentWalletProps) => {
  const navigation = useAppNavigation();
  // Two separate things come out of this: `reading` tells the screen how the balances were read,
  // and `isFetching` tells it that a reading is under way. Calling the hook again in a child would
  // split the state that the parts of this page share.
  const holdings = useAgentHoldings(agent);
  return (
    <TransferScreen
      title="Agent wallet"
      readings={[reading, holdings.reading]}
      isReading={holdings.isFetching}
      onBack={() => navigation.goBack()}
    >
      <AgentHero agent={agent} holdings={holdings} />
      {holdings.holdings.length > 0 ? <Tokens holdings={holdings.holdings} /> : null}
      <WalletFacts agent={agent} />
      <View style={styles.action}>
        <LinkRow
          icon="paper-plane-outline"
          title="Transfer this agent"
          text="Give it away by email."
          onPress={onGiveAway}
        />
      </View>
    </TransferScreen>
  );
};

const styles = StyleSheet.create({
  worth: { marginTop: 2 },
  facts: { paddingHorizontal: wp(4), paddingVertical: hp(0.6) },
  explorer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 48 },
  link: { marginRight: wp(1.5) },
  action: { marginTop: hp(2.4) },
});
