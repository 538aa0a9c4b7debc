/*
 * Draws a support conversation from top to bottom: the messages of an earlier chat, a dividing
 * rule, the present messages, and then what is going on now, such as typing, a long wait or a
 * closing notice. All of it is derived from the one `chat` object. `useArrivals` is given both
 * lists of messages and answers for each row whether its message is new, which the row needs to
 * have it read out.
 */
import { useRef } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type Animated from 'react-native-reanimated';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ChatScrollView } from '@/ui/ChatScrollView';
import { useArrivals } from '@/ui/useArrivals';
import type { SupportChat } from '../../hooks/useSupportChat';
import { chatBanner } from '../../rules/supportChat';
import { ChatNotice, NoticeCard } from './ChatNotice';
import { MessageRow } from './MessageRow';
import { TypingDots } from './TypingDots';
import { useBubbleStyles } from './useBubbleStyles';

const GREETING =
  "Tell us what's going on. Include anything we'd need to look it up, like a store name or a payment id.";

/**
 * Looks like a message from support but is not in `messages`, so it is never counted as an
 * arrival. It also shows beneath earlier messages, for as long as the new chat has none of its
 * own.
 */
const Greeting = () => {
  const bubble = useBubbleStyles();
  return (
    <View style={bubble.row}>
      <View style={bubble.bubble}>
        <Text style={bubble.text}>{GREETING}</Text>
      </View>
    </View>
  );
};

const NewChatRule = () => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View style={styles.divider}>
      <View style={styles.rule} />
      <Text style={texts.note}>New chat</Text>
      <View style={styles.rule} />
    </View>
  );
};

/**
 * `name` is passed only while the state says that an agent is typing. When a reply is merely
 * awaited, or the agent has no name, the dots stand alone.
 */
const Typing = ({ name }: { name?: string }) => {
  const bubble = useBubbleStyles();
  return (
    <View style={bubble.row}>
      {name ? <Text style={bubble.name}>{`${name} is typing`}</Text> : null}
      <View style={bubble.bubble}>
        <TypingDots />
      </View>
    </View>
  );
};

interface ChatThreadProps {
  chat: SupportChat;
  /** How much the keyboard covers of what lies below the thread, before it reaches the thread itself. */
  behindKeyboard: number;
  onStartNew: (keepEarlier: boolean) => void;
}

/** The messages of the conversation, and its present state. */
export const ChatThread = ({ chat, behindKeyboard, onStartNew }: ChatThreadProps) => {
  const styles = useStyles(createStyles);
  const scroll = useRef<Animated.ScrollView>(null);
  // The dots show while an agent types, or while a reply is awaited and the handler is not
  // 'AGENT'. With `state` still null the handler is undefined, so waiting alone brings them up;
  // once an agent has the chat, only `agentTyping` does.
  const { loading, earlier, messages, state, awaitingReply, timedOut, checkReply } = chat;
  // `undefined` says that the messages are not known yet, which an empty list would not. The hook
  // has to stay above the early return, since React needs the same hooks to run in every render.
  const isNew = useArrivals(loading ? undefined : [...earlier, ...messages]);

  if (loading) return <Spinner text="Connecting you to support…" />;
  return (
    <ChatScrollView scroll={scroll} behindKeyboard={behindKeyboard} contentContainerStyle={styles.content}>
      {earlier.map((message) => (
        <MessageRow key={message.id} message={message} isNew={isNew(message)} />
      ))}
      {earlier.length > 0 ? <NewChatRule /> : null}
      {messages.length === 0 ? <Greeting /> : null}
      {messages.map((message) => (
        <MessageRow key={message.id} message={message} isNew={isNew(message)} />
      ))}
      {state?.agentTyping || (awaitingReply && state?.handler !== 'AGENT') ? (
        <Typing name={state?.agentTyping ? state.agentName : undefined} />
      ) : null}
      {timedOut ? (
        <NoticeCard
          text="This is taking longer than usual. Your message was received, and we'll email you if we can't answer here."
          action="Check for a reply"
          onPress={() => void checkReply()}
        />
      ) : null}
      <ChatNotice banner={chatBanner(state)} onStartNew={onStartNew} />
    </ChatScrollView>
  );
};

const createStyles = themed(({ colors }) => ({
  content: { gap: hp(1.8), paddingHorizontal: wp(5), paddingTop: hp(1.5), paddingBottom: hp(2.5) },
  divider: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  rule: { flex: 1, height: StyleSheet.hairlineWidth, backgroundColor: colors.lightGray },
}));
