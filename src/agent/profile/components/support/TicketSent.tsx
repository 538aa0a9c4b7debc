/*
 * Confirms that a message to support was sent and offers to write another one through `onAgain`.
 * What it says hangs on `ticketId`: with a ticket it names the address and the number, and without
 * one it asks the user to look at their email first, so that the same message is not sent twice.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { STATUS } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface TicketSentProps {
  /**
   * Null when no number came back for a message that was sent. An empty string is treated alike,
   * so the word 'Ticket' does not appear without a number.
   */
  ticketId: string | null;
  /**
   * Shown only together with a ticket; without one, nothing here says that a confirmation went to
   * this address.
   */
  email: string;
  onAgain: () => void;
}

/** Tells that the message has arrived. */
export const TicketSent = ({ ticketId, email, onAgain }: TicketSentProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const shared = useTransferStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.block}>
      <View style={styles.badge}>
        <Ionicons name="checkmark" size={hp(5)} color={colors.success} />
      </View>
      <Text role="heading" style={texts.heading}>
        Message sent
      </Text>
      <Text {...STATUS} style={[texts.lead, styles.centred]}>
        {ticketId
          ? `We've got it and emailed a confirmation to ${email}. We'll reply there by email.`
          : "Your message was sent, but we didn't get a ticket number back. Please check your email before sending again."}
      </Text>
      {ticketId ? <Text style={texts.strong}>{`Ticket ${ticketId}`}</Text> : null}
      <TouchableOpacity role="button" style={[shared.linkArea, styles.again]} onPress={onAgain}>
        <Text style={texts.link}>Send another message</Text>
      </TouchableOpacity>
    </View>
  );
};

/**
 * The badge is a circle because its radius is half its side, `hp(5)` to `hp(10)`; change them
 * together. `flex: 1` on the block gives it the height in which its content is centred.
 */
const createStyles = themed(({ colors }) => ({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: hp(1.2) },
  badge: {
    width: hp(10),
    height: hp(10),
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: hp(1.3),
    borderRadius: hp(5),
    backgroundColor: colors.successLight,
  },
  centred: { textAlign: 'center' },
  again: { marginTop: hp(1.3) },
}));
