import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface HintBoxProps {
  text: string;
  /** The actions by the titles of their buttons; one that is not possible now is undefined. */
  actions: Record<string, (() => void) | undefined>;
}

/** A hint about something that is in the way, or could be better, with buttons that help. */
export const HintBox = ({ text, actions }: HintBoxProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View style={styles.box}>
      <Text style={texts.body}>{text}</Text>
      <View style={styles.actions}>
        {Object.entries(actions).map(([title, onPress]) => (
          <TouchableOpacity
            key={title}
            role="button"
            aria-disabled={!onPress}
            disabled={!onPress}
            style={[styles.action, !onPress && styles.closed]}
            onPress={onPress}
          >
            <Text style={texts.smallLink}>{title}</Text>
          </TouchableOpacity>
        ))}
      </View>
    </View>
  );
};

const createStyles = themed(({ colors, borderRadius }) => ({
  box: {
    marginTop: hp(1.4),
    paddingTop: hp(1.3),
    paddingHorizontal: wp(3.5),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  actions: { flexDirection: 'row', flexWrap: 'wrap', columnGap: wp(5) },
  action: { minHeight: 44, justifyContent: 'center' },
  closed: { opacity: 0.4 },
}));
