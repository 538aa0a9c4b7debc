import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { STATUS } from '@/platform/toldAtOnce';
import { useTexts } from './texts';

interface SpinnerProps {
  /** What is waited for, where this is more than an answer. */
  title?: string;
  text?: string;
  /** Whether it stands in for a part of the page: then it takes no more room than it needs. */
  isPart?: boolean;
  /** Names for screen readers what is read, where no text does. */
  label?: string;
  color?: string;
}

/** Stands in for what is still being read, or being set up. */
export const Spinner = ({
  title,
  text,
  isPart = false,
  label = title ?? text ?? 'Loading',
  color,
}: SpinnerProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View {...STATUS} style={[styles.block, isPart ? styles.part : styles.whole]}>
      <ActivityIndicator
        aria-label={label}
        size={isPart ? 'small' : 'large'}
        color={color ?? colors.primary}
      />
      {title ? <Text style={[texts.title, styles.centred]}>{title}</Text> : null}
      {text ? <Text style={[texts.lead, styles.centred]}>{text}</Text> : null}
    </View>
  );
};

const createStyles = themed(() => ({
  block: { alignItems: 'center', justifyContent: 'center', gap: hp(1.6) },
  whole: { flex: 1, paddingVertical: hp(6) },
  part: { paddingVertical: hp(2) },
  centred: { textAlign: 'center' },
}));
