/*
 * Sends crypto to another user by joining the recipient search with the shared sending hook. The
 * chosen recipient flows into the transfer's meta, and a reset of the transfer flows back and
 * clears the search.
 */
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { CryptoSendPage } from '../components/send/CryptoSendPage';
import { RecipientField } from '../components/send/RecipientInput';
import { useCryptoSend } from '../hooks/useCryptoSend';
import { useRecipientSearch } from '../hooks/useRecipientSearch';
import { internalTransferStrategy } from '../rules/transferStrategies';

/** Crypto to another user, who is found by e-mail address or username. */
export const SendCryptoTwo = () => {
  const { dashboard, reading } = useDashboardData({ navigation: useAppNavigation() });
  // Must come before useCryptoSend, which takes both the chosen recipient and the clear function
  // from it.
  const recipient = useRecipientSearch();
  const send = useCryptoSend({
    wallet: dashboard,
    readings: [reading],
    strategy: internalTransferStrategy,
    meta: { destinationId: recipient.chosen },
    onReset: recipient.clear,
  });
  // The recipient field is locked along with the rest of the transfer and takes its focus from the
  // 'destination' entry.
  return (
    <CryptoSendPage send={send} lead="Send to a QuimbelSarnix user">
      <RecipientField
        recipient={recipient}
        disabled={send.isLocked}
        focusFor={send.actions.focusFor('destination')}
      />
    </CryptoSendPage>
  );
};
