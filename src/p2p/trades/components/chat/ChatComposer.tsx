/*
 * Lays out the attach button, the text field and the send button in one row. The text belongs to
 * the parent: typing goes up through onChangeText, and onSend carries no argument, so the parent
 * sends what it holds. While a message is being sent both buttons are locked, but the field stays
 * open for typing.
 */
import { View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TextField } from '@/platform/TextField';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useChatThemedStyles } from './chatStyles';

interface ChatComposerProps {
  text: string;
  isSending: boolean;
  onChangeText: (text: string) => void;
  onSend: () => void;
  onAttach: () => void;
}

/** The field for the next message, with the button that adds a picture. */
export const ChatComposer = ({ text, isSending, onChangeText, onSend, onAttach }: ChatComposerProps) => {
  const styles = useChatThemedStyles();
  const { colors } = useTheme();
  // Trimmed for the test only: "   " counts as empty and cannot be sent, while " hi " goes to the
  // parent with its spaces.
  const hasText = text.trim() !== '';
  // False during sending too, which is why the button's style also asks for isSending: it keeps
  // its active look behind the spinner.
  const canSend = hasText && !isSending;
  return (
    <View style={styles.composer}>
      <TouchableOpacity
        role="button"
        aria-label="Send a picture"
        aria-disabled={isSending}
        disabled={isSending}
        style={[styles.button, isSending && styles.dimmed]}
        onPress={onAttach}
      >
        <Ionicons name="add" size={28} color={colors.primary} />
      </TouchableOpacity>
      <TextField
        multiline
        aria-label="Message"
        placeholder="Message..."
        placeholderTextColor={colors.lightGray}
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
        style={[styles.button, canSend || isSending ? styles.send : styles.sendDisabled]}
        onPress={onSend}
      >
        {isSending ? (
          <ActivityIndicator size="small" color={colors.white} />
        ) : (
          <Ionicons name="send" size={20} color={hasText ? colors.white : colors.lightGray} />
        )}
      </TouchableOpacity>
    </View>
  );
};
