/*
 * Renders one agent as a tappable card: icon and type, name, status badge, then the wallet,
 * balance, bounty and date rows. The agent record passes through the rule functions of
 * `agentRules`, which turn its raw fields into a type, a status and display texts. Balances are
 * read separately by a hook, so the card shows at once and its balance row fills in later. A tap
 * navigates by `vanityName`, not by an id.
 */
import { StyleSheet, Text, View } from 'react-native';
import { AgentIcon } from '@/agent/core/components/AgentIcon';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { InfoRow } from '@/agent/core/components/DetailRows';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useAgentBalances } from '../../data/myAgents';
import {
  AGENT_TYPE_LABEL,
  agentBalanceRows,
  agentBounty,
  agentStatus,
  agentType,
  cardBalance,
  formatAgentDate,
} from '../../rules/agentRules';

/** One of the user's agents; a tap opens its wallet. */
export const AgentCard = ({ agent }: { agent: GenesisWallet }) => {
  const navigation = useAppNavigation();
  const texts = useTexts();
  const { colors } = useTheme();
  const card = useCardStyle();
  // Each card reads the balances of its own agent. The result also carries `knownSymbol`, which is
  // handed on when the rows are built below.
  const balances = useAgentBalances(agent);
  const { vanityName, hederaAccountId } = agent;
  const type = agentType(agent);
  const status = agentStatus(agent.status);
  // A bounty row is possible for raffle agents alone. For another type this stays undefined, even
  // if the record holds a bounty amount.
  const bounty = type === 'raffle' ? agentBounty(agent) : undefined;
  // Without a text to show, the "Owned since" row is left out.
  const ownedSince = formatAgentDate(agent.claimedAt);
  // What could not be read again is unknown: no notice on this page tells of it.
  const held = balances.error ? undefined : balances.data;
  // Stays undefined while there is no data or after an error, and `cardBalance` is called with
  // that. During loading the row shows "…" instead, so the missing rows are not taken for a result
  // yet.
  const rows = held && agentBalanceRows(held, balances.knownSymbol);
  return (
    <TouchableOpacity
      role="button"
      aria-label={`${vanityName}, ${status.label}`}
      style={[card, styles.card]}
      onPress={() => navigation.navigate('AgentWalletDetail', { name: vanityName })}
    >
      <View style={styles.top}>
        <AgentIcon type={type} />
        <View style={styles.names}>
          <Text style={texts.title}>{vanityName}</Text>
          <Text style={[texts.small, styles.type]}>{AGENT_TYPE_LABEL[type]}</Text>
        </View>
        <StatusBadge label={status.label} tone={status.tone} />
      </View>
      {status.pending && status.hint ? <Text style={[texts.note, styles.hint]}>{status.hint}</Text> : null}
      {hederaAccountId ? <InfoRow label="Wallet" value={hederaAccountId} /> : null}
      <InfoRow isWhole label="Balance" value={balances.isLoading ? '…' : cardBalance(rows)} />
      {bounty ? <InfoRow label="Bounty" value={`${formatUsdAmount(bounty)} USDq`} /> : null}
      {ownedSince ? <InfoRow label="Owned since" value={ownedSince} /> : null}
      <View style={styles.footer}>
        <Text style={[texts.smallLink, styles.open]}>{status.pending ? 'View status' : 'Open'}</Text>
        <Ionicons name="chevron-forward" size={hp(1.9)} color={colors.primary} />
      </View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  card: { paddingHorizontal: wp(4), paddingVertical: hp(1.6) },
  // With large letters the badge goes below the name.
  top: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    rowGap: hp(0.8),
    marginBottom: hp(0.6),
  },
  names: { flex: 1, minWidth: wp(34), marginHorizontal: wp(3) },
  type: { marginTop: 2 },
  hint: { marginVertical: hp(0.6) },
  footer: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', marginTop: hp(0.6) },
  open: { marginRight: 2 },
});
