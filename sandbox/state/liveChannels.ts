type Listener = (news: object) => void;

const listeners = new Map<string, Set<Listener>>();

const keyOf = (channel: string, id: string) => `${channel}/${id}`;

/** Calls back when something happens in a room of a channel, until the returned function is called. */
export const listenTo = (channel: string, id: string, listener: Listener) => {
  const key = keyOf(channel, id);
  const room = listeners.get(key) ?? new Set();
  listeners.set(key, room.add(listener));
  return () => void room.delete(listener);
};

export const tellChannel = (channel: string, id: string, news: object) =>
  listeners.get(keyOf(channel, id))?.forEach((tell) => tell(news));
