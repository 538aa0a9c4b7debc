import type { BottomSheetModal, BottomSheetModalProps } from '@gorhom/bottom-sheet';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { BackHandler, Text } from 'react-native';
import { FixedBottomSheet, type FixedSheetHandle } from './FixedBottomSheet';
import { SuccessBottomSheet } from './SuccessBottomSheet';

type ModalProps = BottomSheetModalProps & { ref: Ref<Partial<BottomSheetModal>> };

let drag = () => {};

// Like the library's sheet, this one slides for a while, and may then call the handler of an earlier render.
const MockModal = ({ ref, onAnimate, onDismiss, children }: ModalProps) => {
  const [isShown, setShown] = useState(false);
  // Renewed by `present` alone. A rerender during the showing leaves it as it was, so the closing
  // calls a handler with the props of the render that opened the sheet.
  const earlier = useRef(onDismiss);
  const leave = () => {
    setTimeout(() => {
      setShown(false);
      earlier.current?.();
    }, 250);
  };
  useImperativeHandle(ref, () => ({
    present: () => {
      // Until a sheet has been presented `drag` does nothing, so a test has to open one first.
      drag = leave;
      earlier.current = onDismiss;
      setShown(true);
      setTimeout(() => onAnimate?.(-1, 0, 0, 0), 20);
    },
    dismiss: leave,
  }));
  return isShown ? (children as ReactNode) : null;
};

jest.mock('@/platform/Ionicons', () => ({ Ionicons: 'Icon' }));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('@gorhom/portal', () => ({ usePortal: () => ({ removePortal: () => {} }) }));
jest.mock('@gorhom/bottom-sheet', () => ({
  // jest.mock is hoisted above the constants of the module: the arrow function reads MockModal
  // only when it renders, and the "Mock" prefix lets the factory name an outer variable.
  BottomSheetModal: (props: ModalProps) => <MockModal {...props} />,
  useBottomSheetModalInternal: () => ({ hostName: 'sheets' }),
  useBottomSheetInternal: () => ({
    animatedPosition: { get: () => 0 },
    animatedDetentsState: { get: () => ({}) },
  }),
}));

/**
 * Plays a caller that clears its flag when told. mockClear forgets the calls but keeps this
 * behaviour for the next test.
 */
const handleModalClose = jest.fn(() => show(false));
const page = (isSaved: boolean) => (
  <SuccessBottomSheet showSuccessModal={isSaved} message="Saved" handleModalClose={handleModalClose} />
);
const show = (isSaved: boolean) => screen.rerender(page(isSaved));
/**
 * Longer than the 20 ms of opening and the 250 ms of leaving, so either has ended afterwards.
 */
const wait = () => act(() => jest.advanceTimersByTime(1000));

test.each([
  ['"Continue"', () => fireEvent.press(screen.getByRole('button', { name: 'Continue' }))],
  ['a drag', () => drag()],
])('%s reaches the caller once', (_what, close) => {
  jest.useFakeTimers();
  handleModalClose.mockClear();
  render(page(false));
  wait();
  expect(screen.queryByText('Success!')).toBeNull();
  act(() => show(true));
  wait();
  expect(handleModalClose).not.toHaveBeenCalled();
  act(close);
  wait();
  expect(handleModalClose).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Success!')).toBeNull();
});

test('a caller that leaves its screen hears nothing of the closing that follows', () => {
  jest.useFakeTimers();
  handleModalClose.mockClear();
  // For one call the caller starts the closing and leaves the flag set. The dismissal 250 ms later
  // must not count as a second answer.
  handleModalClose.mockImplementationOnce(() => drag());
  render(page(true));
  wait();
  fireEvent.press(screen.getByRole('button', { name: 'Continue' }));
  wait();
  expect(handleModalClose).toHaveBeenCalledTimes(1);
});

test('a flag that is cleared while the sheet still opens closes it', () => {
  jest.useFakeTimers();
  handleModalClose.mockClear();
  render(page(true));
  // No time has passed since the render, so the flag falls before the opening animation is
  // reported.
  act(() => show(false));
  wait();
  expect(screen.queryByText('Success!')).toBeNull();
  expect(handleModalClose).not.toHaveBeenCalled();
});

test('the back button closes a sheet only while the person may close it', () => {
  jest.useFakeTimers();
  const listen = jest.spyOn(BackHandler, 'addEventListener');
  let sheet: FixedSheetHandle | null = null;
  const form = (mayClose: boolean) => (
    <FixedBottomSheet
      ref={(handle) => void (sheet = handle)}
      closeOnDragDown={mayClose}
      closeOnPressMask={mayClose}
    >
      <Text>Form</Text>
    </FixedBottomSheet>
  );
  const pressBack = () => {
    // Looks up the latest registered listener at each press, so one registered after the rerender
    // would be the one that runs.
    act(() => void (listen.mock.lastCall![1] as () => boolean)());
    wait();
  };
  render(form(false));
  act(() => sheet!.open());
  wait();
  pressBack();
  expect(screen.getByText('Form')).toBeTruthy();
  screen.rerender(form(true));
  pressBack();
  expect(screen.queryByText('Form')).toBeNull();
});
