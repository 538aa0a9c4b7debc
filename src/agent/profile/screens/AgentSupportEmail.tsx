import { useState } from 'react';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAuth } from '@/core/auth/useAuth';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { TicketForm } from '../components/support/TicketForm';
import { TicketSent } from '../components/support/TicketSent';
import { supportApi } from '../data/supportApi';
import { useAttachments } from '../hooks/useAttachments';
import { cleanMessage, MAX_MESSAGE } from '../rules/supportChat';
import { findProblems, MAX_EMAIL, problemsOf, type TicketProblems } from '../rules/supportTicket';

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
  const sendOnce = useOneAtATime();
  const [email, setEmail] = useState(user?.email ?? '');
  const [message, setMessage] = useState(written);
  const [problems, setProblems] = useState<TicketProblems>({});
  const [attempt, setAttempt] = useState<object>();
  const [isSending, setSending] = useState(false);
  const [sent, setSent] = useState<SentTicket | null>(null);

  const tell = (found: TicketProblems) => {
    setProblems(found);
    setAttempt({});
  };

  const send = () =>
    sendOnce(async () => {
      const found = findProblems(email, message);
      tell(found);
      if (found.email || found.message || attachments.uploading) return;
      setSending(true);
      const userEmail = email.trim();
      const { keys } = attachments;
      try {
        const { ticketId } = await supportApi.createTicket({
          userEmail,
          userMessage: cleanMessage(message),
          ...(keys.length > 0 && { attachmentKeys: keys }),
        });
        setSent({ ticketId, email: userEmail });
      } catch (failure) {
        tell(problemsOf(failure));
      } finally {
        setSending(false);
      }
    });

  const startAgain = () => {
    setSent(null);
    setMessage('');
    setProblems({});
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
          email={email}
          onChangeEmail={(typed) => {
            setEmail(typed.replace(/\s/g, '').slice(0, MAX_EMAIL));
            setProblems({ ...problems, email: undefined });
          }}
          message={message}
          onChangeMessage={(typed) => {
            setMessage(typed.slice(0, MAX_MESSAGE));
            setProblems({ ...problems, message: undefined });
          }}
          problems={problems}
          attempt={attempt}
          attachments={attachments}
          isSending={isSending}
        />
      )}
    </TransferScreen>
  );
};
