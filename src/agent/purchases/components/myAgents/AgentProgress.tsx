/*
 * Shows the page of an agent that is not ready for use, with a badge, an explanation of what it
 * waits for and a list of the known facts. The raw status is read in two ways: `agentStatus` gives
 * the badge, and `agentDetailState` picks the explanation. The page changes only when a new agent
 * record comes in, which the footer button asks for through `onRefresh`.
 */
import { StyleSheet, Text, View } from 'react-native';
import { AgentIcon } from '@/agent/core/components/AgentIcon';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { CopyRow, InfoRow } from '@/agent/core/components/DetailRows';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import type { Reading } from '@/ui/RefreshNotice';
import {
  agentAccountId,
  agentBounty,
  agentDetailState,
  agentStatus,
  agentType,
  pendingAdminTitle,
} from '../../rules/agentRules';

/**
 * Chooses the heading and the text by the detail state, not by the raw status.
 */
const progressOf = (agent: GenesisWallet): { heading: string; text: string } => {
  switch (agentDetailState(agent.status)) {
    case 'reserved':
      return {
        heading: 'Your bonus agent is on its way',
        text: "We're provisioning this wallet. It's a free spin reward, so there's nothing to pay.",
      };
    // The heading still depends on the raw status within this state. The text depends on the
    // bounty: with one it also promises that the bounty will be sent to this wallet, without one
    // it speaks of the claim alone.
    case 'pending_admin':
      return {
        heading: pendingAdminTitle(agent.status),
        text: agentBounty(agent)
          ? "We're reviewing your bounty. It's usually done within 24 hours, then it's sent to this wallet."
          : "We're reviewing this claim. It's usually done within 24 hours.",
      };
    // Catches each remaining state, so the page has a text even when the agent is neither reserved
    // nor under review.
    default:
      return { heading: 'Agent not available', text: "This agent can't be opened right now." };
  }
};

/**
 * 'visa' is shown as "Virtual card" and another method is shown as it is stored. A missing or
 * empty method becomes "Pending".
 */
const payoutOf = ({ payoutMethod }: GenesisWallet) =>
  payoutMethod === 'visa' ? 'Virtual card' : payoutMethod || 'Pending';

interface AgentProgressProps {
  agent: GenesisWallet;
  /** How the agent was read. */
  reading: Reading;
  /**
   * Has to return a promise, as the refresh hook is built around an asynchronous reading.
   */
  onRefresh: () => Promise<unknown>;
}

/** The page of an agent that cannot be used yet: tells what it waits for. */
export const AgentProgress = ({ agent, reading, onRefresh }: AgentProgressProps) => {
  const navigation = useAppNavigation();
  const texts = useTexts();
  const card = useCardStyle();
  // The hook for pulling down is used here for the footer button: its `refreshing` flag drives the
  // loading state, and its `onRefresh` starts the reading. The screen itself gets no `onRefresh`.
  const refresh = usePullToRefresh(onRefresh);
  // The status row prints the raw status with each underscore replaced, so 'pending_admin' would
  // read "pending admin"; a missing status gives a dash. The badge uses the label from
  // `agentStatus` instead, so the two can differ in wording.
  const { vanityName, status, bountyTier } = agent;
  const { label, tone } = agentStatus(status);
  const { heading, text } = progressOf(agent);
  // Decides over two rows, as the payout method is shown only together with a bounty. The tier
  // follows the amount after a dot when there is one.
  const bounty = agentBounty(agent);
  const accountId = agentAccountId(agent);
  return (
    <TransferScreen
      title={vanityName}
      readings={[reading]}
      onBack={() => navigation.goBack()}
      footer={
        <FooterButton
          title="Refresh status"
          loading={refresh.refreshing}
          onPress={() => void refresh.onRefresh()}
        />
      }
    >
      <View style={[card, styles.hero]}>
        <AgentIcon type={agentType(agent)} size={hp(9)} />
        <StatusBadge label={label} tone={tone} />
        <Text role="heading" style={[texts.subheading, styles.heading]}>
          {heading}
        </Text>
        <Text style={[texts.lead, styles.text]}>{text}</Text>
      </View>
      <View style={[card, styles.facts]}>
        <InfoRow label="Agent name" value={vanityName} />
        <InfoRow label="Status" value={status ? status.replaceAll('_', ' ') : '—'} />
        {bounty ? (
          <>
            <InfoRow
              label="Bounty"
              value={`${formatUsdAmount(bounty)} USDq${bountyTier ? ` · ${bountyTier}` : ''}`}
            />
            <InfoRow label="Payout" value={payoutOf(agent)} />
          </>
        ) : null}
        {accountId ? <CopyRow label="Wallet" value={accountId} /> : null}
      </View>
    </TransferScreen>
  );
};

const styles = StyleSheet.create({
  hero: { alignItems: 'center', gap: hp(1.4), paddingHorizontal: wp(5), paddingVertical: hp(3) },
  heading: { textAlign: 'center' },
  text: { textAlign: 'center' },
  facts: { marginTop: hp(1.6), paddingHorizontal: wp(4), paddingVertical: hp(0.6) },
});
