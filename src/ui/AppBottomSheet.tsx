/*
 * Hands the picked props and the `ref` on to `Sheet` as they come, and lays out the header and the
 * footer around a middle part that takes the height left over.
 */
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Sheet, type SheetHandle, type SheetProps } from './Sheet';

export type BottomSheetHandle = SheetHandle;

interface AppBottomSheetProps extends Pick<
  SheetProps,
  'onOpen' | 'onClose' | 'onChange' | 'backgroundStyle' | 'handleIndicatorStyle' | 'isContentDraggable'
> {
  snapPoints?: string[];
  headerComponent?: ReactNode;
  footerComponent?: ReactNode;
  children?: ReactNode;
  ref?: Ref<BottomSheetHandle>;
}

/**
 * Kept outside the component, so that a sheet without heights of its own gets the same array on
 * every render.
 */
const DEFAULT_SNAP_POINTS = ['80%'];

/** A sheet with one or more heights, and a header and a footer around its content. */
export const AppBottomSheet = ({
  snapPoints = DEFAULT_SNAP_POINTS,
  headerComponent,
  footerComponent,
  children,
  ...sheet
}: AppBottomSheetProps) => (
  <Sheet {...sheet} snapPoints={snapPoints}>
    {headerComponent}
    <View style={styles.content}>{children}</View>
    {footerComponent}
  </Sheet>
);

const styles = StyleSheet.create({ content: { flex: 1 } });
