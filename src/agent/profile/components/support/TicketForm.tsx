/*
 * Lets the user write to support by email, with an address, a message and files. The form keeps no
 * input of its own: each change goes out through a callback and comes back in `ticket`. Mistakes
 * are asked for by place through `mark`, which gives the error to show and the `focusFor` that
 * `useFocusFor` takes. While `isSending` is true, both inputs and the attach button are locked.
 */
import { Text, View } from 'react-native';
import { BoxInput, FieldError, LabeledInput } from '@/agent/core/components/LabeledInput';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import type { Attachments } from '../../hooks/useAttachments';
import { type ChatUnavailableReason, MAX_MESSAGE } from '../../rules/supportChat';
import { MAX_FILES } from '../../rules/supportFiles';
import {
  MAX_EMAIL,
  messageCounter,
  type Ticket,
  type TicketPlace,
  UNAVAILABLE_NOTES,
} from '../../rules/supportTicket';
import { AttachmentTray } from './AttachmentTray';
import { offerAttachment } from './offerAttachment';

interface AttachControlProps {
  attachments: Attachments;
  isSending: boolean;
}

/**
 * Opens the choice between a photo and a document. Its label also keeps count: 'Attach file' while
 * there is none, then 'File 1/' or 'File 2/' followed by the limit.
 */
const AttachControl = ({ attachments, isSending }: AttachControlProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const { files, full } = attachments;
  // Locked when no more files fit, and while sending. `disabled` stops the press and
  // `aria-disabled` tells screen readers about it, so both have to follow the same value.
  const isLocked = full || isSending;
  return (
    <TouchableOpacity
      role="button"
      aria-disabled={isLocked}
      disabled={isLocked}
      style={[styles.attach, isLocked && styles.dimmed]}
      onPress={() => offerAttachment(attachments)}
    >
      <Ionicons name="attach" size={hp(2.5)} color={colors.primary} />
      <Text style={texts.link}>{files.length > 0 ? `File ${files.length}/${MAX_FILES}` : 'Attach file'}</Text>
    </TouchableOpacity>
  );
};

interface TicketFormProps {
  /** Why the form has opened in place of the chat. */
  reason?: ChatUnavailableReason;
  /**
   * The present email and message. The parent has to put each change back in here, or the inputs
   * will not keep what is typed.
   */
  ticket: Ticket;
  onChangeEmail: (text: string) => void;
  onChangeMessage: (text: string) => void;
  /**
   * Asked for three places: 'email' and 'message' belong to an input each, while 'form' is for an
   * error that is shown at the end, below the files.
   */
  mark: (place: TicketPlace) => FieldMark;
  attachments: Attachments;
  /** Whether the message is being sent: until then nothing can be added, since it would be lost. */
  isSending: boolean;
}

export const TicketForm = ({
  reason,
  ticket: { email, message },
  onChangeEmail,
  onChangeMessage,
  mark,
  attachments,
  isSending,
}: TicketFormProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // Called `problem` here, since it is used twice: it marks the input as wrong and gives the words
  // below it.
  const { error: problem, focusFor } = mark('message');
  // `messageInput` also serves the email field, whose return key moves the focus to it. That field
  // has `submitBehavior="submit"`, which keeps it focused until then, so the keyboard does not
  // close in between.
  const { whole: messagePart, input: messageInput } = useFocusFor(focusFor);
  // Only the part as a whole is taken here: an error of the form has no input that could get the
  // focus.
  const { whole: endPart } = useFocusFor(mark('form').focusFor);
  // Undefined when the form was opened without a reason; the box with the note is then left out.
  const note = reason && UNAVAILABLE_NOTES[reason];
  return (
    <>
      {note ? (
        <View style={styles.note}>
          <Ionicons name="information-circle-outline" size={hp(2.5)} color={colors.warnignTextDark} />
          <Text style={[texts.note, styles.noteText]}>{note}</Text>
        </View>
      ) : null}
      <Text style={[texts.lead, styles.lead]}>
        {
          "Tell us what's going on and we'll email you back. Include anything we'd need to look it up, like a store name or a payment id."
        }
      </Text>
      <LabeledInput
        label="Your email"
        placeholder="name@example.com"
        keyboardType="email-address"
        autoCapitalize="none"
        autoCorrect={false}
        autoComplete="email"
        returnKeyType="next"
        submitBehavior="submit"
        onSubmitEditing={() => messageInput.current?.focus()}
        maxLength={MAX_EMAIL}
        editable={!isSending}
        value={email}
        onChangeText={onChangeEmail}
        {...mark('email')}
      />
      <View ref={messagePart} style={styles.part}>
        <Text style={texts.label}>How can we help?</Text>
        <BoxInput
          ref={messageInput}
          multiline
          label="How can we help?"
          placeholder="What can we help with?"
          maxLength={MAX_MESSAGE}
          editable={!isSending}
          isWrong={Boolean(problem)}
          value={message}
          onChangeText={onChangeMessage}
          style={styles.message}
        />
        <View style={styles.below}>
          <View style={styles.problem}>
            <FieldError message={problem} />
          </View>
          <Text style={texts.small}>{messageCounter(message)}</Text>
        </View>
      </View>
      <AttachmentTray files={attachments.files} onRemove={attachments.remove} />
      {attachments.pickError ? (
        <Text {...ALERT} style={texts.error}>
          {attachments.pickError}
        </Text>
      ) : null}
      <AttachControl attachments={attachments} isSending={isSending} />
      <Text style={texts.note}>You can attach a PDF, JPEG, or PNG (max 10 MB).</Text>
      <View ref={endPart}>
        <ErrorText message={mark('form').error} />
      </View>
    </>
  );
};

/**
 * `problem` takes the free width even without an error, which keeps the counter at the right edge.
 * Its negative top margin cancels the `hp(0.5)` of `below`, for the error alone. The attach button
 * has a fixed `minHeight` of 44, so that it stays large enough to touch on small screens, where
 * sizes from `hp` shrink.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  note: {
    flexDirection: 'row',
    gap: wp(2.5),
    marginBottom: hp(2),
    padding: wp(4),
    borderRadius: borderRadius.xl,
    backgroundColor: colors.warningLight,
  },
  noteText: { flex: 1, color: colors.warnignTextDark },
  lead: { marginBottom: hp(2) },
  part: { marginTop: hp(1.6) },
  message: { minHeight: hp(14), textAlignVertical: 'top' },
  below: { flexDirection: 'row', gap: wp(3), marginTop: hp(0.5), marginBottom: hp(1) },
  problem: { flex: 1, marginTop: -hp(0.5) },
  attach: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: wp(1.5),
    minHeight: 44,
  },
  dimmed: { opacity: 0.4 },
}));
