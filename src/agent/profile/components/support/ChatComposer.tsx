/*
 * Draws the row for writing a message: the attach button, the text field and the send button, with
 * the chosen files and a possible error above. The component keeps no state of its own. Text,
 * sending flags and attachments come from the caller, and changes go back through the callbacks or
 * through the attachments object, which is also handed to offerAttachment.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TextField } from '@/platform/TextField';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { Attachments } from '../../hooks/useAttachments';
import { MAX_MESSAGE } from '../../rules/supportChat';
import { MAX_FILES } from '../../rules/supportFiles';
import { AttachmentTray } from './AttachmentTray';
import { offerAttachment } from './offerAttachment';

/**
 * Side of the round buttons and least height of the field, so that the three line up while the
 * text is a single line.
 */
const BUTTON = 44;

/**
 * The caller decides when sending is possible. Only canSend blocks the button; isSending merely
 * swaps the arrow for a spinner and sets aria-busy, so canSend should be false while a message is
 * on its way.
 */
interface ChatComposerProps {
  text: string;
  onChangeText: (text: string) => void;
  attachments: Attachments;
  error: string | null;
  canSend: boolean;
  isSending: boolean;
  onSend: () => void;
}

/** The field for the next message, with its files. */
export const ChatComposer = ({
  text,
  onChangeText,
  attachments,
  error,
  canSend,
  isSending,
  onSend,
}: ChatComposerProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // When full is true, the attach button is disabled and dimmed, and its spoken label changes from
  // the action to the limit on files.
  const { files, full, remove, pickError } = attachments;
  // One line serves both kinds of error, and the caller's goes first. A pick error shows only
  // while error is null, and returns to view if it is still set once the other is cleared.
  const problem = error ?? pickError;
  return (
    <>
      <AttachmentTray files={files} onRemove={remove} />
      {problem ? (
        <Text {...ALERT} style={[texts.error, styles.error]}>
          {problem}
        </Text>
      ) : null}
      <View style={styles.row}>
        <TouchableOpacity
          role="button"
          aria-label={full ? `Up to ${MAX_FILES} files` : 'Attach a file'}
          aria-disabled={full}
          disabled={full}
          style={[styles.button, styles.attach, full && styles.dimmed]}
          onPress={() => offerAttachment(attachments)}
        >
          <Ionicons name="attach" size={hp(3)} color={colors.textMuted} />
        </TouchableOpacity>
        <TextField
          multiline
          aria-label="Message"
          placeholder="Type your message…"
          placeholderTextColor={colors.lightGray}
          maxLength={MAX_MESSAGE}
          value={text}
          onChangeText={onChangeText}
          style={styles.input}
        />
        <TouchableOpacity
          role="button"
          aria-label="Send"
          aria-busy={isSending}
          aria-disabled={!canSend}
          disabled={!canSend}
          style={[styles.button, styles.send, canSend && styles.ready]}
          onPress={onSend}
        >
          {isSending ? (
            <ActivityIndicator size="small" color={colors.primary} />
          ) : (
            <Ionicons name="arrow-up" size={hp(2.7)} color={canSend ? colors.onPrimary : colors.lightGray} />
          )}
        </TouchableOpacity>
      </View>
    </>
  );
};

/**
 * The row aligns to flex-end, so the buttons stay at the bottom while the field grows from 44 up
 * to hp(16). The field's radius of 22 is half its least height, which gives a single line fully
 * round ends. The ready style follows send in the button's style array and so replaces its
 * background.
 */
const createStyles = themed(({ colors, typography }) => ({
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: wp(1.5) },
  button: {
    width: BUTTON,
    height: BUTTON,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: BUTTON / 2,
  },
  // The sign stands at the page's margin, not the room around it.
  attach: { marginLeft: -10 },
  dimmed: { opacity: 0.4 },
  send: { backgroundColor: colors.surfaceAlt },
  ready: { backgroundColor: colors.primary },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: BUTTON,
    maxHeight: hp(16),
    paddingHorizontal: wp(4),
    paddingTop: 11,
    paddingBottom: 11,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: BUTTON / 2,
    backgroundColor: colors.hoverBg,
    color: colors.text,
    fontSize: typography.sizes.md,
    textAlignVertical: 'center',
  },
  error: { marginBottom: hp(0.8) },
}));
