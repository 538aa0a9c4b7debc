/*
 * Keeps a live connection for chat updates. The person is worked out once from the offered
 * protocols, and each later command is judged against that person. A subscription registers a
 * listener that forwards messages under the client's own identifier; its stop function is kept per
 * connection, so that unsubscribing or closing ends it.
 */
import { upgradeWebSocket } from '@hono/node-server';
import type { WSContext } from 'hono/ws';
import { listenTo } from '../state/liveChannels';
import { CHAT_CHANNEL } from '../state/p2pChats';
import { findTrade } from '../state/p2pTrades';
import type { Person } from '../state/person';
import { personOfToken } from '../state/sessions';

const PING_MS = 3000;
const TOKEN = 'token.';

interface Command {
  command: string;
  /** JSON with the name of the channel and of a room in it. */
  identifier: string;
}

const say = (socket: WSContext, message: object) => socket.send(JSON.stringify(message));

/**
 * Only the chat channel can be heard, and only for a trade that `findTrade` yields for this
 * person.
 */
const mayHear = (person: Person, { channel, id }: { channel?: string; id?: string }) =>
  channel === CHAT_CHANNEL && findTrade(String(id), person) !== undefined;

/** The live socket: it tells the two sides of a trade that their chat has changed. */
export const cable = upgradeWebSocket((c) => {
  const offered = c.req.header('sec-websocket-protocol')?.split(/, */) ?? [];
  // A browser cannot set its own headers on a socket, so the token travels as a protocol name:
  // `token.abc` gives `abc`. It is percent-decoded because protocol names allow few characters.
  const token = offered.find((protocol) => protocol.startsWith(TOKEN))?.slice(TOKEN.length);
  const person = token === undefined ? undefined : personOfToken(decodeURIComponent(token));
  const rooms = new Map<string, () => void>();
  let pings: ReturnType<typeof setInterval>;

  const obey = (socket: WSContext, { command, identifier }: Command) => {
    // An earlier listener under the same identifier is stopped first, whatever the command.
    // Subscribing twice therefore does not deliver messages twice, and any other command amounts
    // to unsubscribing.
    rooms.get(identifier)?.();
    rooms.delete(identifier);
    if (command !== 'subscribe' || !person) return;
    const wanted = JSON.parse(identifier) as { channel?: string; id?: string };
    if (!mayHear(person, wanted)) {
      say(socket, { identifier, type: 'reject_subscription' });
      return;
    }
    const listen = (message: object) => say(socket, { identifier, message });
    rooms.set(identifier, listenTo(CHAT_CHANNEL, String(wanted.id), listen));
    say(socket, { identifier, type: 'confirm_subscription' });
  };

  return {
    onOpen: (_event, socket) => {
      if (!person) {
        say(socket, { type: 'disconnect', reason: 'unauthorized', reconnect: false });
        socket.close();
        return;
      }
      say(socket, { type: 'welcome' });
      pings = setInterval(() => say(socket, { type: 'ping', message: Date.now() }), PING_MS);
    },
    onMessage: ({ data }, socket) => obey(socket, JSON.parse(String(data)) as Command),
    onClose: () => {
      // A refused connection never started the timer; clearing an undefined one does nothing.
      clearInterval(pings);
      rooms.forEach((stop) => stop());
    },
  };
});
