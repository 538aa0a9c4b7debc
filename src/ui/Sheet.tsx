import {
  BottomSheetBackdrop,
  BottomSheetModal,
  type BottomSheetBackdropProps,
  type BottomSheetModalProps,
} from '@gorhom/bottom-sheet';
import { useEffect, useImperativeHandle, useRef, useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { theme } from '@/core/theme/theme';
import { onBackPress } from '@/platform/backButton';
import { useKeyboardHeight } from './useKeyboardHeight';

export interface SheetHandle {
  open: (index?: number) => void;
  close: () => void;
}

export interface SheetProps {
  /** Heights in rising order: points, or percentages of the screen's height. */
  snapPoints: (string | number)[];
  closeOnDragDown?: boolean;
  closeOnPressMask?: boolean;
  /** Lets the whole sheet be dragged, not its handle alone: only where nothing inside scrolls. */
  isContentDraggable?: boolean;
  openDuration?: number;
  onOpen?: () => void;
  /** Once after each closing, whoever closed it. */
  onClose?: () => void;
  onChange?: (index: number) => void;
  backdropStyle?: StyleProp<ViewStyle>;
  backgroundStyle?: StyleProp<ViewStyle>;
  handleIndicatorStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
  ref?: Ref<SheetHandle>;
}

const CLOSED_WITHIN_MS = 600;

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
  const isUp = useRef(false);
  const secondTry = useRef<ReturnType<typeof setTimeout>>(undefined);
  const keyboardHeight = useKeyboardHeight();

  /** An order to close that comes while the sheet is only being built is lost on it, so it comes twice. */
  const dismiss = () => {
    if (!isUp.current) return;
    clearTimeout(secondTry.current);
    secondTry.current = setTimeout(() => modal.current?.dismiss(), CLOSED_WITHIN_MS);
    modal.current?.dismiss();
  };

  useImperativeHandle(ref, () => ({
    open: (index = 0) => {
      clearTimeout(secondTry.current);
      isUp.current = true;
      setOpen(true);
      // A sheet that is only being built takes no other order than the height it begins with.
      setStartIndex(index);
      modal.current?.present();
      requestAnimationFrame(() => modal.current?.snapToIndex(index));
      onOpen?.();
    },
    close: dismiss,
  }));

  useEffect(() => {
    if (!isOpen) return undefined;
    return onBackPress(() => {
      dismiss();
      return true;
    });
  }, [isOpen]);

  const animation: Pick<BottomSheetModalProps, 'animationConfigs'> = openDuration
    ? { animationConfigs: { duration: openDuration } }
    : {};

  return (
    <BottomSheetModal
      ref={modal}
      {...animation}
      index={startIndex}
      snapPoints={snapPoints}
      enableDynamicSizing={false}
      enablePanDownToClose={closeOnDragDown}
      enableHandlePanningGesture={closeOnDragDown || snapPoints.length > 1}
      enableContentPanningGesture={isContentDraggable}
      bottomInset={keyboardHeight}
      accessible={false}
      onChange={onChange}
      onDismiss={() => {
        clearTimeout(secondTry.current);
        isUp.current = false;
        setOpen(false);
        onClose?.();
      }}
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
      backgroundStyle={[styles.background, backgroundStyle]}
      handleStyle={styles.handle}
      handleIndicatorStyle={[styles.indicator, handleIndicatorStyle]}
    >
      <View role="dialog" aria-modal style={styles.content}>
        {children}
      </View>
    </BottomSheetModal>
  );
};

const styles = StyleSheet.create({
  background: { borderTopLeftRadius: 24, borderTopRightRadius: 24, backgroundColor: theme.colors.white },
  handle: { paddingVertical: 12 },
  indicator: { width: 40, backgroundColor: theme.colors.border },
  content: { flex: 1 },
});
