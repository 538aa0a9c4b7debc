/*
 * Lays a centred card over a dimmed backdrop in a transparent `Modal` and puts the children into a
 * scroll view. It doesn't hide itself: a tap on the backdrop or the back button only calls
 * `onClose`, and the dialog goes when the parent sets `isVisible` to false.
 */
import type { PropsWithChildren } from 'react';
import { Modal, ScrollView, StyleSheet, View, type ModalProps } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Pressable } from '@/platform/Pressable';

interface TradeDialogProps extends Pick<ModalProps, 'animationType'> {
  isVisible: boolean;
  /**
   * Read out as the name of the dialog but not drawn, so the children bring their own visible
   * heading.
   */
  label: string;
  /** Called for the system's back button, and for a tap beside the card unless `ignoresBackdrop` is set. */
  onClose: () => void;
  /**
   * For dialogs that a stray tap shouldn't close. The back button still calls `onClose`.
   */
  ignoresBackdrop?: boolean;
}

/** A card over a trade that asks or explains something. */
export const TradeDialog = ({
  isVisible,
  label,
  animationType = 'fade',
  onClose,
  ignoresBackdrop = false,
  children,
}: PropsWithChildren<TradeDialogProps>) => {
  const styles = useStyles(createStyles);
  return (
    <Modal transparent visible={isVisible} animationType={animationType} onRequestClose={onClose}>
      <KeyboardAvoidingView behavior="padding" style={styles.layer}>
        <Pressable
          accessible={false}
          tabIndex={-1}
          style={[StyleSheet.absoluteFill, styles.backdrop]}
          onPress={ignoresBackdrop ? undefined : onClose}
        />
        <View role="dialog" aria-label={label} aria-modal style={styles.card}>
          <ScrollView
            alwaysBounceVertical={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.content}
          >
            {children}
          </ScrollView>
        </View>
      </KeyboardAvoidingView>
    </Modal>
  );
};

/**
 * `flexShrink` keeps a tall card within the layer, also when the keyboard narrows it, and the
 * content then scrolls. The width is `wp(90)`, but at most 400.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  layer: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 24 },
  backdrop: { backgroundColor: colors.overlay, cursor: 'auto', outlineStyle: 'solid', outlineWidth: 0 },
  card: {
    flexShrink: 1,
    width: wp(90),
    maxWidth: 400,
    borderRadius: borderRadius.xxl,
    backgroundColor: colors.white,
  },
  content: { padding: 22 },
}));
