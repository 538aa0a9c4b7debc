/*
 * Introduces agent mode and offers two ways on. The feature lines and the note are plain text, and
 * only the two buttons act. The first hands the navigation object and 'agent' to switchAppMode,
 * which does the switching. The second goes to BottomNavigator by itself and leaves the mode
 * untouched. The component keeps no state of its own.
 */
import { ScrollView, Text, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { useAppNavigation } from '@/core/navigation/hooks';
import { switchAppMode } from '@/core/state/appMode';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { useTexts } from '../components/texts';

/**
 * Each entry is glyph, bold name, plain text. The text starts with a space because it follows the
 * name directly inside one Text; without it the colon and the next word would touch. The name is
 * also the React key, so two entries must not share one. "as const" keeps the glyphs as literal
 * types rather than plain strings.
 */
const FEATURES = [
  ['wallet', 'AI Wallets:', ' Give your digital assistants a secure automated budget.'],
  ['flash', 'Instant Swaps:', ' Let your AI trade and swap global currencies in seconds.'],
  ['shield-checkmark', 'Total Control:', ' You set the strict spending limits and guardrails.'],
] as const;

/** Tells what agent mode is, and leaves the choice of the mode to the user. */
export const AgenticPaymentInterstitial = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <SafeAreaView style={styles.page}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text role="heading" style={[texts.heading, styles.centred]}>
          Welcome to Agentic Payments 🚀
        </Text>
        <Text style={[texts.lead, styles.centred, styles.subtitle]}>
          We’ve officially added AI Agent Payments to the QuimbelSarnix ecosystem!
        </Text>
        {FEATURES.map(([glyph, name, text]) => (
          <View key={name} style={styles.feature}>
            <Ionicons name={glyph} size={hp(3)} color={colors.primary} />
            <Text style={[texts.lead, styles.text]}>
              <Text style={styles.bold}>{name}</Text>
              {text}
            </Text>
          </View>
        ))}
        <Text style={[texts.note, styles.centred, styles.note]}>
          {`Note: To connect your AI tools and configure an agent wallet, please use our desktop website at ${new URL(WEB_SITE_URL).host}.`}
        </Text>
        <PrimaryButton
          title="Open Agent Wallet"
          buttonStyle={styles.button}
          onPress={() => switchAppMode(navigation, 'agent')}
        />
        <SecondaryButton
          title="Continue to App"
          buttonStyle={styles.button}
          onPress={() => navigation.replace('BottomNavigator')}
        />
      </ScrollView>
    </SafeAreaView>
  );
};

/**
 * flexGrow with centring puts short content in the middle of the screen and still lets it scroll
 * once it is taller than that.
 */
const createStyles = themed(({ colors }) => ({
  page: { flex: 1, backgroundColor: colors.hoverBg },
  content: { flexGrow: 1, justifyContent: 'center', padding: wp(6) },
  subtitle: { marginTop: hp(1.5), marginBottom: hp(3) },
  feature: { flexDirection: 'row', alignItems: 'center', paddingVertical: hp(1.2) },
  text: { flex: 1, marginLeft: wp(4), color: colors.text },
  bold: { fontWeight: '700' },
  note: { marginVertical: hp(2.5), fontStyle: 'italic' },
  centred: { textAlign: 'center' },
  button: { marginVertical: hp(0.8) },
}));
