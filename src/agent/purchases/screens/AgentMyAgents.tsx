/*
 * Shows the agents a user owns, with a banner for open spins and the agents waiting to be claimed
 * above them. The page component loads the data and holds the search text and the number of cards
 * shown; the list filters and cuts what it is given and reports input back. A changed search
 * therefore passes through the page, which also sets the number of cards back.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { LARGEST_BESIDE } from '@/agent/core/components/PageTitle';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import type { GenesisWallet } from '@/agent/core/data/records/agents';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TextField } from '@/platform/TextField';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { AgentCard } from '../components/myAgents/AgentCard';
import { ClaimableAgents } from '../components/myAgents/ClaimableAgents';
import { ListPage } from '../components/myAgents/ListPage';
import { SpinBanner } from '../components/myAgents/SpinBanner';
import { useSpinCredits } from '../data/spinQueries';
import { useMyAgents } from '../hooks/useMyAgents';
import { matchesAgent } from '../rules/agentRules';

/**
 * The number of cards at the start, and also how many each "Show more" adds: 24, 48, 72.
 */
const CARDS_PER_PAGE = 24;
/**
 * With eight agents or fewer there is no search field, unless a search text is already set.
 */
const SEARCHED_FROM = 9;

/**
 * The two buttons at the page's title. Their texts stop growing with the system's font size at
 * LARGEST_BESIDE, as they share a row with other things.
 */
const Actions = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <>
      <TouchableOpacity
        role="link"
        style={styles.history}
        onPress={() => navigation.navigate('AgentPurchaseHistory')}
      >
        <Text maxFontSizeMultiplier={LARGEST_BESIDE} style={texts.link}>
          History
        </Text>
      </TouchableOpacity>
      <TouchableOpacity
        role="button"
        aria-label="Get a new agent wallet"
        style={styles.new}
        onPress={() => navigation.navigate('AgentCheckout')}
      >
        <Ionicons name="add" size={hp(2.2)} color={colors.onPrimary} />
        <Text maxFontSizeMultiplier={LARGEST_BESIDE} style={styles.newText}>
          New
        </Text>
      </TouchableOpacity>
    </>
  );
};

/**
 * For a user who neither owns an agent nor has one to claim; with something to claim, "No agents
 * yet" would be misleading.
 */
const NoAgents = () => {
  const navigation = useAppNavigation();
  return (
    <EmptyState
      icon="sparkles"
      title="No agents yet"
      subtitle="Pick a premium or custom name to create your first agent wallet."
    >
      <PrimaryButton title="Get an agent wallet" onPress={() => navigation.navigate('AgentCheckout')} />
    </EmptyState>
  );
};

interface AgentListProps {
  /**
   * The whole list, neither filtered nor cut: the search field depends on its length.
   */
  agents: GenesisWallet[];
  search: string;
  /**
   * The owner also has to set shown back here, since the list does not do so itself.
   */
  onSearch: (text: string) => void;
  /** How many cards are shown. */
  shown: number;
  onShowMore: () => void;
}

/** The user's agents page by page, with a search where there are many. */
const AgentList = ({ agents, search, onSearch, shown, onShowMore }: AgentListProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const card = useCardStyle();
  // Filtered before the cut, so a search also finds agents whose cards are not shown yet.
  const found = agents.filter((agent) => matchesAgent(agent, search));
  // Counted from the matches: 60 matches with 24 shown leave 36. With 5 matches it is -19, and the
  // button stays away just as with 0.
  const remaining = found.length - shown;
  // The field also stays while it holds a text, even if the list has shrunk below nine. Otherwise
  // the filter would go on working with no way to clear it.
  return (
    <>
      {agents.length >= SEARCHED_FROM || search ? (
        <View style={[card, styles.search]}>
          <Ionicons name="search" size={hp(2.2)} color={colors.textMuted} />
          <TextField
            aria-label="Search your agents"
            placeholder="Search your agents"
            placeholderTextColor={colors.lightGray}
            autoCapitalize="none"
            autoCorrect={false}
            returnKeyType="search"
            style={styles.field}
            value={search}
            onChangeText={onSearch}
          />
        </View>
      ) : null}
      {found.length === 0 ? (
        <EmptyState isPart icon="search" title={`No agents match “${search.trim()}”`} subtitle="" />
      ) : null}
      {found.slice(0, shown).map((agent) => (
        <AgentCard key={agent.id} agent={agent} />
      ))}
      {remaining > 0 ? (
        <TouchableOpacity role="button" style={styles.more} onPress={onShowMore}>
          <Text style={texts.link}>{`Show more (${remaining})`}</Text>
        </TouchableOpacity>
      ) : null}
    </>
  );
};

/** The agents that the user owns, and those that others have sent to the user. */
export const AgentMyAgents = () => {
  const mine = useMyAgents();
  // Zero while the credits are loading or could not be read: the banner is then missing, but the
  // page does not wait for it.
  const spins = useSpinCredits().data?.credits ?? 0;
  const { agents, claimable } = mine;
  // Search and shown live in the page, so they outlast the list when a spinner or an error takes
  // its place.
  const [search, setSearch] = useState('');
  const [shown, setShown] = useState(CARDS_PER_PAGE);
  // Counts all owned agents, so the subtitle does not change with the search.
  const count = agents.length;

  // Loading and errors of the agents take the whole content. After that each part decides for
  // itself: a user without agents can still see the banner and the agents to claim.
  const content = () => {
    if (mine.isLoading) return <Spinner />;
    if (mine.error) {
      return (
        <ErrorState
          title="Couldn't load your agents"
          message="Check your connection and try again."
          onRetry={() => void mine.refetch()}
        />
      );
    }
    return (
      <>
        {spins > 0 ? <SpinBanner count={spins} /> : null}
        {claimable.length > 0 ? <ClaimableAgents mine={mine} /> : null}
        {count > 0 ? (
          <AgentList
            agents={agents}
            search={search}
            onSearch={(text) => {
              // A new search starts again with 24 cards. Without the second call, someone who had
              // opened 72 would get up to 72 for every later search.
              setSearch(text);
              setShown(CARDS_PER_PAGE);
            }}
            shown={shown}
            onShowMore={() => setShown(shown + CARDS_PER_PAGE)}
          />
        ) : null}
        {count === 0 && claimable.length === 0 ? <NoAgents /> : null}
      </>
    );
  };

  // The subtitle is empty for no agents, "1 agent wallet" for one and "3 agent wallets" for three.
  // The title and the actions stay in place whatever the content shows.
  return (
    <ListPage
      title="My agents"
      readings={[mine.reading]}
      subtitle={count > 0 ? `${count} agent wallet${count === 1 ? '' : 's'}` : ''}
      actions={<Actions />}
      refetch={mine.refetch}
    >
      {content()}
    </ListPage>
  );
};

/**
 * Shared by the actions and the list, each of which reads it through useStyles. The buttons keep a
 * height of at least 44 so that they are easy to hit, and minWidth 0 lets the search field shrink
 * beside its icon.
 */
const createStyles = themed(({ colors, typography }) => ({
  history: { minHeight: 44, justifyContent: 'center', paddingHorizontal: wp(2.5) },
  new: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    marginHorizontal: wp(1),
    paddingLeft: wp(2.5),
    paddingRight: wp(3.5),
    borderRadius: 999,
    backgroundColor: colors.primary,
  },
  newText: { marginLeft: wp(1), color: colors.onPrimary, fontSize: typography.sizes.md, fontWeight: '700' },
  search: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: wp(4) },
  field: {
    flex: 1,
    minWidth: 0,
    minHeight: 50,
    marginLeft: wp(2.5),
    color: colors.text,
    fontSize: typography.sizes.md,
  },
  more: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
}));
