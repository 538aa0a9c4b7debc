/*
 * Shows how far the identity check has come and offers the one action that fits.
 * `useAgentVerification` supplies the stage, the loading and error states and the function that
 * starts the document scan; the screen itself keeps no state. The stage picks the card's copy, the
 * sections below it and the footer button. The details stage leads to another screen for the form,
 * while the documents and rejected stages start the scan from here.
 */
import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { StatusBadge, useToneColors } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { ErrorText } from '@/agent/core/components/transfer/ErrorText';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { Group, SectionLabel } from '@/agent/core/components/transfer/Group';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { WEB_SITE_URL } from '@/core/config/appConfig';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { openUrl } from '@/platform/links';
import { STATUS } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ErrorState } from '@/ui/ErrorState';
import { VerificationSteps } from '../components/VerificationSteps';
import { useAgentVerification } from '../hooks/useAgentVerification';
import { STAGE_COPY, type VerificationStage } from '../rules/verification';

/**
 * Pairs of icon and text. The icon name also serves as the React key in `Needs`, so no two rows
 * may share an icon.
 */
const NEEDS = [
  ['card-outline', "A valid government ID (passport, national ID or driver's license)"],
  ['camera-outline', "Your phone's camera, for the ID and a selfie"],
  ['time-outline', 'About 5 minutes somewhere with good light'],
] as const;

/**
 * Copy and badge come from `STAGE_COPY`, while icon and colour are chosen here. A stage other than
 * verified or rejected gets the half shield in the primary colour, so a new stage needs an entry
 * in `STAGE_COPY` but no change here.
 */
const StatusCard = ({ stage }: { stage: VerificationStage }) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  const { badge, tone, title, body } = STAGE_COPY[stage];
  const isVerified = stage === 'verified';
  // `as const` keeps each pair a tuple of literal types; without it the icon would widen to a
  // plain string and the pair to an array.
  const [icon, color] = isVerified
    ? (['shield-checkmark', colors.success] as const)
    : stage === 'rejected'
      ? (['alert-circle', colors.error] as const)
      : (['shield-half-outline', colors.primary] as const);
  return (
    <View {...STATUS} style={[shared.card, styles.status]}>
      <View style={[styles.icon, isVerified && styles.verified]}>
        <Ionicons name={icon} size={hp(4)} color={color} />
      </View>
      <StatusBadge label={badge} tone={tone} />
      <Text role="heading" style={[texts.subheading, styles.centred]}>
        {title}
      </Text>
      <Text style={[texts.lead, styles.centred]}>{body}</Text>
    </View>
  );
};

const Needs = () => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <>
      <SectionLabel>{"What you'll need"}</SectionLabel>
      <Group>
        {NEEDS.map(([icon, text]) => (
          <View key={icon} style={styles.need}>
            <Ionicons name={icon} size={hp(2.3)} color={colors.primary} />
            <Text style={[texts.body, styles.needText]}>{text}</Text>
          </View>
        ))}
      </Group>
      <Text style={[texts.note, styles.partner]}>
        Your documents are checked by Sumsub, our verification partner, over an encrypted connection.
      </Text>
    </>
  );
};

/**
 * A failure to open the page is swallowed, so the press then has no visible effect and leaves no
 * unhandled rejection.
 */
const ContactLink = () => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role="link"
      style={styles.contact}
      onPress={() => void openUrl(`${WEB_SITE_URL}/contact-us/`).catch(() => undefined)}
    >
      <Text style={[texts.link, styles.contactText]}>
        {'Think this is a mistake? Contact support '}
        <Ionicons name="open-outline" size={hp(2)} color={colors.primary} />
      </Text>
    </TouchableOpacity>
  );
};

/** The state of the person's identity check, and the way to its next step. */
export const AgentVerification = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  // `useToneColors` returns a lookup function, which is called at once for the success tone; its
  // `bg` and `fg` colour the notice.
  const done = useToneColors()('success');
  const { stage, loading, loadError, reading, refresh, startDocuments, launching, error, notice } =
    useAgentVerification();

  const scan = () => void startDocuments();
  // Button title and handler by stage. A stage without an entry, such as verified, gets no button.
  // A rejected person goes straight to the scan again, not back through the details form.
  const actions: Partial<Record<VerificationStage, [title: string, onPress: () => void]>> = {
    details: ['Start verification', () => navigation.navigate('AgentVerificationDetails')],
    documents: ['Scan my ID', scan],
    rejected: ['Try again', scan],
  };
  // Undefined while loading, so the button cannot act on a stage that is still being read.
  const action = stage && !loading ? actions[stage] : undefined;

  // The order of the checks matters: loading wins over an error, and past the second check `stage`
  // is known to be set, which the stage-dependent parts below rely on.
  const body = () => {
    if (loading) return <Spinner />;
    // A missing stage without an error counts as a failed load too, so the person gets a retry
    // instead of an empty page.
    if (loadError || !stage) {
      return (
        <ErrorState
          title="Couldn't load your verification"
          message="Check your connection and try again."
          onRetry={() => void refresh()}
        />
      );
    }
    return (
      <>
        <StatusCard stage={stage} />
        {stage === 'verified' ? null : <VerificationSteps stage={stage} />}
        {stage === 'details' || stage === 'documents' ? <Needs /> : null}
        {stage === 'rejected' ? <ContactLink /> : null}
        {notice ? (
          <Text {...STATUS} style={[styles.notice, { backgroundColor: done.bg, color: done.fg }]}>
            {notice}
          </Text>
        ) : null}
      </>
    );
  };

  // The footer appears for an error, an action or both. An error can thus show without a button,
  // as when the stage has no action, and null removes the footer when there is neither.
  return (
    <TransferScreen
      hasCardOnTop
      title="Identity verification"
      readings={[reading]}
      onBack={() => navigation.goBack()}
      onRefresh={refresh}
      footer={
        error || action ? (
          <>
            <ErrorText message={error ?? undefined} />
            {action ? <FooterButton title={action[0]} loading={launching} onPress={action[1]} /> : null}
          </>
        ) : null
      }
    >
      {body()}
    </TransferScreen>
  );
};

/**
 * A radius of `hp(4)` on a box of `hp(8)` makes the icon's background a circle. `verified` changes
 * just its colour and has to follow `icon` in the style array to win. `overflow: 'hidden'` on the
 * notice clips its background to the rounded corners, which some platforms do not do for a Text by
 * themselves.
 */
const createStyles = themed(({ colors, typography }) => ({
  status: { alignItems: 'center', gap: hp(1), padding: wp(5) },
  icon: {
    width: hp(8),
    height: hp(8),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: hp(4),
    backgroundColor: colors.primaryLight,
  },
  verified: { backgroundColor: colors.successLight },
  centred: { textAlign: 'center' },
  need: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1),
  },
  needText: { flex: 1, marginLeft: wp(3) },
  partner: { marginTop: hp(0.6) },
  contact: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wp(1.5),
    minHeight: 44,
    marginTop: hp(1),
  },
  contactText: { flexShrink: 1, textAlign: 'center' },
  notice: {
    overflow: 'hidden',
    marginTop: hp(1.5),
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.4),
    borderRadius: 14,
    fontSize: typography.sizes.base,
    lineHeight: hp(2.3),
  },
}));
