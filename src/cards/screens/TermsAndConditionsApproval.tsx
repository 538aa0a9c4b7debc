/*
 * Collects four consents and then has the repository make a virtual card for the request id that
 * came with the route. The button stays disabled until the consents are all given, and a press
 * goes through a one-at-a-time guard to the creation call. A failed call is checked against the
 * user's application before anything is told: an active request joins the success path, other
 * outcomes end in an alert. One submitting flag freezes the checkboxes, shows the button as
 * loading and marks the flow as busy; success leaves it set, as the screen is about to go.
 */
import { useState, type ReactNode } from 'react';
import { Animated, ScrollView, Text, View } from 'react-native';
import { CARD_ISSUER_PRIVACY_URL, WEB_SITE_URL } from '@/core/config/appConfig';
import type { Id } from '@/core/data/read';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { whenMoneyRests } from '@/core/flow/moneyOnItsWay';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { logger } from '@/core/logging/logger';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { canOpenUrl, openUrl } from '@/platform/links';
import { Checkbox } from '@/ui/Checkbox';
import { Container } from '@/ui/Container';
import { FlowGuard } from '@/ui/FlowStep';
import { pageBody, whiteCard } from '@/ui/pageFrame';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useEntrance } from '@/ui/useEntrance';
import { followRequests, readRequestsAgain } from '../data/cardQueries';
import { lostVirtualCard } from '../data/lostAnswer';
import { openChecks } from '../data/openChecks';
import { virtualCardRepository } from '../data/VirtualCardRepository';

const DOCUMENTS = {
  eSignConsent: `${WEB_SITE_URL}/docs/electronic-sign/`,
  cardTerms: `${WEB_SITE_URL}/docs/quimbelsarnix-spend-card-terms/`,
  issuerPrivacy: CARD_ISSUER_PRIVACY_URL,
};

const ACCURACY =
  'I certify that the information I have provided is accurate and that I will abide by all the rules and requirements related to my QuimbelSarnix Spend Card.';
const ACKNOWLEDGEMENT =
  'I acknowledge that applying for the QuimbelSarnix does not constitute unauthorized solicitation';

const UNANSWERED_TEXT =
  'This is taking longer than usual. Your card shows up on the next screen as soon as it is ready.';

/**
 * The starting state and the list of what must be ticked. A key added here also counts for the
 * button, so it needs a row of its own or the button can never be enabled. These keys are not the
 * document keys: the cardTerms box covers the links to both cardTerms and issuerPrivacy, while the
 * issuerPrivacy consent belongs to the accuracy statement.
 */
const NO_CONSENTS = { eSignConsent: false, cardTerms: false, issuerPrivacy: false, acknowledgement: false };

type Consent = keyof typeof NO_CONSENTS;

/** The last step to a virtual card: with four consents the issuer makes it. */
export const TermsAndConditionsApproval = () => {
  const navigation = useAppNavigation();
  // Without the empty object, a route opened with no params would throw here. With it the id is
  // undefined, and pressing the button tells so in an alert.
  const { cardRequestId } = useRouteParams<'TermsAndConditionsApproval'>() ?? {};
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { showAlert, whenInFront } = useScreen();
  const runOnce = useOneAtATime();
  const entrance = useEntrance(-30, 500);
  const [consents, setConsents] = useState(NO_CONSENTS);
  const [isSubmitting, setSubmitting] = useState(false);
  // Three ticks of four give true, true, true, false, so every() answers false and the button
  // stays disabled.
  const hasAccepted = Object.values(consents).every(Boolean);

  const openLink = async (url: string) => {
    try {
      // The inner await matters: it keeps a rejection of openUrl inside this try. A link that
      // cannot be opened and a call that throws both reach the alert below; a link that opens
      // returns before it.
      if (await canOpenUrl(url)) return await openUrl(url);
    } catch (error) {
      logger.error('Error opening link:', { url, error });
    }
    showAlert('Error', 'Unable to open this link');
  };

  const goBack = () => navigation.goBack();

  // A session that has ended is told alone. A hasty second tap must not close the alert unread.
  const tellRefusal = (title: string, message: string) =>
    whenMoneyRests(() => showAlert(title, message, undefined, { cancelable: false }));

  /**
   * After a failure: the card may have been made all the same, which the user's application tells. Answers
   * whether it was.
   */
  const handleFailure = async (failure: unknown): Promise<boolean> => {
    logger.error('Failed to submit card request', failure);
    // Reads the application anew, since the error alone does not tell whether the card was made.
    const request = await virtualCardRepository.getVirtualCardRequest();
    // Returns before the submitting flag is cleared, so the form stays locked while makeCard
    // carries on as if the call had succeeded.
    if (request?.status === 'active') return true;
    setSubmitting(false);
    // The outcome is still open here, so the text speaks of waiting and not of failure. The
    // request just read is noted first, then the requests are followed, and the alert's one button
    // leads back.
    if (mayBeCarriedOut(failure)) {
      lostVirtualCard.note(request);
      followRequests();
      whenMoneyRests(() =>
        showAlert('Processing', UNANSWERED_TEXT, [{ text: 'OK', onPress: goBack }], { cancelable: false }),
      );
    } else {
      const { message } = getErrorPipeline().normalize(failure);
      // The || also replaces an empty message, so the alert always has something to say.
      tellRefusal('Submission Failed', message || 'Something went wrong. Please try again.');
    }
    return false;
  };

  // Creates the card and leaves the screen. The success steps run in two cases: the call resolved,
  // or it failed but the application turned out to be active.
  const makeCard = async (requestId: Id) => {
    setSubmitting(true);
    try {
      await virtualCardRepository.createRainCard(requestId);
    } catch (failure) {
      // Suppose the call fails and the application then reads 'active': handleFailure answers true
      // and the code goes on below. With another status it answers false, has already seen to the
      // alert, and nothing more may happen here.
      if (!(await handleFailure(failure))) return;
    }
    logger.info('Card request submitted successfully');
    // Awaited, so that the check is noted before the requests are read again and the screen is
    // left.
    await openChecks.note(requestId, 'card');
    readRequestsAgain();
    whenInFront(goBack);
  };

  const handleProceedToCard = () => {
    // The submitting flag disables nothing until the next render, so runOnce has to stand between
    // two quick taps and two creation calls.
    if (cardRequestId) void runOnce(() => makeCard(cardRequestId));
    else tellRefusal('Error', 'Card request ID not found. Please try again from the beginning.');
  };

  // A Text nested in the row's Text, so that the link flows and wraps with the sentence around it.
  const link = (text: string, document: keyof typeof DOCUMENTS) => (
    <Text role="link" style={styles.link} onPress={() => void openLink(DOCUMENTS[document])}>
      {text}
    </Text>
  );

  // The checkbox takes its spoken name as a plain string because the visible text may be made of
  // nodes with links in it. Each change is merged into the current state, so that two ticks in
  // quick succession do not overwrite each other.
  const row = (consent: Consent, name: string, text: ReactNode, note?: ReactNode) => (
    <View style={styles.row}>
      <Checkbox
        aria-label={name}
        checked={consents[consent]}
        size={20}
        borderColor={colors.primary}
        iconName="checkmark-sharp"
        disabled={isSubmitting}
        style={styles.box}
        onChange={(checked) => setConsents((current) => ({ ...current, [consent]: checked }))}
      />
      <View style={styles.texts}>
        <Text style={styles.text}>{text}</Text>
        {note}
      </View>
    </View>
  );

  return (
    <FlowGuard step="terms" isBusy={isSubmitting} isMoving={isSubmitting}>
      <Container title="Terms & Conditions" navigation={navigation} disableScroll>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={pageBody}>
          <Animated.View style={[styles.banner, entrance]}>
            <Ionicons name="flash" size={24} color={colors.white} />
            <Text style={styles.bannerText}>{"You're approved"}</Text>
          </Animated.View>
          <View style={styles.card}>
            {row(
              'eSignConsent',
              'I accept the E-Sign Consent',
              <>I accept the {link('E-Sign Consent', 'eSignConsent')}*</>,
            )}
            {row(
              'cardTerms',
              'I accept the QuimbelSarnix Card Terms and the Issuer Privacy Policy',
              <>
                I accept the {link('QuimbelSarnix Card Terms', 'cardTerms')} and the{'\n'}
                {link('Issuer Privacy Policy', 'issuerPrivacy')}
              </>,
            )}
            {row('issuerPrivacy', ACCURACY, ACCURACY)}
            {row(
              'acknowledgement',
              ACKNOWLEDGEMENT,
              ACKNOWLEDGEMENT,
              consents.acknowledgement ? null : <Text style={styles.required}>Required</Text>,
            )}
          </View>
          <PrimaryButton
            title="Get my card"
            icon="arrow-forward"
            loading={isSubmitting}
            disabled={!hasAccepted}
            onPress={handleProceedToCard}
          />
        </ScrollView>
      </Container>
    </FlowGuard>
  );
};

/**
 * In the card style the spread of whiteCard comes last, so its values win over the ones above it
 * wherever the keys are the same.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.px.sm,
    marginBottom: spacing.xxl,
    padding: spacing.px.xl,
    borderRadius: borderRadius.xl,
    backgroundColor: colors.primary,
  },
  bannerText: { color: colors.white, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  card: {
    marginBottom: 'auto',
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    ...whiteCard,
  },
  row: { flexDirection: 'row', gap: spacing.px.md, paddingVertical: spacing.md },
  box: { marginTop: 2 },
  texts: { flex: 1 },
  text: {
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
  link: { color: colors.primary, fontWeight: typography.weights.semibold, textDecorationLine: 'underline' },
  required: {
    marginTop: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
}));
