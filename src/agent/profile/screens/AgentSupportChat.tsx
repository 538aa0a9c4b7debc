import { useRef, useState } from 'react';
import { StatusBar, StyleSheet } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import { SafeAreaView, useSafeAreaInsets } from 'react-native-safe-area-context';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { useScreenBack } from '@/core/navigation/useScreenBack';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ChatComposer } from '../components/support/ChatComposer';
import { ChatHeader } from '../components/support/ChatHeader';
import { ChatThread } from '../components/support/ChatThread';
import { PastConversations } from '../components/support/PastConversations';
import { useAttachments } from '../hooks/useAttachments';
import { useSupportChat } from '../hooks/useSupportChat';
import { backInFront, MAX_MESSAGE, type ChatUnavailableReason } from '../rules/supportChat';

const LEAST_PADDING = hp(1.2);
const NOT_SENT = "That didn't send. Please try again.";

/** Gives the chat's place to the e-mail form, once: several calls may fail together. */
const useHandOver = () => {
  const navigation = useAppNavigation();
  const { whenInFront } = useScreen();
  const hasLeft = useRef(false);
  return (reason: ChatUnavailableReason) => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    whenInFront(() => navigation.replace('AgentSupportEmail', { reason }));
  };
};

/** Live chat with support. */
export const AgentSupportChat = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { bottom } = useSafeAreaInsets();
  const chat = useSupportChat(useHandOver());
  const attachments = useAttachments();
  const sendOnce = useOneAtATime();
  const [text, setText] = useState('');
  const [sendError, setSendError] = useState<string | null>(null);
  const [showsHistory, setShowsHistory] = useState(false);

  const { files, keys, uploading } = attachments;
  const canReply = chat.state?.canReply ?? true;
  const canSend = (text.trim() !== '' || keys.length > 0) && !uploading && !chat.sending;
  const paddingBottom = Math.max(bottom, LEAST_PADDING);
  const behindKeyboard = paddingBottom - LEAST_PADDING;

  const goBack = () => (showsHistory ? setShowsHistory(false) : navigation.goBack());
  useScreenBack(goBack);

  const send = () =>
    sendOnce(async () => {
      if (!canSend) return;
      const takeBack = () => setText((typed) => backInFront(text, typed));
      setSendError(null);
      setText('');
      try {
        if (await chat.send(text, keys)) files.forEach(({ id }) => attachments.remove(id));
        else takeBack();
      } catch (failure) {
        takeBack();
        setSendError((failure instanceof Error && failure.message) || NOT_SENT);
      }
    });

  const startNew = (keepEarlier: boolean) => {
    chat.startNew(keepEarlier);
    attachments.clear();
    setShowsHistory(false);
  };

  if (showsHistory) {
    return (
      <SafeAreaView edges={['top']} style={styles.page}>
        <StatusBar barStyle="dark-content" />
        <ChatHeader title="Your conversations" onBack={goBack} />
        <PastConversations
          conversations={chat.conversations}
          isLoading={chat.historyLoading}
          onStartNew={() => startNew(false)}
          onOpen={(conversation) => {
            chat.open(conversation);
            setShowsHistory(false);
          }}
        />
      </SafeAreaView>
    );
  }
  return (
    <SafeAreaView edges={['top']} style={styles.page}>
      <StatusBar barStyle="dark-content" />
      <ChatHeader
        title="QuimbelSarnix Support"
        text="Ask anything. We'll answer here."
        onBack={goBack}
        onShowHistory={
          chat.loading
            ? undefined
            : () => {
                setShowsHistory(true);
                // What was listed before stays.
                chat.loadHistory().catch(() => undefined);
              }
        }
      />
      <ChatThread chat={chat} behindKeyboard={behindKeyboard} onStartNew={startNew} />
      {!chat.loading && canReply ? (
        <KeyboardStickyView offset={{ opened: behindKeyboard }} style={[styles.composer, { paddingBottom }]}>
          <ChatComposer
            text={text}
            onChangeText={(typed) => {
              setText(typed.slice(0, MAX_MESSAGE));
              setSendError(null);
              chat.typed();
            }}
            attachments={attachments}
            error={sendError}
            canSend={canSend}
            isSending={chat.sending}
            onSend={() => void send()}
          />
        </KeyboardStickyView>
      ) : null}
    </SafeAreaView>
  );
};

const createStyles = themed(({ colors }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  composer: {
    paddingTop: hp(1),
    paddingHorizontal: wp(3),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
    backgroundColor: colors.surface,
  },
}));
