import { useState } from 'react';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAuth } from '@/core/auth/useAuth';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { TicketForm } from '../components/support/TicketForm';
import { TicketSent } from '../components/support/TicketSent';
import { supportApi } from '../data/supportApi';
import { useAttachments } from '../hooks/useAttachments';
import { cleanMessage, MAX_MESSAGE } from '../rules/supportChat';
import { findProblems, MAX_EMAIL, problemsOf, type Ticket, type TicketPlace } from '../rules/supportTicket';

interface SentTicket {
  ticketId: string | null;
  email: string;
}

/** A message to support that is answered by e-mail. */
export const AgentSupportEmail = () => {
  const navigation = useAppNavigation();
  const { reason, message: written = '' } = useRouteParams<'AgentSupportEmail'>() ?? {};
  const { user } = useAuth();
  const attachments = useAttachments();
  const runOnce = useOneAtATime();
  const { form, set, accept, mark } = useCheckedForm<Ticket, TicketPlace>({
    email: user?.email ?? '',
    message: written,
  });
  const [isSending, setSending] = useState(false);
  const [sent, setSent] = useState<SentTicket | null>(null);

  const send = () =>
    runOnce(async () => {
      if (!accept(findProblems(form)) || attachments.uploading) return;
      setSending(true);
      const userEmail = form.email.trim();
      const { keys } = attachments;
      try {
        const { ticketId } = await supportApi.createTicket({
          userEmail,
          userMessage: cleanMessage(form.message),
          ...(keys.length > 0 && { attachmentKeys: keys }),
        });
        setSent({ ticketId, email: userEmail });
      } catch (failure) {
        accept(problemsOf(failure));
      } finally {
        setSending(false);
      }
    });

  const startAgain = () => {
    setSent(null);
    set('message', '');
    accept({});
    attachments.clear();
  };

  return (
    <TransferScreen
      title="Email us"
      step={sent ? 'sent' : 'form'}
      onBack={navigation.goBack}
      footer={
        sent ? null : (
          <FooterButton
            title="Send"
            loading={isSending}
            disabled={attachments.uploading}
            onPress={() => void send()}
          />
        )
      }
    >
      {sent ? (
        <TicketSent {...sent} onAgain={startAgain} />
      ) : (
        <TicketForm
          reason={reason}
          ticket={form}
          onChangeEmail={(typed) => set('email', typed.replace(/\s/g, '').slice(0, MAX_EMAIL))}
          onChangeMessage={(typed) => set('message', typed.slice(0, MAX_MESSAGE))}
          mark={mark}
          attachments={attachments}
          isSending={isSending}
        />
      )}
    </TransferScreen>
  );
};
