import type { ReactNode, Ref } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { theme } from '@/core/theme/theme';
import { Sheet, type SheetHandle } from './Sheet';

export type FixedSheetHandle = Pick<SheetHandle, 'open' | 'close'>;

interface FixedBottomSheetProps {
  /** The sheet's height, in points. */
  height?: number;
  openDuration?: number;
  closeOnDragDown?: boolean;
  closeOnPressMask?: boolean;
  isContentDraggable?: boolean;
  customStyles?: {
    wrapper?: StyleProp<ViewStyle>;
    container?: StyleProp<ViewStyle>;
    draggableIcon?: StyleProp<ViewStyle>;
  };
  onOpen?: () => void;
  onClose?: () => void;
  children?: ReactNode;
  ref?: Ref<FixedSheetHandle>;
}

/** A sheet of one fixed height. */
export const FixedBottomSheet = ({
  height = 300,
  customStyles = {},
  children,
  ...sheet
}: FixedBottomSheetProps) => {
  // The panel is drawn under the content and its drag handle, so the looks are handed on to it.
  const {
    backgroundColor = theme.colors.white,
    borderTopLeftRadius = 24,
    borderTopRightRadius = 24,
    ...content
  } = StyleSheet.flatten(customStyles.container) ?? {};
  return (
    <Sheet
      {...sheet}
      snapPoints={[height]}
      backgroundStyle={{ backgroundColor, borderTopLeftRadius, borderTopRightRadius }}
      backdropStyle={customStyles.wrapper}
      handleIndicatorStyle={customStyles.draggableIcon}
    >
      <View style={[{ flex: 1 }, content]}>{children}</View>
    </Sheet>
  );
};
