/*
 * Shows the conversation of a trade and sends texts and pictures into it. `Chat` supplies the page
 * and the route parameters, while `TradeChat` holds the text field and passes entries from
 * `useTradeChat` to the list. A text leaves the field only after it was sent, and the user can go
 * on typing meanwhile. A failure is told through `tellFailure`, which also covers a user who has
 * left the screen by then.
 */
import { useEffect, useRef, useState } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { KeyboardStickyView } from 'react-native-keyboard-controller';
import { report } from '@/core/errors/reported';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { openAbove } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { mayPickImages, pickCutImage } from '@/platform/filePicker';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { ChatComposer } from '../components/chat/ChatComposer';
import { ChatNotice } from '../components/chat/ChatNotice';
import { ChatSkeleton } from '../components/chat/ChatSkeleton';
import { TradeChatList, type TradeChatListHandle } from '../components/chat/TradeChatList';
import { useTradeChat } from '../hooks/useTradeChat';
import type { TradeRouteParams } from '../routes';

const TYPING_MS = 3000;

/** Whether the user has typed something in the last moments. */
const useTyping = () => {
  const [typedAt, setTypedAt] = useState<number>();
  // Each new time clears the timer of the one before, so the three seconds count from the last
  // change of the text.
  useEffect(() => {
    if (typedAt === undefined) return undefined;
    const timer = setTimeout(() => setTypedAt(undefined), TYPING_MS);
    return () => clearTimeout(timer);
  }, [typedAt]);
  return { isTyping: typedAt !== undefined, typed: () => setTypedAt(Date.now()) };
};

const TradeChat = (params: TradeRouteParams['TradeChat']) => {
  const { tradeId, recipientName, message = '' } = params;
  const { bottom } = useSafeAreaInsets();
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const list = useRef<TradeChatListHandle>(null);
  // The ref is read when the chat calls back, not now, as the list is not mounted during the first
  // render.
  const chat = useTradeChat(tradeId, () => list.current?.scrollToEnd());
  const { isTyping, typed } = useTyping();
  // The message from the route only fills the field at the start; later changes of it are ignored.
  const [text, setText] = useState(message);
  const [isSending, setSending] = useState(false);
  /** The message that is being sent, as long as the field begins with it: what is typed behind it is the next one. */
  const goingOut = useRef('');
  // Two separate guards, so that an open picture picker does not hold up the sending of a text.
  const runOnce = useOneAtATime();
  const pickOnce = useOneAtATime();

  /** After leaving, `unsent` would be lost with the field. */
  const tellFailure = (title: string, unsent?: string) => {
    // Opens the same chat again with the unsent text as `message`, which fills the new field.
    const open = () => openAbove('TradeChat', { ...params, message: unsent });
    const buttons = [{ text: 'Open chat', onPress: open }, { text: unsent ? 'Discard' : 'OK' }];
    if (!tellAfterLeaving(title, unsent, buttons)) {
      showAlert(title, undefined, undefined, { isOutcome: true });
    }
  };

  const handleSend = () =>
    runOnce(async () => {
      if (text.trim() === '') return;
      setSending(true);
      goingOut.current = text;
      try {
        await chat.send(text);
        // Read before the ref is emptied below, since the updater may run later. If "Hello" was
        // sent and the field now holds "Hello there", five characters are cut and "there" remains.
        const { length } = goingOut.current;
        setText((current) => current.slice(length).trimStart());
      } catch (failure) {
        report('Message send error:', failure);
        tellFailure('Failed to send message. Please try again.', text);
      }
      goingOut.current = '';
      setSending(false);
    });

  const pickPicture = async () => {
    if (await mayPickImages()) return pickCutImage([4, 3], 0.8);
    showAlert('Camera roll permissions are required!');
    return undefined;
  };

  const pickAndUploadImage = async () => {
    try {
      // The guard covers the picking alone, not the upload. Without a picture there is nothing to
      // send.
      const uri = await pickOnce(pickPicture);
      if (uri) await chat.sendPicture(uri);
    } catch (failure) {
      report('Image upload error:', failure);
      tellFailure('Failed to upload image. Please try again.');
    }
  };

  const placeholder = () => {
    if (chat.isLoading) return <ChatSkeleton />;
    // A failed load takes the place of the list only while there are no entries; otherwise the
    // messages stay in view.
    if (chat.hasFailed && chat.entries.length === 0) return <ErrorState onRetry={chat.retry} />;
    return undefined;
  };

  return (
    <>
      <ChatNotice />
      <TradeChatList
        ref={list}
        entries={chat.entries}
        isOwn={chat.isOwn}
        partner={recipientName}
        isTyping={isTyping}
        behindKeyboard={bottom}
        placeholder={placeholder()}
      />
      <KeyboardStickyView offset={{ opened: bottom }}>
        <ChatComposer
          text={text}
          isSending={isSending}
          onChangeText={(next) => {
            setText(next);
            // Once the user edits the part that is being sent, the field no longer begins with it.
            // Emptying the ref makes the cut after sending zero characters long, so the edited
            // text is kept.
            if (!next.startsWith(goingOut.current)) goingOut.current = '';
            typed();
          }}
          onSend={() => void handleSend()}
          onAttach={() => void pickAndUploadImage()}
        />
      </KeyboardStickyView>
    </>
  );
};

/** The chat between the two sides of a trade. */
export const Chat = () => {
  const navigation = useAppNavigation();
  const params = useRouteParams<'TradeChat'>();
  // The key mounts a new chat for another trade, so that a half-written text does not move from
  // one trade to the next.
  return (
    <Container title="Trade Chat" navigation={navigation} disableScroll>
      <TradeChat key={params.tradeId} {...params} />
    </Container>
  );
};
