/*
 * Checks when `ChatScrollView` jumps to its end, glides there or stays put. The tests tell it
 * sizes and offsets by firing the scroll view's events, and watch a spy on `scrollToEnd`. The
 * component does its sums with the latest numbers it was told, so the order of the events is part
 * of each case.
 */
import { act, fireEvent, renderAsync, screen } from '@testing-library/react-native';
import { createRef, use, type ReactNode } from 'react';
import { Text } from 'react-native';
import type Animated from 'react-native-reanimated';
import { ChatScrollView } from './ChatScrollView';

/**
 * The event climbs from the text to the nearest ancestor that handles it, which is how it reaches
 * the scroll view.
 */
const tell = (event: string, ...given: unknown[]) => fireEvent(screen.getByText('Hello'), event, ...given);

const events = {
  height: (height: number) => tell('layout', { nativeEvent: { layout: { height } } }),
  content: (height: number) => tell('contentSizeChange', 360, height),
  keyboard: (bottom: number) => tell('contentInsetChange', { bottom }),
  offset: (y: number) => tell('scroll', { nativeEvent: { contentOffset: { y } } }),
};

const show = async (older?: ReactNode) => {
  const scroll = createRef<Animated.ScrollView>();
  await renderAsync(
    <ChatScrollView scroll={scroll} behindKeyboard={0} contentContainerStyle={undefined}>
      {older}
      <Text>Hello</Text>
    </ChatScrollView>,
  );
  // The ref is filled by the render, so the spy can only be set after it.
  return jest.spyOn(scroll.current!, 'scrollToEnd').mockClear();
};

test('a chat opens at its end, also where the height of the messages is told first', async () => {
  const scrollToEnd = await show();
  // The offset starts at Infinity, so the height that follows still finds the chat at its end and
  // jumps.
  events.content(2000);
  events.height(600);
  expect(scrollToEnd).toHaveBeenLastCalledWith({ animated: false });
});

type Step = [keyof typeof events, number];

// With a height of 600 and a content of 2000 the end lies at 1400, and whoever is past 1360
// follows. A keyboard of 300 moves that limit to 1660. In the last case the end is at 10 and the
// offset at 0, which is near enough.
test.each<[string, boolean, Step[]]>([
  ['who reads the end stays there', true, [['offset', 1400]]],
  ['who reads further up is left alone', false, [['offset', 1200]]],
  [
    'who reads the end above the keyboard stays there',
    true,
    [
      ['keyboard', 300],
      ['offset', 1700],
    ],
  ],
  [
    'who reads further up above the keyboard is left alone',
    false,
    [
      ['keyboard', 300],
      ['offset', 1500],
    ],
  ],
  [
    'messages that only just filled the page stay in sight',
    true,
    [
      ['content', 100],
      ['height', 580],
      ['content', 590],
    ],
  ],
])('when the field grows, %s', async (_what, follows, steps) => {
  const scrollToEnd = await show();
  events.height(600);
  events.content(2000);
  for (const [event, size] of steps) events[event](size);
  scrollToEnd.mockClear();
  events.height(480);
  expect(scrollToEnd.mock.calls).toEqual(follows ? [[{ animated: false }]] : []);
});

test.each([
  ['who reads the end stays there', 1400, true],
  ['who reads further up is left alone', 1200, false],
])(
  'a long chat shows its newest messages first; when the others come in above, %s',
  async (_what, offset, follows) => {
    let letGo = () => {};
    const isDrawn = new Promise<void>((resolve) => {
      letGo = resolve;
    });
    const Oldest = () => {
      // Suspends the drawing of the whole list until `letGo` is called, so the first page stays on
      // screen meanwhile.
      use(isDrawn);
      return <Text>Oldest</Text>;
    };
    // With Oldest and Hello these make 26 messages, one more than a page, so the first drawing
    // leaves out just Oldest.
    const recent = Array.from({ length: 24 }, (_, place) => <Text key={place}>{`Recent ${place}`}</Text>);
    const scrollToEnd = await show([<Oldest key="oldest" />, ...recent]);
    expect(screen.getByText('Recent 0')).toBeVisible();
    events.height(600);
    events.content(2000);
    expect(scrollToEnd).toHaveBeenLastCalledWith({ animated: false });
    events.offset(offset);
    scrollToEnd.mockClear();

    await act(async () => letGo());
    expect(screen.getByText('Oldest')).toBeVisible();
    events.content(9000);
    expect(scrollToEnd).toHaveBeenCalledTimes(follows ? 1 : 0);
    // Who had scrolled up is spared one change of height only; the next one glides to the end for
    // both.
    events.content(9100);
    expect(scrollToEnd).toHaveBeenLastCalledWith({ animated: true });
  },
);
