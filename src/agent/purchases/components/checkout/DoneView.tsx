import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useSpinCredits } from '../../data/spinQueries';
import type { AgentCheckoutFlow } from '../../hooks/useAgentCheckout';
import { purchaseOutcome } from '../../rules/checkoutChoice';

/** Tells that the name is bought, and that a free spin comes with it. */
export const DoneView = ({ checkout }: { checkout: AgentCheckoutFlow }) => {
  const navigation = useAppNavigation();
  const { data: spins } = useSpinCredits();
  const { result, tier } = checkout;
  const name = result?.vanityName ?? checkout.name ?? '';
  const isPending = result !== null && purchaseOutcome(result) === 'pending';
  const canSpin = (spins?.credits ?? 0) > 0 && !isPending;
  const address = result?.walletAddress;
  const viewAgents = () => navigation.popTo('AgentMyAgents');
  const leave = () => navigation.goBack();
  return (
    <TransferScreen
      title="Agent wallet"
      step="done"
      onBack={leave}
      footer={
        canSpin ? (
          <FooterButton
            title="Spin for your free wallet"
            onPress={() => navigation.replace('AgentBonusSpin', { name, tier })}
          />
        ) : (
          <FooterButton title="View my agents" onPress={viewAgents} />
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
        againLabel={canSpin ? 'View my agents' : 'Back to home'}
        onAgain={canSpin ? viewAgents : leave}
      />
    </TransferScreen>
  );
};
