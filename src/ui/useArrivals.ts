import { useState } from 'react';
import { serverNow } from '@/core/data/serverTime';

interface Message {
  createdAt: string;
}

const timeOf = (message: Message | undefined) => Date.parse(message?.createdAt ?? '') || 0;

/** Tells which messages of a chat have come since it was opened; there are no `messages` before they have been read. */
export const useArrivals = (messages: Message[] | undefined) => {
  const [newestAtStart, setNewestAtStart] = useState<number>();
  if (messages && newestAtStart === undefined) setNewestAtStart(timeOf(messages.at(-1)) || serverNow());
  return (message: Message) => timeOf(message) > (newestAtStart ?? Infinity);
};
