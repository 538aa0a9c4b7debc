/*
 * Turns the outcome of a swap into one of two result screens, both built on SuccessStep. A pending
 * swap gets a button that leads to the activity tab, while the other statuses show the received
 * amount and hand the button to the caller's onAgain.
 */
import { SuccessStep } from '@/agent/core/components/transfer/SuccessStep';
import { formatSwapAmount } from '@/agent/core/rules/money';
import { useAppNavigation } from '@/core/navigation/hooks';
import type { SwapOutcome } from '../../data/sendSwap';

const paidText = ({ fromSymbol, paid, fee }: SwapOutcome) => {
  // Compares with undefined, so a paid amount of zero still gets the full text.
  if (paid === undefined) return `From ${fromSymbol}`;
  // A missing or zero fee adds nothing, and the text then ends after the symbol.
  const feeText = fee ? ` · Fee ${formatSwapAmount(fee)} ${fromSymbol}` : '';
  return `Paid ${formatSwapAmount(paid)} ${fromSymbol}${feeText}`;
};

/** Tells how a swap ended, or that this is not known yet. */
export const SwapResult = ({ outcome, onAgain }: { outcome: SwapOutcome; onAgain: () => void }) => {
  const navigation = useAppNavigation();
  const { status, fromSymbol, toSymbol, received } = outcome;
  if (status === 'pending') {
    return (
      <SuccessStep
        title="Swap processing"
        amount={`${fromSymbol} → ${toSymbol}`}
        detail="It will show in your activity once it completes."
        againLabel="View activity"
        onAgain={() => navigation.popTo('AgentTabs', { screen: 'AgentHistoryTab' })}
      />
    );
  }
  return (
    <SuccessStep
      title="Swap complete"
      amount={received === undefined ? toSymbol : `${formatSwapAmount(received)} ${toSymbol}`}
      detail={paidText(outcome)}
      againLabel="Swap again"
      onAgain={onAgain}
    />
  );
};
