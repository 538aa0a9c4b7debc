import { Text } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import type { Theme } from '@/core/theme/theme';
import { useStyles } from '@/core/theme/ThemeContext';

/** Why something did not work; nothing while there is nothing to tell. */
export const ErrorText = ({ message }: { message?: string }) => {
  const styles = useStyles(createStyles);
  return message ? (
    <Text role="alert" style={styles.text}>
      {message}
    </Text>
  ) : null;
};

const createStyles = ({ colors }: Theme) => ({
  text: {
    overflow: 'hidden' as const,
    marginTop: hp(1.5),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.4),
    borderRadius: 14,
    backgroundColor: colors.errorLight,
    color: colors.error,
    fontSize: hp(1.65),
    lineHeight: hp(2.3),
  },
});
