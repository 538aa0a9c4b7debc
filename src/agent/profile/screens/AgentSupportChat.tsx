/*
 * Runs the live chat screen, including its list of past conversations, and makes sure that written
 * text isn't lost when sending fails. The typed text, the text on its way and the texts that
 * failed in other conversations are kept apart, and all three are joined when the chat has to give
 * way to the e-mail form. A send empties the field at once and puts the text back if it fails. The
 * history is drawn by this same component, so text, files and refs outlive a visit to it.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ChatComposer } from '../components/support/ChatComposer';
import { ChatThread } from '../components/support/ChatThread';
import { PastConversations } from '../components/support/PastConversations';
import { type AttachmentUpload, useAttachments } from '../hooks/useAttachments';
import { useSupportChat } from '../hooks/useSupportChat';
import { type ChatUnavailableReason, joinTexts, MAX_MESSAGE } from '../rules/supportChat';
import { writeAgain } from '../rules/writeAgain';

/**
 * Used for a failure without words of its own, for the notice after leaving, and for a text that
 * returns with its conversation.
 */
const NOT_SENT = "That didn't send. Please try again.";

/** Replaces the chat with the e-mail form. It does so once: several requests may fail together. */
const useHandOver = () => {
  const navigation = useAppNavigation();
  const { whenInFront } = useScreen();
  // A ref changes at once, without waiting for a render, so a second failure right after the first
  // already sees it.
  const hasLeft = useRef(false);
  const handOver = (reason: ChatUnavailableReason, message: string, files: AttachmentUpload[]) => {
    if (hasLeft.current) return;
    hasLeft.current = true;
    // Replaces the chat instead of adding a screen, so going back from the form doesn't return to
    // a chat that is unavailable.
    whenInFront(() => navigation.replace('AgentSupportEmail', { reason, message, files }));
  };
  // Given as a function, because a send that began before the handover has to read the present
  // value when it ends.
  return { handOver, isHandedOver: () => hasLeft.current };
};

/** Live chat with support. */
export const AgentSupportChat = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { bottom } = useSafeAreaInsets();
  const { handOver, isHandedOver } = useHandOver();
  const tellAfterLeaving = useTellAfterLeaving();
  // The parameters are absent when the chat is opened from the support menu; writeAgain passes the
  // message and files of an earlier attempt.
  const written = useRouteParams<'AgentSupportChat'>() ?? {};
  const [text, setText] = useState(written.message ?? '');
  /** The text that is being sent. */
  const onItsWay = useRef('');
  /**
   * Texts that could not be sent in conversations that were left since; each comes back when its conversation
   * is opened.
   */
  const unsent = useRef(new Map<string | null, string>());
  const attachments = useAttachments(written.files);
  const { files, keys, uploading } = attachments;
  // The order of the joined texts is the order of writing: those that failed earlier, the one
  // being sent, then what is in the field now.
  const chat = useSupportChat((reason) =>
    handOver(reason, joinTexts([...unsent.current.values(), onItsWay.current, text]), files),
  );
  const runOnce = useOneAtATime();
  const [sendError, setSendError] = useState<string | null>(null);
  const [showsHistory, setShowsHistory] = useState(false);

  // Until the state is known, a reply is taken to be possible.
  const canReply = chat.state?.canReply ?? true;
  // Files alone are enough, and a text of blanks alone is not. A running upload blocks sending,
  // since its file would be left out of the keys.
  const canSend = (text.trim() !== '' || keys.length > 0) && !uploading && !chat.sending;

  const send = () =>
    runOnce(async () => {
      if (!canSend) return;
      // Kept from before the wait, as the person may open another conversation while this message
      // is on its way.
      const { conversationId } = chat;
      // Returns a failed text to one place only: the e-mail form if that has taken over, the
      // waiting texts if another conversation is open, or else the field.
      const takeBack = (problem: string | null) => {
        // The e-mail form has the text by now.
        if (isHandedOver()) return;
        tellAfterLeaving(
          'Message to support',
          NOT_SENT,
          writeAgain('AgentSupportChat', { message: text, files }),
        );
        if (!chat.isOpen(conversationId)) {
          // Putting it into the field now would mix it into a different conversation; giveBack
          // fetches it when this one is opened.
          unsent.current.set(conversationId, text);
          return;
        }
        // The failed text goes in front of anything typed since. The updater form is needed
        // because the text seen by this function is the one from before the send.
        setText((typed) => joinTexts([text, typed]));
        setSendError(problem);
      };
      // Must be set before the field is emptied and the request starts, so that a handover during
      // the send still finds the text.
      onItsWay.current = text;
      setSendError(null);
      setText('');
      try {
        // Removes only the files that were there when the send began; any added since stay for the
        // next message.
        if (await chat.send(text, keys)) files.forEach(({ id }) => attachments.remove(id));
        else takeBack(null);
      } catch (failure) {
        // An error with an empty message, or a thrown value that isn't an Error, gets the general
        // sentence.
        takeBack((failure instanceof Error && failure.message) || NOT_SENT);
      }
      // Emptied after a failure too: the text has its new place by then, and a later handover
      // would otherwise include it twice.
      onItsWay.current = '';
    });

  const giveBack = (conversationId: string | null) => {
    const text = unsent.current.get(conversationId);
    if (text === undefined) return;
    // Deleted as it is handed out, so that opening the conversation again doesn't insert the text
    // a second time.
    unsent.current.delete(conversationId);
    setText((typed) => joinTexts([text, typed]));
    setSendError(NOT_SENT);
  };

  // A conversation without an id has null as its key, so a text that failed there comes back in
  // the new one. The attachments are cleared, but text in the field stays.
  const startNew = (keepEarlier: boolean) => {
    chat.startNew(keepEarlier);
    giveBack(null);
    attachments.clear();
    setShowsHistory(false);
  };

  // A failure is kept with the list, which tells of it.
  const loadHistory = () => chat.loadHistory().catch(() => undefined);

  // An early return inside the component, which is why it has to stand below all the hooks.
  if (showsHistory) {
    return (
      <TransferScreen
        title="Your conversations"
        onBack={() => setShowsHistory(false)}
        readings={[
          {
            isOutdated: chat.historyFailed && chat.conversations.length > 0,
            isRefetching: chat.historyLoading,
            refetch: loadHistory,
          },
        ]}
      >
        <PastConversations
          chat={chat}
          onRetry={() => void loadHistory()}
          onStartNew={() => startNew(false)}
          onOpen={(conversation) => {
            // The conversation changes first, and only then does its waiting text join what is in
            // the field.
            chat.open(conversation);
            giveBack(conversation.conversationId);
            setShowsHistory(false);
          }}
        />
      </TransferScreen>
    );
  }
  // The composer appears once loading has ended and a reply is possible. Otherwise an empty view
  // keeps the thread above the bottom inset.
  return (
    <TransferScreen
      hasList
      title="QuimbelSarnix Support"
      subtitle="Ask anything. We'll answer here."
      onBack={navigation.goBack}
      right={
        chat.loading ? null : (
          <TouchableOpacity
            role="button"
            aria-label="Past conversations"
            style={styles.history}
            onPress={() => {
              // The list opens before its data is there and shows the loading or the failure
              // itself.
              setShowsHistory(true);
              void loadHistory();
            }}
          >
            <Ionicons name="time-outline" size={hp(2.9)} color={colors.text} />
          </TouchableOpacity>
        )
      }
    >
      <ChatThread chat={chat} behindKeyboard={bottom} onStartNew={startNew} />
      {!chat.loading && canReply ? (
        <KeyboardStickyView
          offset={{ opened: bottom }}
          style={[styles.composer, { paddingBottom: bottom + hp(1.2) }]}
        >
          <ChatComposer
            text={text}
            onChangeText={(typed) => {
              // Longer input, such as a large paste, is cut at the limit instead of being refused.
              // Typing also clears the last error.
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
      ) : (
        <View style={{ height: bottom }} />
      )}
    </TransferScreen>
  );
};

/**
 * The composer has its own surface colour and a hairline on top, which set it off from the thread
 * above.
 */
const createStyles = themed(({ colors }) => ({
  history: { width: 44, height: 44, marginRight: wp(1) - 10, alignItems: 'center', justifyContent: 'center' },
  composer: {
    paddingTop: hp(1),
    paddingHorizontal: wp(5),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.border,
    backgroundColor: colors.surface,
  },
}));
