/*
 * Draws a modal card with an icon, a heading, a message and a column of buttons, and keeps no
 * state of its own. The caller decides through `visible` when it shows, and presses go back
 * through the callbacks, so the notice does not close itself. BlockedAccountModal,
 * LockedAccountModal and TwoFacAcctLockMessage supply the words, colours and actions.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { Modal, ScrollView, Text, View } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/**
 * The text doubles as the React key, so two buttons of one notice must not share the same text.
 */
interface NoticeButton {
  text: string;
  color: string;
  /**
   * White when left out; a light button needs a dark one, as 'Close' in LockedAccountModal does.
   */
  textColor?: string;
  onPress: () => void;
}

interface AccountNoticeProps {
  visible: boolean;
  title: string;
  message: string;
  icon?: 'error-outline' | 'lock';
  /**
   * Drawn from top to bottom in this order, each as wide as the card's content.
   */
  buttons: NoticeButton[];
  /** Called for the system's back button. */
  onBack?: () => void;
}

/** A notice about the state of an account, over everything else. */
export const AccountNotice = ({
  visible,
  title,
  message,
  icon = 'error-outline',
  buttons,
  onBack,
}: AccountNoticeProps) => {
  const styles = useStyles(createStyles);
  return (
    <Modal transparent visible={visible} animationType="fade" onRequestClose={onBack}>
      <View style={styles.backdrop}>
        <View role="alertdialog" aria-label={title} aria-modal style={styles.card}>
          <MaterialIcons aria-hidden name={icon} size={50} color={Colors.red} />
          <Text role="heading" style={styles.title}>
            {title}
          </Text>
          <ScrollView alwaysBounceVertical={false} style={styles.body}>
            <Text style={styles.message}>{message}</Text>
          </ScrollView>
          {buttons.map(({ text, color, textColor = Colors.white, onPress }) => (
            <TouchableOpacity
              key={text}
              role="button"
              style={[styles.button, { backgroundColor: color }]}
              onPress={onPress}
            >
              <Text style={[styles.buttonText, { color: textColor }]}>{text}</Text>
            </TouchableOpacity>
          ))}
        </View>
      </View>
    </Modal>
  );
};

/**
 * The card stops at 90% of the height and the body does not grow: a short message leaves no gap,
 * while a long one scrolls and the buttons stay in view.
 */
const createStyles = themed(({ colors, borderRadius }) => ({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: {
    alignItems: 'center',
    width: wp(85),
    maxHeight: '90%',
    padding: wp(6),
    borderRadius: borderRadius.xl,
    backgroundColor: colors.white,
  },
  title: {
    marginTop: hp(1),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: 19,
    textAlign: 'center',
  },
  body: { flexGrow: 0, width: '100%' },
  message: {
    marginVertical: hp(2),
    color: colors.textMuted,
    fontSize: 15,
    lineHeight: 22,
    textAlign: 'center',
  },
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    minHeight: 48,
    marginTop: hp(1),
    borderRadius: borderRadius.lg,
  },
  buttonText: { fontSize: 15, fontWeight: '600' },
}));
