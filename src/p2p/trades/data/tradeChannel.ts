import { createConsumer } from '@rails/actioncable';
import { P2P_CHAT_SOCKET_URL } from '@/core/config/appConfig';
import type { Id } from '@/core/data/read';

/** Hears when a trade's chat has changed, until what it answers is called. What it hears has no content. */
export const listenToTradeChat = (tradeId: Id, accessToken: string, onNews: () => void): (() => void) => {
  if (!P2P_CHAT_SOCKET_URL) return () => undefined;
  // The client counts on a browser's window; a phone has none.
  globalThis.addEventListener ??= () => undefined;
  globalThis.removeEventListener ??= () => undefined;
  const consumer = createConsumer(P2P_CHAT_SOCKET_URL);
  // In the address, the token would stand in every log on the way.
  consumer.addSubProtocol(`token.${encodeURIComponent(accessToken)}`);
  const subscription = consumer.subscriptions.create(
    { channel: 'P2pChatChannel', id: tradeId },
    {
      received: onNews,
      // Messages that came while the connection was down were not announced.
      connected: ({ reconnected }: { reconnected: boolean }) => {
        if (reconnected) onNews();
      },
    },
  );
  return () => {
    subscription.unsubscribe();
    consumer.disconnect();
  };
};
