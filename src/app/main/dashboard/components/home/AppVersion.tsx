/*
 * Draws a full-window dialog that asks for an update and offers a single button. Both the
 * visibility and the action of that button come from useAppUpdate, so the component holds no state
 * and has no way to dismiss itself. The picture and the words scroll inside a card of limited
 * height, while the button sits outside the scroll area and stays in view when the text is long or
 * enlarged.
 */
import { Image, Modal, ScrollView, Text, View, type ImageSourcePropType } from 'react-native';
import { panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useAppUpdate } from '../../hooks/useAppUpdate';

/**
 * Side of the round frame. The radius is derived from it, 100 / 2 = 50, so the frame stays a
 * circle if the size changes.
 */
const FRAME = 100;
/**
 * Leaves 10 on each side of the centred picture inside FRAME.
 */
const LOGO = 80;

interface AppVersionProps {
  /** A picture, or its address as a text. */
  logoSource?: string | ImageSourcePropType;
}

/** Covers the app once the store has a newer version: the only way on is to the store. */
export const AppVersion = ({ logoSource }: AppVersionProps) => {
  const styles = useUpdateModalStyles();
  const { isNeeded, handleUpdate } = useAppUpdate();
  // Image takes an address only in the form { uri }, while a bundled picture passes as it is.
  // Without a logoSource the frame is left out below, so Image is not rendered with an undefined
  // source.
  const logo = typeof logoSource === 'string' ? { uri: logoSource } : logoSource;
  return (
    <Modal transparent statusBarTranslucent visible={isNeeded} animationType="fade" onRequestClose={stay}>
      <View style={styles.backdrop}>
        <View role="dialog" aria-label="Time for an Update!" aria-modal style={styles.card}>
          <ScrollView contentContainerStyle={styles.content}>
            {logoSource ? (
              <View style={styles.frame}>
                <Image source={logo} resizeMode="contain" style={styles.logo} aria-hidden />
              </View>
            ) : null}
            <Text role="heading" style={styles.title}>
              Time for an Update!
            </Text>
            <Text style={styles.text}>
              {"We've added exciting new features and improvements to enhance your experience. "}
              Update now to enjoy the latest version of our app.
            </Text>
          </ScrollView>
          <PrimaryButton title="Update Now" buttonStyle={styles.button} onPress={handleUpdate} />
        </View>
      </View>
    </Modal>
  );
};

/**
 * Android's back button ends in onRequestClose. Doing nothing there leaves `visible` tied to
 * isNeeded, so the dialog stays up.
 */
const stay = () => undefined;

const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  backdrop: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.75)',
  },
  card: {
    width: wp(85),
    maxHeight: panelHeight(70),
    padding: spacing.px.xl,
    borderRadius: borderRadius.xxl,
    backgroundColor: colors.white,
  },
  content: { alignItems: 'center' },
  frame: {
    width: FRAME,
    height: FRAME,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing.lg,
    borderRadius: FRAME / 2,
    backgroundColor: colors.primaryLight,
  },
  logo: { width: LOGO, height: LOGO },
  title: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  text: {
    marginTop: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
  button: { marginTop: spacing.lg, marginBottom: 0 },
}));

export const useUpdateModalStyles = () => useStyles(createStyles);
