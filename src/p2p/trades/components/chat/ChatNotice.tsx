/*
 * Shows a reminder above which no other state stands: whether it is visible is kept in this
 * component alone.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Pressable } from '@/platform/Pressable';
import { useChatThemedStyles } from './chatStyles';

/** Reminds both sides to stay in the chat, until it is closed. */
export const ChatNotice = () => {
  const styles = useChatThemedStyles();
  // Closing is not stored anywhere, so the notice is back once the component is mounted anew; a
  // mere render of the parent leaves it closed.
  const [isShown, setShown] = useState(true);
  if (!isShown) return null;
  return (
    <View style={styles.notice}>
      <View style={styles.noticeTexts}>
        <Text style={styles.noticeTitle}>Important Notice!</Text>
        <Text style={styles.noticeText}>
          Please stay vigilant and maintain all conversations related to this transaction within the chatbox.
        </Text>
      </View>
      <Pressable
        role="button"
        aria-label="Close the notice"
        style={styles.noticeClose}
        onPress={() => setShown(false)}
      >
        <Text style={styles.noticeMark}>×</Text>
      </Pressable>
    </View>
  );
};
