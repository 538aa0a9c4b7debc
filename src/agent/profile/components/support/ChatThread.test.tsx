/*
 * Checks which messages carry the status role in the thread: none of those there at the first
 * render, but one that a later render adds.
 */
import { render, screen } from '@testing-library/react-native';
import type { SupportChat } from '../../hooks/useSupportChat';
import { ChatThread } from './ChatThread';

const MINUTE_MS = 60_000;

const reply = (id: string, message: string, fromNow = 0) => ({
  id,
  conversationId: 'c1',
  sender: 'AI',
  message,
  createdAt: new Date(Date.now() + fromNow).toISOString(),
});

const threadOf = (chat: object) => (
  <ChatThread
    chat={{ loading: false, earlier: [], messages: [], state: null, ...chat } as unknown as SupportChat}
    behindKeyboard={0}
    onStartNew={jest.fn()}
  />
);

test('only what has come since the chat was opened is read out, also after an earlier one', () => {
  // The servers' clock may be ahead of the phone's.
  const earlier = [reply('1', 'Good morning', MINUTE_MS / 6)];
  // The earlier message is dated 10 seconds ahead (60,000 / 6), so comparing its date with the
  // phone's clock would wrongly make it new.
  const { rerender } = render(threadOf({ earlier }));
  expect(screen.queryByRole('status')).toBeNull();
  rerender(threadOf({ earlier, messages: [reply('2', 'Good evening', MINUTE_MS)] }));
  expect(screen.getByRole('status')).toHaveAccessibleName(/Good evening/);
});
