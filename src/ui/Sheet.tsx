import {
  BottomSheetBackdrop,
  BottomSheetHandle,
  BottomSheetModal,
  BottomSheetScrollView,
  useBottomSheetInternal,
  useBottomSheetModalInternal,
  type BottomSheetBackdropProps,
  type BottomSheetBackgroundProps,
  type BottomSheetScrollViewMethods,
} from '@gorhom/bottom-sheet';
import { usePortal } from '@gorhom/portal';
import { NavigationContext } from '@react-navigation/native';
import {
  use,
  useEffect,
  useId,
  useImperativeHandle,
  useRef,
  useState,
  type ComponentProps,
  type PropsWithChildren,
  type ReactNode,
  type Ref,
} from 'react';
import { StyleSheet, useWindowDimensions, View, type StyleProp, type ViewStyle } from 'react-native';
import { useKeyboardState } from 'react-native-keyboard-controller';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useScreen } from '@/core/navigation/useScreen';
import { theme } from '@/core/theme/theme';
import { onBackPress } from '@/platform/backButton';
import { holdTapsBriefly } from '@/platform/heldTaps';
import { keepFocusIn } from '@/platform/panelFocus';
import { useContextBridge } from './ContextBridge';
import { ErrorBoundary } from './ErrorBoundary';
import { Revealing, type MeasuredScroll } from './FormScrollView';

/** The least room above a sheet, so that there is always some backdrop to tap on. */
const GAP = 24;
const CLOSES_WITHIN_MS = 1000;

export interface SheetHandle {
  open: (index?: number) => void;
  close: () => void;
}

export interface SheetProps {
  /** Heights in rising order: points, or percentages of the screen's height. */
  snapPoints: (string | number)[];
  closeOnDragDown?: boolean;
  /**
   * Whether a tap on the backdrop closes the sheet. When neither this nor `closeOnDragDown` is set, the back
   * button leaves the sheet open too, and only its owner closes it.
   */
  closeOnPressMask?: boolean;
  /**
   * Whether the whole sheet can be dragged, not its handle alone. Content that scrolls is then a
   * `SheetScrollView`.
   */
  isContentDraggable?: boolean;
  openDuration?: number;
  onOpen?: () => void;
  /** Called once after each closing, whoever closed the sheet. */
  onClose?: () => void;
  onChange?: (index: number) => void;
  backdropStyle?: StyleProp<ViewStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
  handleIndicatorStyle?: StyleProp<ViewStyle>;
  /**
   * Drawn a moment after the screen: a text field in here also keeps its text in a state of its own, or fast
   * typing loses letters.
   */
  children?: ReactNode;
  ref?: Ref<SheetHandle>;
}

/** Content that scrolls where it is longer than its sheet, and is dragged with the sheet where it is not. */
export const SheetScrollView = ({
  children,
  ...scrollView
}: ComponentProps<typeof BottomSheetScrollView>) => {
  const scroll = useRef<BottomSheetScrollViewMethods & MeasuredScroll>(null);
  return (
    <BottomSheetScrollView ref={scroll} keyboardShouldPersistTaps="handled" {...scrollView}>
      <Revealing scroll={scroll}>{children}</Revealing>
    </BottomSheetScrollView>
  );
};

/**
 * The library lays content out for the highest snap point. This keeps the foot of the content in sight at the
 * lower ones, and above what covers the foot of the window.
 */
const VisiblePart = ({ covered, children }: PropsWithChildren<{ covered: number }>) => {
  const { animatedPosition, animatedDetentsState } = useBottomSheetInternal();
  const part = useRef(null);
  useEffect(() => keepFocusIn(part.current), []);
  const style = useAnimatedStyle(() => {
    const { detents = [], highestDetentPosition = 0 } = animatedDetentsState.get();
    const lowest = detents[0] ?? highestDetentPosition;
    const position = Math.min(animatedPosition.get(), lowest);
    return { paddingBottom: covered + Math.max(0, position - highestDetentPosition) };
  });
  return (
    <Animated.View ref={part} role="dialog" aria-modal tabIndex={-1} style={[styles.content, style]}>
      {children}
    </Animated.View>
  );
};

// For screen readers, the library makes sliders of the handle, the ground and the content, which slide nothing.
const Handle = (props: ComponentProps<typeof BottomSheetHandle>) => (
  <View aria-hidden>
    <BottomSheetHandle {...props} />
  </View>
);
const Background = ({ pointerEvents, style }: BottomSheetBackgroundProps) => (
  <View pointerEvents={pointerEvents} style={style} />
);

/**
 * The one panel that slides up from the foot of the screen. It closes by drag, backdrop and back button,
 * stands above the keyboard, and keeps nothing mounted while it is closed.
 */
export const Sheet = ({
  snapPoints,
  closeOnDragDown = true,
  closeOnPressMask = true,
  isContentDraggable = false,
  openDuration,
  onOpen,
  onClose,
  onChange,
  backdropStyle,
  backgroundStyle,
  handleIndicatorStyle,
  children,
  ref,
}: SheetProps) => {
  const modal = useRef<BottomSheetModal>(null);
  const [isOpen, setOpen] = useState(false);
  const [startIndex, setStartIndex] = useState(0);
  const keyboardHeight = useKeyboardState((keyboard) => keyboard.height);
  const { height: windowHeight } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const bridge = useContextBridge();
  const screen = use(NavigationContext);
  const { whenInFront } = useScreen();

  // The sheet reaches down behind the keyboard or the navigation bar, and never up under the status bar.
  const covered = Math.max(keyboardHeight, insets.bottom);
  const highest = windowHeight - insets.top - GAP;
  const heights = snapPoints.map((point, place) => {
    const height = typeof point === 'string' ? (windowHeight * parseFloat(point)) / 100 : point;
    // The library would take two snap points at the same height for one.
    return Math.min(height + covered, highest - (snapPoints.length - 1 - place));
  });

  // The library forgets a call that comes while the sheet is still on its way in or out. What the caller
  // asked for last is kept here, and done when the sheet has arrived.
  const phase = useRef<'closed' | 'opening' | 'open' | 'closing'>('closed');
  const wanted = useRef<number | null>(null);
  const forgetOpening = useRef<() => void>(undefined);

  // On a busy phone the library can put a closed sheet back, unseen, and no tap would reach the screen any more.
  const name = useId();
  const { removePortal } = usePortal(useBottomSheetModalInternal().hostName);
  useEffect(() => {
    if (!isOpen) removePortal(name);
    return () => {
      // A sheet whose screen goes away while it is open slides out.
      if (phase.current === 'closed') removePortal(name);
    };
  }, [isOpen, name, removePortal]);

  // The library may call the handler of an earlier render.
  const latestOnClose = useRef(onClose);
  const isHeld = useRef(false);
  useEffect(() => {
    latestOnClose.current = onClose;
    isHeld.current = !closeOnDragDown && !closeOnPressMask;
  });

  const present = (index: number) => {
    phase.current = 'opening';
    setStartIndex(index);
    setOpen(true);
    modal.current?.present();
  };

  const dismiss = () => {
    wanted.current = null;
    if (phase.current !== 'open') return;
    phase.current = 'closing';
    modal.current?.dismiss();
    // On a busy phone the library can lose the call to close, and the sheet would stay for good.
    const again = setInterval(() => {
      if (phase.current === 'closing' && modal.current) modal.current.dismiss();
      else clearInterval(again);
    }, CLOSES_WITHIN_MS);
  };

  const arrive = () => {
    if (phase.current !== 'opening') return;
    phase.current = 'open';
    if (wanted.current === null) dismiss();
  };

  const leave = () => {
    const reopenAt = phase.current === 'closing' ? wanted.current : null;
    phase.current = 'closed';
    wanted.current = reopenAt;
    setOpen(false);
    latestOnClose.current?.();
    if (reopenAt !== null) present(reopenAt);
  };

  const moveTo = (index: number) => {
    wanted.current = index;
    if (phase.current === 'closed') present(index);
    if (phase.current === 'opening') setStartIndex(index);
    if (phase.current === 'open') requestAnimationFrame(() => modal.current?.snapToIndex(index));
    onOpen?.();
  };

  useImperativeHandle(ref, () => ({
    open: (index = 0) => {
      forgetOpening.current?.();
      // An answer may open the sheet after the person has gone to another screen: it waits until its own is in
      // front.
      forgetOpening.current = whenInFront(() => moveTo(index));
    },
    close: () => {
      forgetOpening.current?.();
      dismiss();
    },
  }));

  useEffect(() => {
    if (!isOpen) return undefined;
    const stopListening = onBackPress(() => {
      if (!isHeld.current) dismiss();
      return true;
    });
    // The sheet belongs to its screen and does not stay over the next one.
    const stopWatching = screen?.addListener('blur', dismiss);
    return () => {
      stopListening();
      stopWatching?.();
    };
  }, [isOpen, screen]);

  return (
    <BottomSheetModal
      ref={modal}
      name={name}
      {...(openDuration ? { animationConfigs: { duration: openDuration } } : {})}
      index={startIndex}
      snapPoints={heights}
      enableDynamicSizing={false}
      enablePanDownToClose={closeOnDragDown}
      enableHandlePanningGesture={closeOnDragDown || snapPoints.length > 1}
      enableContentPanningGesture={isContentDraggable}
      accessible={false}
      accessibilityRole={null}
      accessibilityLabel={null}
      onAnimate={(from, to) => {
        // Taps are held also when a tap on the backdrop or a drag closes the sheet.
        if (from >= 0 && to < 0) holdTapsBriefly();
        arrive();
      }}
      onChange={(index) => {
        // Without animations the phone skips `onAnimate`.
        if (index >= 0) arrive();
        onChange?.(index);
      }}
      onDismiss={leave}
      backdropComponent={(props: BottomSheetBackdropProps) => (
        <BottomSheetBackdrop
          {...props}
          appearsOnIndex={0}
          disappearsOnIndex={-1}
          opacity={0.5}
          pressBehavior={closeOnPressMask ? 'close' : 'none'}
          style={[props.style, backdropStyle]}
        />
      )}
      backgroundComponent={Background}
      backgroundStyle={[styles.background, backgroundStyle]}
      handleComponent={Handle}
      handleStyle={styles.handle}
      handleIndicatorStyle={[styles.indicator, handleIndicatorStyle]}
    >
      {bridge(
        <VisiblePart covered={covered}>
          <ErrorBoundary name="Sheet" onBack={dismiss}>
            {children}
          </ErrorBoundary>
        </VisiblePart>,
      )}
    </BottomSheetModal>
  );
};

const styles = StyleSheet.create({
  background: {
    borderRadius: 15,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: theme.colors.white,
  },
  handle: { paddingVertical: 12 },
  indicator: { width: 40, backgroundColor: theme.colors.border },
  content: { flex: 1 },
});
