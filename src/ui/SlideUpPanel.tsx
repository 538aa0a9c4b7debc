import { useEffect, type PropsWithChildren } from 'react';
import { Modal, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { theme } from '@/core/theme/theme';
import { holdTapsBriefly } from '@/platform/heldTaps';
import { Pressable } from '@/platform/Pressable';

interface SlideUpPanelProps {
  isOpen: boolean;
  title: string;
  /** Called for a tap on the backdrop. */
  onClose: () => void;
  /** Called for the system's back button, where that does not just close the panel. */
  onBack?: () => void;
  /**
   * Whether the panel has a close button of its own, so that screen readers need not be told of the backdrop.
   */
  hasCloseButton?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The layer under every list to choose from: a panel at the foot of the screen, above the keyboard. */
export const SlideUpPanel = ({
  isOpen,
  title,
  onClose,
  onBack = onClose,
  hasCloseButton = false,
  style,
  children,
}: PropsWithChildren<SlideUpPanelProps>) => {
  const { top } = useSafeAreaInsets();
  useEffect(() => (isOpen ? holdTapsBriefly : undefined), [isOpen]);
  return (
    <Modal transparent visible={isOpen} animationType="slide" onRequestClose={onBack}>
      <KeyboardAvoidingView behavior="padding" style={[styles.layer, { paddingTop: top + 8 }]}>
        <Pressable
          role="button"
          aria-label="Close"
          aria-hidden={hasCloseButton}
          tabIndex={hasCloseButton ? -1 : 0}
          style={StyleSheet.absoluteFill}
          onPress={onClose}
        />
        <View role="dialog" aria-label={title} style={[styles.panel, style]}>
          {children}
        </View>
      </KeyboardAvoidingView>
    </Modal>
  );
};

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'flex-end', backgroundColor: theme.colors.overlay },
  // The panel gets lower when the keyboard opens, or its head would leave the screen.
  panel: { flexShrink: 1, width: '100%', backgroundColor: theme.colors.white },
});
