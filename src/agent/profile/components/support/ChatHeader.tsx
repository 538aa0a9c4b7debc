/*
 * Draws the top bar of the chat, with a back button, a title and an optional second line, and a
 * button for past conversations. It only displays and reports presses; where they lead is up to
 * the caller.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/** The largest font scale of the header: up to this, its title and its line fit on the smallest phone. */
const LARGEST_TEXT = 1.2;

/**
 * The optional props also decide the layout: without text the title stands alone, and without
 * onShowHistory the history button is left out rather than disabled.
 */
interface ChatHeaderProps {
  title: string;
  text?: string;
  onBack: () => void;
  onShowHistory?: () => void;
}

/**
 * Title and text are each held to one line, so a long one is cut short and the bar doesn't grow in
 * height.
 */
export const ChatHeader = ({ title, text, onBack, onShowHistory }: ChatHeaderProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.header}>
      <TouchableOpacity role="button" aria-label="Back" hitSlop={12} onPress={onBack}>
        <Ionicons name="chevron-back" size={hp(3)} color={colors.text} />
      </TouchableOpacity>
      <View style={styles.texts}>
        <Text role="heading" numberOfLines={1} maxFontSizeMultiplier={LARGEST_TEXT} style={styles.title}>
          {title}
        </Text>
        {text ? (
          <Text numberOfLines={1} maxFontSizeMultiplier={LARGEST_TEXT} style={styles.text}>
            {text}
          </Text>
        ) : null}
      </View>
      {onShowHistory ? (
        <TouchableOpacity
          role="button"
          aria-label="Past conversations"
          style={styles.history}
          onPress={onShowHistory}
        >
          <Ionicons name="time-outline" size={hp(2.9)} color={colors.text} />
        </TouchableOpacity>
      ) : null}
    </View>
  );
};

/**
 * The texts take the free width with flex 1, which pushes the history button to the far edge. That
 * button is a 44 by 44 touch area around a smaller icon; its margin of -8 moves it into the
 * header's padding, bringing the icon closer to the edge.
 */
const createStyles = themed(({ colors, typography }) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: wp(4),
    paddingVertical: hp(0.8),
  },
  texts: { flex: 1, marginLeft: wp(2) },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  text: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.base },
  history: { width: 44, height: 44, marginRight: -8, alignItems: 'center', justifyContent: 'center' },
}));
