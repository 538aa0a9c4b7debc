import type { ReactNode, Ref } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { Sheet, type SheetHandle } from './Sheet';

export type FixedSheetHandle = Pick<SheetHandle, 'open' | 'close'>;

interface FixedBottomSheetProps {
  /** In points. */
  height?: number;
  openDuration?: number;
  closeOnDragDown?: boolean;
  closeOnPressMask?: boolean;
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
}: FixedBottomSheetProps) => (
  <Sheet
    {...sheet}
    snapPoints={[height]}
    backdropStyle={customStyles.wrapper}
    handleIndicatorStyle={customStyles.draggableIcon}
  >
    <View style={[{ flex: 1 }, customStyles.container]}>{children}</View>
  </Sheet>
);
