/*
 * A centred message with an icon, a title, a text and one button, for when the wheel cannot be
 * shown. All the words and the action come from the caller, so one layout serves different
 * reasons. It keeps no state, and whether the notice goes away after a press is up to the parent.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import type { IconName } from '@/ui/QSTextButton';
import { AccentCta } from './AccentCta';

const { typography } = theme;

/**
 * `action` is the label on the button and `onAction` what a press on it does, so the two have to
 * be changed together.
 */
interface SpinNoticeProps {
  icon: IconName;
  title: string;
  text: string;
  action: string;
  onAction: () => void;
}

/** Shown in place of the wheel: why there is none, and the way on. */
export const SpinNotice = ({ icon, title, text, action, onAction }: SpinNoticeProps) => (
  <View style={styles.block}>
    <View style={styles.sign}>
      <Ionicons name={icon} size={44} color="#FFFFFF" />
    </View>
    <Text role="heading" style={styles.title}>
      {title}
    </Text>
    <Text style={styles.text}>{text}</Text>
    <AccentCta title={action} onPress={onAction} />
  </View>
);

/**
 * The sign is a circle because its radius is half its width of 88. Its translucent white lets the
 * background through, and the white texts need a dark one behind them.
 */
const styles = StyleSheet.create({
  block: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: hp(1.6),
    paddingHorizontal: wp(10),
    paddingBottom: hp(10),
  },
  sign: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 88,
    height: 88,
    marginBottom: hp(0.6),
    borderRadius: 44,
    backgroundColor: 'rgba(255,255,255,0.14)',
  },
  title: {
    color: '#FFFFFF',
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xxl,
    textAlign: 'center',
  },
  text: {
    marginBottom: hp(1),
    color: 'rgba(255,255,255,0.85)',
    fontSize: typography.sizes.md,
    lineHeight: hp(2.6),
    textAlign: 'center',
  },
});
