/*
 * Closes a purchase: names what was bought and offers the free spin if there is one. The spin
 * credits are read by a query, and its first settled answer, or the end of a limited wait, fixes
 * what the footer button does. Credits that turn up after that show as a separate link and leave
 * the buttons alone. A pending purchase offers no spin at all.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { LinkLine } from '@/agent/core/components/LinkLine';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import type { AgentCheckoutState } from '@/agent/core/data/records/agents';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useIsLate } from '@/ui/StillLooking';
import { useSpinCredits } from '../../data/spinQueries';
import type { AgentTier } from '../../rules/agentCheckoutRules';
import { purchaseOutcome } from '../../rules/checkoutChoice';

/** Who has bought a name does not wait longer for a button. */
const LONGEST_WAIT_MS = 4000;

interface DoneViewProps {
  tier: AgentTier;
  result: AgentCheckoutState;
}

/** Tells that the name is bought, and that a free spin comes with it. */
export const DoneView = ({ tier, result }: DoneViewProps) => {
  const navigation = useAppNavigation();
  // Cached credits can count as fetched while a newer request still runs, so both flags are needed
  // to tell that the answer is current.
  const { data: spins, isFetched, isFetching } = useSpinCredits();
  // Three states: undefined while undecided, then true or false for as long as the screen is
  // mounted.
  const [hasSpin, setHasSpin] = useState<boolean>();
  const { vanityName: name = '', walletAddress: address } = result;
  const isPending = purchaseOutcome(result) === 'pending';
  // What the buttons do is settled once: a later answer would change them under the finger.
  const isKnown = isFetched && !isFetching;
  const isLate = useIsLate(hasSpin === undefined, LONGEST_WAIT_MS);
  // Setting state while rendering is fine here because the test for undefined lets it happen once,
  // and the next render skips it. No data by then counts as 0 credits and gives false.
  if (hasSpin === undefined && (isKnown || isLate)) setHasSpin((spins?.credits ?? 0) > 0);
  const canSpin = hasSpin === true && !isPending;
  // Example: the wait ends without data, hasSpin becomes false, then 1 credit arrives. canSpin
  // stays false and the link below appears instead.
  const canSpinAfterAll = hasSpin === false && !isPending && (spins?.credits ?? 0) > 0;
  // A pending purchase needs no answer about spins, so its button stops loading at once.
  const isSettled = hasSpin !== undefined || isPending;
  const viewAgents = () => navigation.popTo('AgentMyAgents');
  // Replaces this screen, so that going back from the spin does not return here.
  const spin = () => navigation.replace('AgentBonusSpin', { name, tier });
  const leave = () => navigation.goBack();
  return (
    <TransferScreen
      title="Agent wallet"
      step="done"
      onBack={leave}
      footer={
        canSpin ? (
          <FooterButton title="Spin for your free wallet" onPress={spin} />
        ) : (
          <FooterButton title="View my agents" loading={!isSettled} onPress={viewAgents} />
        )
      }
    >
      <SuccessStep
        title="Your agent wallet is ready"
        amount={name}
        pending={isPending}
        pendingNote="This is taking longer than usual. Check My agents in a minute before you pay again."
        detail={
          canSpin
            ? 'It comes with a free bonus wallet. Spin to pick it.'
            : address
              ? `Address ${address}`
              : 'It shows in My agents.'
        }
        againLabel={isSettled ? (canSpin ? 'View my agents' : 'Back to home') : undefined}
        onAgain={canSpin ? viewAgents : leave}
      />
      {/* A spin that comes late has its place below the rest, where it moves nothing. */}
      <View style={{ minHeight: 44 }}>
        {canSpinAfterAll ? <LinkLine title="Spin for your free wallet" onPress={spin} /> : null}
      </View>
    </TransferScreen>
  );
};
