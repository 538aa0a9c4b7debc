/*
 * Shows the Snapchat page: the account and a test share when the feature is available, a plain
 * notice when it is not, and below either one the way into the games. State and actions come from
 * useSnapchat; the components here keep none of their own. The footer button calls connect and
 * goes away once a user is present, because it is rendered only while there is none. How an action
 * ended comes back as banner, which Outcome shows at the foot of the page.
 */
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { SectionLabel } from '@/agent/core/components/transfer/Group';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useFocusFor } from '@/ui/FormScrollView';
import { round, tovik } from '../components/kit/tovik';
import { AccountCard } from '../components/snapchat/AccountCard';
import { TestShareCard } from '../components/snapchat/TestShareCard';
import { type Banner, useSnapchat } from '../hooks/useSnapchat';

/**
 * Takes the place of both Snapchat cards when isAvailable is false. The footer button is gone then
 * too, so nothing on the page can start a sign-in or a share, while the games stay reachable.
 */
const NotSetUp = () => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const texts = useTexts();
  return (
    <View style={[shared.card, styles.card]}>
      <Text role="heading" aria-level={2} style={texts.title}>
        Not set up in this build
      </Text>
      <Text style={texts.lead}>
        This build has no Snap Kit client ID, so Snapchat sign-in and sharing are off.
      </Text>
    </View>
  );
};

const Game = ({ onPress }: { onPress: () => void }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const shared = useTransferStyles();
  const { colors } = useTheme();
  return (
    <TouchableOpacity role="button" style={[shared.card, styles.game]} onPress={onPress}>
      <View style={styles.disc}>
        <Ionicons name="people" size={hp(2.6)} color={tovik.gold} />
      </View>
      <View style={styles.texts}>
        <Text style={texts.title}>Musical Chairs</Text>
        <Text style={texts.note}>Save with friends. One chair opens every night.</Text>
      </View>
      <Ionicons name="chevron-forward" size={hp(2.1)} color={colors.lightGray} />
    </TouchableOpacity>
  );
};

/** Tells how an action ended. The line stands below the games, so the page scrolls to it. */
const Outcome = ({ banner }: { banner?: Banner }) => {
  const styles = useStyles(createStyles);
  // The hook has to run before the early return below: React needs the same hooks in the same
  // order on every render, with a banner or without. The ref it gives goes on the outer View, so
  // the whole notice is the target and not just its text.
  const { whole } = useFocusFor(banner);
  if (!banner) return null;
  return (
    <View ref={whole} {...ALERT} style={[styles.banner, banner.tone === 'error' && styles.failed]}>
      <Text style={[styles.outcome, banner.tone === 'error' && styles.failure]}>{banner.text}</Text>
    </View>
  );
};

/** The door to the games with friends, and the Snapchat account that goes with them. */
export const TovikSnapchatBeta = () => {
  const navigation = useAppNavigation();
  // One value, running, stands for whatever action is under way, so two cannot be started side by
  // side. While it is 'share', for example, the share card shows its progress and the footer
  // button is disabled but does not spin; with 'connect' it is the other way round.
  const { isAvailable, isInstalled, user, running, banner, connect, testShare, disconnect } = useSnapchat();
  return (
    <TransferScreen
      title="Snapchat (beta)"
      hasCardOnTop
      onBack={navigation.goBack}
      footer={
        isAvailable && !user ? (
          <FooterButton
            title="Continue with Snapchat"
            loading={running === 'connect'}
            disabled={running !== undefined}
            onPress={connect}
          />
        ) : null
      }
    >
      {isAvailable ? (
        <>
          <AccountCard user={user} isInstalled={isInstalled} onDisconnect={disconnect} />
          <TestShareCard
            isSharing={running === 'share'}
            disabled={running !== undefined}
            onShare={testShare}
          />
        </>
      ) : (
        <NotSetUp />
      )}
      <SectionLabel>Games</SectionLabel>
      <Game onPress={() => navigation.navigate('TovikCirclesHome')} />
      <Outcome banner={banner} />
    </TransferScreen>
  );
};

/**
 * Shared by the components above. In Outcome, failed and failure come after banner and outcome in
 * their style arrays, so for an error they replace just the colours and leave spacing and type
 * size as they are.
 */
const createStyles = themed(({ colors, typography }) => ({
  card: { gap: hp(0.8), padding: wp(5) },
  game: { flexDirection: 'row', alignItems: 'center', gap: wp(3.5), padding: wp(4) },
  disc: { ...round(hp(5.2)), backgroundColor: tovik.ink },
  texts: { flex: 1, gap: hp(0.3) },
  banner: {
    marginTop: hp(1.2),
    padding: wp(4),
    borderRadius: 14,
    backgroundColor: colors.successLight,
  },
  failed: { backgroundColor: colors.errorLight },
  outcome: { color: STATUS_COLORS.success, fontSize: typography.sizes.md, lineHeight: hp(2.4) },
  failure: { color: colors.error },
}));
