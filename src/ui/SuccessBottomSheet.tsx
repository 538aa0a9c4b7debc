/*
 * Turns the caller's flag into calls that open and close an AppBottomSheet. The button and a
 * closing of the sheet both end in `answer`, which tells the caller at most once for each showing.
 * The button closes nothing itself: the caller is expected to clear the flag, and the effect then
 * closes the sheet.
 */
import { useEffect, useRef } from 'react';
import { Text, View } from 'react-native';
import Animated, { FadeInUp, ZoomIn } from 'react-native-reanimated';
import { useScreen } from '@/core/navigation/useScreen';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { STATUS } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { AppBottomSheet, type BottomSheetHandle } from './AppBottomSheet';

interface SuccessBottomSheetProps {
  /**
   * Has to go to false and back to true before the sheet opens again; a flag that merely stays set
   * after an answer changes nothing.
   */
  showSuccessModal: boolean;
  handleModalClose: () => void;
  message: string;
}

/**
 * Outside the component, so that each render hands over the same array.
 */
const SNAP_POINTS = ['70%'];

/** Confirms a finished action, for as long as the caller's flag is set. */
export const SuccessBottomSheet = ({
  showSuccessModal,
  handleModalClose,
  message,
}: SuccessBottomSheetProps) => {
  const sheet = useRef<BottomSheetHandle>(null);
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { whenInFront } = useScreen();
  // A ref and not state, because a handler left from an earlier render still sees the flag of that
  // render but reads the present value here.
  const isAnswered = useRef(false);

  // Arms `answer` before the sheet opens, and disarms it before a closing that the caller asked
  // for, so that this closing is not reported back.
  useEffect(() => {
    isAnswered.current = !showSuccessModal;
    if (showSuccessModal) sheet.current?.open(0);
    else sheet.current?.close();
  }, [showSuccessModal]);

  // Runs once for each showing: a caller that leaves its screen closes the sheet as well, before it can clear
  // the flag.
  const answer = () => {
    if (isAnswered.current) return;
    // Set before the call: a handler that sets off another closing, even at once, then finds this
    // showing answered.
    isAnswered.current = true;
    handleModalClose();
  };

  return (
    <AppBottomSheet
      ref={sheet}
      snapPoints={SNAP_POINTS}
      isContentDraggable
      backgroundStyle={{ backgroundColor: colors.background }}
      // When the caller itself has cleared the flag, the closing that follows is no news to it.
      onClose={() => {
        // The flag is that of the render which made this handler. One held over from the showing
        // passes this check even after the flag was cleared, and is stopped by `isAnswered`
        // instead.
        if (showSuccessModal) whenInFront(answer);
      }}
    >
      <View style={styles.content}>
        <Animated.View entering={ZoomIn.duration(800)} style={styles.circle}>
          <Ionicons name="checkmark" size={wp(15)} color={colors.primary} />
        </Animated.View>
        <Animated.Text role="heading" entering={FadeInUp.delay(400)} style={styles.title}>
          Success!
        </Animated.Text>
        <Animated.Text {...STATUS} entering={FadeInUp.delay(600)} style={styles.message}>
          {message}
        </Animated.Text>
        <TouchableOpacity role="button" activeOpacity={0.8} style={styles.button} onPress={answer}>
          <Text style={styles.label}>Continue</Text>
        </TouchableOpacity>
      </View>
    </AppBottomSheet>
  );
};

/**
 * The circle's radius is half its width, 15 of 30, which makes it round. Its border appends "20"
 * as hex alpha, about an eighth opaque, so `primary` has to be a six-digit hex colour. The
 * automatic top margin pushes the button to the foot of the content.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  content: {
    flex: 1,
    alignItems: 'center',
    padding: spacing.xl,
  },
  circle: {
    width: wp(30),
    height: wp(30),
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: spacing.xl,
    borderWidth: 2,
    borderColor: `${colors.primary}20`,
    borderRadius: wp(15),
    backgroundColor: colors.surfaceAlt,
  },
  title: {
    color: colors.text,
    fontFamily: typography.fontFamilyDisplay,
    fontSize: typography.sizes.xxl,
    fontWeight: typography.weights.bold,
  },
  message: {
    width: wp(80),
    marginTop: spacing.md,
    color: colors.textMuted,
    fontFamily: typography.fontFamilyBody,
    fontSize: typography.sizes.md,
    lineHeight: 24,
    textAlign: 'center',
  },
  button: {
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    height: 56,
    marginTop: 'auto',
    borderRadius: borderRadius.full,
    backgroundColor: colors.primary,
  },
  label: {
    color: colors.textInverse,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.bold,
  },
}));
