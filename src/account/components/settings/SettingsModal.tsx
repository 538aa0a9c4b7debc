/*
 * Draws the frame that the settings modals share: a dimmed backdrop, a card with a heading and a
 * cross, and a scrolling form for the children. It holds no state of its own; the caller decides
 * through visible whether it shows, and must react to onClose by changing that. The cross and the
 * system's request to close, such as Android's back button, both end in onClose, so a caller that
 * has something to clear does it there.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { Modal, ScrollView, Text, View } from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { Form } from '@/ui/Form';

export interface ModalControl {
  /**
   * Hiding the card does not by itself clear what a modal keeps in its own state, such as a typed
   * password.
   */
  visible: boolean;
  onClose: () => void;
}

interface SettingsModalProps extends ModalControl {
  title: string;
  /**
   * Falls back to the theme's text colour.
   */
  titleColor?: string;
  icon?: ReactNode;
  /** What the main button does; the last field's key does the same. */
  onSubmit?: () => void;
}

/** A card over the settings, in which one of them is changed. */
export const SettingsModal = ({
  visible,
  onClose,
  title,
  titleColor,
  icon,
  onSubmit,
  children,
}: PropsWithChildren<SettingsModalProps>) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <Modal transparent visible={visible} animationType="slide" onRequestClose={onClose}>
      <KeyboardAvoidingView behavior="padding" style={styles.backdrop}>
        <View role="dialog" aria-label={title} aria-modal style={styles.card}>
          <View style={styles.header}>
            {icon}
            <Text role="heading" style={[styles.title, { color: titleColor ?? colors.text }]}>
              {title}
            </Text>
            <Pressable role="button" aria-label="Close" style={styles.close} onPress={onClose}>
              <Ionicons name="close" size={24} color={colors.gray} />
            </Pressable>
          </View>
          <ScrollView keyboardShouldPersistTaps="handled" style={styles.body}>
            <Form onSubmit={onSubmit}>{children}</Form>
          </ScrollView>
        </View>
      </KeyboardAvoidingView>
    </Modal>
  );
};

/**
 * The card may shrink and the body does not grow, so a short form gets a low card, and a long one
 * scrolls inside the card instead of pushing it off the screen. The cross is 44 by 44 to be easy
 * to hit, but its margins of -10 above and below leave it 24 high in the layout, about the 23 of
 * one title line.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: {
    flexShrink: 1,
    width: wp(90),
    padding: 20,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.white,
  },
  header: {
    flexDirection: 'row',
    gap: 10,
    marginBottom: 12,
  },
  title: { flex: 1, fontFamily: 'MontserratBold', fontSize: 17, lineHeight: 23 },
  close: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: -10,
    marginRight: -12,
  },
  body: { flexGrow: 0 },
}));
