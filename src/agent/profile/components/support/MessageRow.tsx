/*
 * Shows one message as a bubble with its text, attachments and time, and gives screen readers the
 * same content as a single label. Whether the user wrote it decides the side, the colours and how
 * the text is drawn: the user's own stays plain, while support's goes through `RichText`. A
 * placeholder shows 'Sending…' in place of its time.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { readAsOne } from '@/platform/readAsOne';
import { STATUS } from '@/platform/toldAtOnce';
import type { SupportMessage } from '../../data/supportRecords';
import { isFromUser, isPlaceholder, timeLabel, visibleBody } from '../../rules/supportChat';
import { ChatAttachment } from './ChatAttachment';
import { RichText } from './RichText';
import { useBubbleStyles } from './useBubbleStyles';

/**
 * Gives '1 attachment' for one, '2 attachments' for two and an empty string for none.
 */
const countAttachments = ({ attachments = [] }: SupportMessage) =>
  attachments.length > 0
    ? `${attachments.length} ${attachments.length === 1 ? 'attachment' : 'attachments'}`
    : '';

const Attachments = ({ message }: { message: SupportMessage }) => {
  const bubble = useBubbleStyles();
  const { conversationId, attachments = [] } = message;
  if (attachments.length === 0) return null;
  // The files of a placeholder are shown as a count only, in the user's text colour, and do not
  // reach `ChatAttachment`.
  if (isPlaceholder(message)) {
    return <Text style={[bubble.text, bubble.ownText]}>{countAttachments(message)}</Text>;
  }
  return attachments.map((attachment) => (
    <ChatAttachment key={attachment.index} conversationId={conversationId} attachment={attachment} />
  ));
};

interface MessageRowProps {
  message: SupportMessage;
  /** Whether it came while the chat was open. */
  isNew: boolean;
}

/** One message in its bubble: the user's on the right, support's on the left. */
export const MessageRow = memo(function MessageRow({ message, isNew }: MessageRowProps) {
  const texts = useTexts();
  const bubble = useBubbleStyles();
  const { colors } = useTheme();
  // The user's own messages do not get `STATUS` even when new: they are not read out to the person
  // who wrote them.
  const isOwn = isFromUser(message);
  // May be empty, as for a message of files alone; then no text is drawn. The spoken label drops
  // the bold marks, so '**Done** now' is read as 'Done now'.
  const body = visibleBody(message);
  const time = isPlaceholder(message) ? 'Sending…' : timeLabel(message.createdAt);
  // `||` also covers an empty `senderName`. The label uses the name of whoever answered, whereas
  // the line above the bubble appears for 'AGENT' only.
  const writer = isOwn ? 'You' : message.senderName || 'Support';
  return (
    <View
      {...readAsOne(writer, body.replaceAll('**', ''), countAttachments(message), time)}
      {...(isNew && !isOwn && STATUS)}
      style={[bubble.row, isOwn && bubble.ownRow]}
    >
      {message.sender === 'AGENT' && message.senderName ? (
        <Text style={bubble.name}>{message.senderName}</Text>
      ) : null}
      <View style={[bubble.bubble, isOwn && bubble.ownBubble]}>
        {body && isOwn ? <Text style={[bubble.text, bubble.ownText]}>{body}</Text> : null}
        {body && !isOwn ? <RichText text={body} style={bubble.text} linkColor={colors.primary} /> : null}
        <Attachments message={message} />
      </View>
      <Text style={[texts.small, styles.time]}>{time}</Text>
    </View>
  );
});

const styles = StyleSheet.create({
  time: { marginTop: hp(0.4), marginHorizontal: wp(1.5) },
});
