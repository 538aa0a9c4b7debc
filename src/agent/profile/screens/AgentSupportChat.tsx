import { useRef, useState, type RefObject } from 'react';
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

/**
 * Replaces the chat with the e-mail form, with what was written. It does so once: several requests may fail
 * together.
 */
const useHandOver = (written: RefObject<string>) => {
  const navigation = useAppNavigation();
  const { whenInFront } = useScreen();
  const hasLeft = useRef(false);
  return (reason: ChatUnavailableReason) => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    whenInFront(() => navigation.replace('AgentSupportEmail', { reason, message: written.current }));
  };
};

/** Live chat with support. */
export const AgentSupportChat = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { bottom } = useSafeAreaInsets();
  const written = useRef('');
  const chat = useSupportChat(useHandOver(written));
  /**
   * Texts that could not be sent in conversations that were left since; each comes back when its conversation
   * is opened.
   */
  const unsent = useRef(new Map<string | null, string>());
  const attachments = useAttachments();
  const runOnce = useOneAtATime();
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
    runOnce(async () => {
      if (!canSend) return;
      const { conversationId } = chat;
      const takeBack = (problem: string | null) => {
        if (!chat.isOpen(conversationId)) {
          unsent.current.set(conversationId, text);
          return;
        }
        setText((typed) => backInFront(text, typed));
        setSendError(problem);
      };
      written.current = text;
      setSendError(null);
      setText('');
      try {
        if (await chat.send(text, keys)) files.forEach(({ id }) => attachments.remove(id));
        else takeBack(null);
        written.current = '';
      } catch (failure) {
        takeBack((failure instanceof Error && failure.message) || NOT_SENT);
      }
    });

  const giveBack = (conversationId: string | null) => {
    const text = unsent.current.get(conversationId);
    if (text === undefined) return;
    unsent.current.delete(conversationId);
    setText((typed) => backInFront(text, typed));
    setSendError(NOT_SENT);
  };

  const startNew = (keepEarlier: boolean) => {
    chat.startNew(keepEarlier);
    giveBack(null);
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
            giveBack(conversation.conversationId);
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
                // A failure leaves the list of conversations as it was.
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
              written.current = typed.slice(0, MAX_MESSAGE);
              setText(written.current);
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
