/*
 * Checks the wizard's step state through its hook and the tab row through what it renders. The
 * hook tests run on fake timers, because a choice runs its action at once but moves the index only
 * after a delay; the tab tests need no clock and look only at which index a press hands to the
 * callback.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { StepTabs } from './StepTabs';
import { useWizard } from './useWizard';

jest.mock('@/platform/Ionicons', () => ({ Ionicons: 'Icon' }));
jest.mock('./tapFeedback');

/**
 * The clock is faked before the hook mounts, and the count travels as a prop so that a rerender
 * can change it.
 */
const start = (stepCount = 4) => {
  jest.useFakeTimers();
  return renderHook(({ count }: { count: number }) => useWizard(count), {
    initialProps: { count: stepCount },
  });
};

const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('of two quick choices both are made, and the last one moves the wizard', () => {
  const { result } = start();
  const made: string[] = [];
  act(() => result.current.choose(() => made.push('first'), 1));
  wait(100);
  act(() => result.current.choose(() => made.push('second'), 2));
  expect(made).toEqual(['first', 'second']);
  // The first choice alone would move at 220 ms. Here 100 + 219 = 319 ms have passed and the index
  // is still 0, so the second choice replaced that timer; its own ends 1 ms later.
  wait(219);
  expect(result.current.index).toBe(0);
  wait(1);
  expect(result.current).toMatchObject({ index: 2, forward: true });
});

test('going back cancels the move that a choice has set off', () => {
  const { result } = start();
  act(() => result.current.goTo(2));
  act(() => result.current.choose(() => undefined, 3));
  act(() => result.current.goTo(1));
  // 300 ms is longer than the 220 ms delay, so a move to step 3 that was still pending would show.
  wait(300);
  expect(result.current).toMatchObject({ index: 1, forward: false });
});

test('a step that is gone for a while is found again', () => {
  const { result, rerender } = start();
  act(() => result.current.goTo(3));
  // With three steps the last index is 2, yet the wanted 3 is remembered and returns with the
  // fourth step.
  rerender({ count: 3 });
  expect(result.current.index).toBe(2);
  rerender({ count: 4 });
  expect(result.current.index).toBe(3);
});

const STEPS = ['Country', 'Amount', 'Review'].map((label) => ({ key: label, label }));

test.each([
  ['the next step when this one is complete', 0, [0], 'Step 2: Amount', [1]],
  ['no step behind an open one', 0, [], 'Step 2: Amount', []],
  ['no done step behind an open one', 2, [1], 'Step 2: Amount, done', []],
  ['an earlier step', 2, [0, 1], 'Step 1: Country, done', [0]],
])('the tabs open %s', (_case, current, complete, name, opened) => {
  const onSelect = jest.fn();
  const isComplete = (index: number) => complete.includes(index);
  render(<StepTabs steps={STEPS} current={current} isComplete={isComplete} onSelect={onSelect} />);
  fireEvent.press(screen.getByRole('tab', { name }));
  // Flattening the calls leaves the bare indexes, so an empty list means that the press was
  // ignored.
  expect(onSelect.mock.calls.flat()).toEqual(opened);
});
