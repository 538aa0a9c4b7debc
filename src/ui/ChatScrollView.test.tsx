import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Text } from 'react-native';
import type Animated from 'react-native-reanimated';
import { ChatScrollView } from './ChatScrollView';

const tell = (event: string, ...given: unknown[]) => fireEvent(screen.getByText('Hello'), event, ...given);

const events = {
  height: (height: number) => tell('layout', { nativeEvent: { layout: { height } } }),
  content: (height: number) => tell('contentSizeChange', 360, height),
  keyboard: (bottom: number) => tell('contentInsetChange', { bottom }),
  offset: (y: number) => tell('scroll', { nativeEvent: { contentOffset: { y } } }),
};

const show = () => {
  const scroll = createRef<Animated.ScrollView>();
  render(
    <ChatScrollView scroll={scroll} behindKeyboard={0} contentContainerStyle={undefined}>
      <Text>Hello</Text>
    </ChatScrollView>,
  );
  return jest.spyOn(scroll.current!, 'scrollToEnd').mockClear();
};

test('a chat opens at its end, also where the height of the messages is told first', () => {
  const scrollToEnd = show();
  events.content(2000);
  events.height(600);
  expect(scrollToEnd).toHaveBeenLastCalledWith({ animated: false });
});

type Step = [keyof typeof events, number];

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
])('when the field grows, %s', (_what, follows, steps) => {
  const scrollToEnd = show();
  events.height(600);
  events.content(2000);
  for (const [event, size] of steps) events[event](size);
  scrollToEnd.mockClear();
  events.height(480);
  expect(scrollToEnd.mock.calls).toEqual(follows ? [[{ animated: false }]] : []);
});
