/*
 * Offers the kinds of card in a panel that slides up, and reports the route of the one pressed.
 * The parent holds isOpen and does the navigating; the panel only asks to be closed and passes the
 * choice on. The choices come from one list, so a further kind needs an entry there and its route
 * in the type.
 */
import { Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { SlideUpPanel } from '@/ui/SlideUpPanel';

/**
 * Used both as the panel's title and as the visible heading, so the two cannot differ.
 */
const TITLE = 'Choose Card Type';

interface Choice {
  icon: IconName;
  title: string;
  subtitle: string;
  /**
   * Narrow on purpose: onChoose takes its type from here, so a route added here reaches the
   * parent's handler as a type to deal with. It is also the key of the rendered choice and must be
   * unique in the list.
   */
  route: 'VirtualCardForm' | 'CardOptions';
}

const CHOICES: Choice[] = [
  {
    icon: 'phone-portrait-outline',
    title: 'Virtual Card',
    subtitle: 'Instant digital card for online payments',
    route: 'VirtualCardForm',
  },
  {
    icon: 'card-outline',
    title: 'Physical Card',
    subtitle: 'Physical card delivered to your address',
    route: 'CardOptions',
  },
];

interface CardTypePanelProps {
  isOpen: boolean;
  /**
   * Called for the close button, for Cancel and also just before a choice is reported, so it does
   * not by itself mean that the person gave up.
   */
  onClose: () => void;
  onChoose: (route: Choice['route']) => void;
}

/** Asks which kind of card the person wants. */
export const CardTypePanel = ({ isOpen, onClose, onChoose }: CardTypePanelProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The inset keeps Cancel clear of the system's bar at the bottom. It is added to the usual 20,
  // so an inset of 34 gives 54, and paddingBottom wins over the general padding of the panel
  // style.
  const { bottom } = useSafeAreaInsets();
  return (
    <SlideUpPanel
      isOpen={isOpen}
      title={TITLE}
      hasCloseButton
      style={[styles.panel, { paddingBottom: bottom + 20 }]}
      onClose={onClose}
    >
      <Text role="heading" style={styles.title}>
        {TITLE}
      </Text>
      <Text style={styles.lead}>Select the type of card you&apos;d like to apply for</Text>
      {CHOICES.map(({ icon, title, subtitle, route }) => (
        <TouchableOpacity
          key={route}
          role="button"
          style={styles.choice}
          onPress={() => {
            // Closing comes first, so the parent has been told to close the panel by the time it
            // acts on the route, and the panel is not left open over the next screen.
            onClose();
            onChoose(route);
          }}
        >
          <View style={styles.disc}>
            <Ionicons name={icon} size={24} color={colors.primary} />
          </View>
          <View style={styles.texts}>
            <Text style={styles.name}>{title}</Text>
            <Text style={styles.subtitle}>{subtitle}</Text>
          </View>
          <Ionicons name="chevron-forward" size={20} color={colors.textMuted} />
        </TouchableOpacity>
      ))}
      <SecondaryButton title="Cancel" buttonStyle={styles.cancel} onPress={onClose} />
    </SlideUpPanel>
  );
};

/**
 * Read when the panel renders, so it may be declared after it. The disc is a circle because its
 * radius of 24 is half of its 48, and texts has flex 1 so that long subtitles wrap before the
 * chevron instead of pushing it out.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  panel: { padding: spacing.px.xl, borderTopLeftRadius: 28, borderTopRightRadius: 28 },
  title: { color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  lead: {
    marginTop: 6,
    marginBottom: hp(2),
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
  },
  choice: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    marginBottom: 12,
    padding: 14,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.xl,
  },
  disc: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 24,
    backgroundColor: colors.primaryLight,
  },
  texts: { flex: 1 },
  name: { color: colors.text, fontSize: typography.sizes.md, fontWeight: typography.weights.bold },
  subtitle: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.base },
  cancel: { marginTop: 4, marginBottom: 0 },
}));
