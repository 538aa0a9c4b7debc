/*
 * Tests whether the panel of a `Sheet` is there or gone when closing, opening and drawing follow
 * each other closely. The library's sliding component is replaced by `MockPanel`, which keeps its
 * props in `mockPanel`, so that a test can report the end of a slide itself. Fake timers drive the
 * frames, and each test first brings the sheet to its open state through `open`.
 */
import { BottomSheetModalProvider, type BottomSheetModalProps } from '@gorhom/bottom-sheet';
import { act, render, screen } from '@testing-library/react-native';
import { createRef, useImperativeHandle, useLayoutEffect, useState, type Ref } from 'react';
import { Text } from 'react-native';
import { Sheet, type SheetHandle } from './Sheet';

type PanelProps = BottomSheetModalProps & { onClose: () => void; ref: Ref<object> };

let mockPanel: Omit<PanelProps, 'ref'>;

// Only what slides is left out of the library.
const MockPanel = ({ ref, ...props }: PanelProps) => {
  useImperativeHandle(ref, () => ({ snapToIndex: () => {}, forceClose: () => {} }));
  // Without a dependency list this runs after each commit, so the tests call the handlers of the
  // latest render.
  useLayoutEffect(() => {
    mockPanel = props;
  });
  return <Text>Panel</Text>;
};

// Jest lifts this call above the declarations, which works because `MockPanel` is read only when
// the panel renders.
jest.mock('@gorhom/bottom-sheet/lib/commonjs/components/bottomSheet/BottomSheet', () => ({
  __esModule: true,
  default: (props: PanelProps) => <MockPanel {...props} />,
}));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

const sheet = createRef<SheetHandle>();
const frame = () => act(() => jest.advanceTimersByTime(50));

const open = () => {
  act(() => sheet.current!.open());
  frame();
  // Reports a move from -1 (closed) to 0, on which `Sheet` counts itself as open; before that, its
  // `close` does not dismiss the modal yet.
  act(() => mockPanel.onAnimate!(-1, 0, 0, 0));
  expect(screen.getByText('Panel')).toBeTruthy();
};

beforeEach(() => jest.useFakeTimers());

test.each([
  ['stays on its screen', true],
  ['leaves its screen', false],
])('a sheet that closes while its screen is drawn is gone, where its owner then %s', (_what, stays) => {
  const Owner = ({ closes }: { closes: boolean }) => {
    const [isThere, setThere] = useState(true);
    useLayoutEffect(() => {
      if (closes) mockPanel.onClose();
    }, [closes]);
    if (!isThere) return null;
    return (
      <Sheet ref={sheet} snapPoints={[300]} onClose={() => setThere(stays)}>
        <Text>{closes ? 'Done' : 'Waiting'}</Text>
      </Sheet>
    );
  };
  render(<Owner closes={false} />, { wrapper: BottomSheetModalProvider });
  open();
  screen.rerender(<Owner closes />);
  frame();
  expect(screen.queryByText('Panel')).toBeNull();
});

test.each([
  ['before it has closed', [() => sheet.current!.open(), () => mockPanel.onClose()]],
  ['as soon as it has closed', [() => mockPanel.onClose(), () => sheet.current!.open()]],
])('a sheet that is opened again %s is there', (_when, steps) => {
  render(<Sheet ref={sheet} snapPoints={[300]} />, { wrapper: BottomSheetModalProvider });
  open();
  act(() => sheet.current!.close());
  // One `act` holds both steps and the frame, since React would draw the closing between separate
  // ones.
  act(() => {
    for (const step of steps) step();
    // The next frame comes before React has drawn the closing.
    jest.advanceTimersByTime(50);
  });
  frame();
  expect(screen.getByText('Panel')).toBeTruthy();
});
