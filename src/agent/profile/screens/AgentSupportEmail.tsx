/*
 * Shows one of two views, chosen by `sent`: the form while it is null, the confirmation once a
 * ticket is stored there. The form starts from the route's parameters, so a message that could not
 * be delivered can be reopened as it was, and falls back to the signed-in user's address. `send`
 * checks the form, posts the ticket and then either stores the answer or marks the problems and
 * offers the way back to the unsent message.
 */
import { useState } from 'react';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAuth } from '@/core/auth/useAuth';
import { useAddition } from '@/core/flow/addition';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { TicketForm } from '../components/support/TicketForm';
import { TicketSent } from '../components/support/TicketSent';
import { supportApi } from '../data/supportApi';
import { useAttachments } from '../hooks/useAttachments';
import { cleanMessage, MAX_MESSAGE } from '../rules/supportChat';
import { findProblems, MAX_EMAIL, problemsOf, type Ticket, type TicketPlace } from '../rules/supportTicket';
import { writeAgain } from '../rules/writeAgain';

interface SentTicket {
  /**
   * May be null for a ticket that was created, so the view is chosen by the `SentTicket` object
   * and not by this id.
   */
  ticketId: string | null;
  email: string;
}

/** A message to support that is answered by e-mail. */
export const AgentSupportEmail = () => {
  const navigation = useAppNavigation();
  const unsent = useRouteParams<'AgentSupportEmail'>() ?? {};
  const { user } = useAuth();
  const attachments = useAttachments(unsent.files);
  const runOnce = useOneAtATime();
  const { form, set, accept, mark } = useCheckedForm<Ticket, TicketPlace>({
    email: unsent.email ?? user?.email ?? '',
    message: unsent.message ?? '',
  });
  const tellAfterLeaving = useTellAfterLeaving();
  const ticket = useAddition({ mutationKey: ['support-ticket'], mutationFn: supportApi.createTicket });
  const [sent, setSent] = useState<SentTicket | null>(null);

  const send = () =>
    runOnce(async () => {
      // `accept` comes first so that problems are marked even while a file is still uploading;
      // either condition stops the sending.
      if (!accept(findProblems(form)) || attachments.uploading) return;
      const userEmail = form.email.trim();
      // Keys and files are read together before the request, so a failure hands back the files
      // that belong to the keys just sent.
      const { keys, files } = attachments;
      try {
        // With no keys, `attachmentKeys` is left out of the request instead of being sent as an
        // empty list.
        const { ticketId } = await ticket.mutateAsync({
          userEmail,
          userMessage: cleanMessage(form.message),
          ...(keys.length > 0 && { attachmentKeys: keys }),
        });
        setSent({ ticketId, email: userEmail });
        // Who has come back to an empty form would write again.
        tellAfterLeaving('Message sent', `Support will reply to ${userEmail}.`);
      } catch (failure) {
        const problems = problemsOf(failure);
        accept(problems);
        // The first problem that has a text is told; `why` is undefined when none has one.
        const why = Object.values(problems).find(Boolean);
        tellAfterLeaving(
          'Check your message to support',
          why,
          writeAgain('AgentSupportEmail', { ...form, files }),
        );
      }
    });

  // The address stays for the next message, while the text, the marks and the files are cleared.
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
            loading={ticket.isPending}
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
          reason={unsent.reason}
          ticket={form}
          onChangeEmail={(typed) => set('email', typed.replace(/\s/g, '').slice(0, MAX_EMAIL))}
          onChangeMessage={(typed) => set('message', typed.slice(0, MAX_MESSAGE))}
          mark={mark}
          attachments={attachments}
          isSending={ticket.isPending}
        />
      )}
    </TransferScreen>
  );
};
