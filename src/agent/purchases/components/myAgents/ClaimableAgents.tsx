/*
 * Lists the agent wallets sent to the user, each with a button to claim it. The list, the running
 * claim and the error all come from the `mine` object of the caller; the rows hold no state. One
 * claim runs at a time: while `claiming` holds an id, the button of each row is disabled and the
 * row with that id shows a spinner. An error appears once below the list, not at the row it came
 * from.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import type { ClaimableAgentWallet } from '@/agent/core/data/records/agents';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { FlowGuard } from '@/ui/FlowStep';
import type { useMyAgents } from '../../hooks/useMyAgents';
import { claimableAddress, claimableId } from '../../rules/agentRules';

interface ClaimRowProps {
  wallet: ClaimableAgentWallet;
  /**
   * True for the one row whose id equals `claiming`. That row is disabled as well, because
   * `isDisabled` is set on all rows as soon as a claim runs; this flag only swaps the word "Claim"
   * for the spinner.
   */
  isClaiming: boolean;
  /** Whether another agent is being claimed: this one has to wait. */
  isDisabled: boolean;
  onClaim: () => void;
}

/**
 * Draws a row from its props alone. The spoken label includes the name so that the buttons can be
 * told apart; without a name, trimming leaves just "Claim".
 */
const ClaimRow = ({ wallet, isClaiming, isDisabled, onClaim }: ClaimRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // The second line is dropped when there is no address to show.
  const address = claimableAddress(wallet);
  return (
    <View style={styles.row}>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={texts.strong}>
          {wallet.vanityName}
        </Text>
        {address ? (
          <Text numberOfLines={1} style={[texts.small, styles.address]}>
            {address}
          </Text>
        ) : null}
      </View>
      <TouchableOpacity
        role="button"
        aria-label={`Claim ${wallet.vanityName ?? ''}`.trim()}
        aria-disabled={isDisabled}
        aria-busy={isClaiming}
        disabled={isDisabled}
        style={[styles.claim, isDisabled && styles.dimmed]}
        onPress={onClaim}
      >
        {isClaiming ? (
          <ActivityIndicator size="small" color={colors.onPrimary} />
        ) : (
          <Text style={styles.claimText}>Claim</Text>
        )}
      </TouchableOpacity>
    </View>
  );
};

/** The agents that others have sent to the user. */
export const ClaimableAgents = ({ mine }: { mine: ReturnType<typeof useMyAgents> }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const card = useCardStyle();
  // `claiming` is the id of the wallet being claimed, or undefined when none is. The guard around
  // the rows gets the joined ids as its step: when the first of "a,b" is claimed and leaves the
  // list, the step becomes "b", which marks the change of rows.
  const { claimable, claiming } = mine;
  // The heading follows the number: 1 gives "1 agent wallet sent to you", 2 gives "2 agent wallets
  // sent to you". An empty list would still draw the card with a 0, so whether to show it is up to
  // the caller.
  const count = claimable.length;
  return (
    <View style={[card, styles.box]}>
      <View style={styles.head}>
        <Ionicons name="mail-unread-outline" size={hp(2.4)} color={colors.primary} />
        <Text role="heading" style={[texts.strong, styles.title]}>
          {`${count} agent wallet${count === 1 ? '' : 's'} sent to you`}
        </Text>
      </View>
      {/* Once an agent is claimed the next one moves up, under a finger that may tap again. */}
      <FlowGuard step={claimable.map(claimableId).join()} isBusy={claiming !== undefined}>
        {claimable.map((wallet) => {
          // Relies on `claimable` holding only wallets that have an id. The id is the React key,
          // the value compared with `claiming` and the argument of the claim, so it must also be
          // unique within the list.
          const id = claimableId(wallet)!;
          return (
            <ClaimRow
              key={id}
              wallet={wallet}
              isClaiming={claiming === id}
              isDisabled={claiming !== undefined}
              onClaim={() => void mine.claim(id)}
            />
          );
        })}
      </FlowGuard>
      <ErrorText message={mine.claimError} />
    </View>
  );
};

/**
 * One sheet for both components: the box and the heading belong to the card, the rest to its rows.
 * `dimmed` fades the buttons of all rows during a claim, including the one with the spinner.
 */
const createStyles = themed(({ colors, typography }) => ({
  box: { paddingHorizontal: wp(4), paddingVertical: hp(1.5) },
  head: { flexDirection: 'row', alignItems: 'center', marginBottom: hp(0.6) },
  title: { flex: 1, marginLeft: wp(2.5) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 60,
    paddingVertical: hp(0.8),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
  },
  texts: { flex: 1, marginRight: wp(3) },
  address: { marginTop: 2 },
  claim: {
    minWidth: wp(20),
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: wp(4),
    borderRadius: 12,
    backgroundColor: colors.primary,
  },
  dimmed: { opacity: 0.5 },
  claimText: { color: colors.onPrimary, fontSize: typography.sizes.base, fontWeight: '700' },
}));
