/*
 * Shows a failure message in a tinted box, with the shared alert props spread onto the text, and
 * takes up no room without one.
 */
import { Text } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ALERT } from '@/platform/toldAtOnce';

/** The message after something has failed; nothing is drawn without one. */
export const ErrorText = ({ message }: { message?: string }) => {
  const styles = useStyles(createStyles);
  // An empty string counts as no message, just like undefined, so a caller can clear the error
  // either way.
  return message ? (
    <Text {...ALERT} style={styles.text}>
      {message}
    </Text>
  ) : null;
};

const createStyles = themed(({ colors, typography }) => ({
  text: {
    overflow: 'hidden',
    marginTop: hp(1.5),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.4),
    borderRadius: 14,
    backgroundColor: colors.errorLight,
    color: colors.error,
    fontSize: typography.sizes.base,
    lineHeight: hp(2.3),
  },
}));
