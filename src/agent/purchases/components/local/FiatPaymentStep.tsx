/*
 * Shows a started payment from the checkout and its latest status. The main component first
 * derives the payment details, then empties the bank rows once the money has arrived, and computes
 * the stage from what is left. A failed stage replaces everything with one card; otherwise a
 * progress card comes first, followed by the parts that still apply. All state comes from the fiat
 * object, and nothing here starts or polls a payment.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CopyRow } from '@/agent/core/components/DetailRows';
import {
  checkoutProgress,
  type CheckoutProgressStage,
  instructionsText,
  PROGRESS_COPY,
} from '@/agent/core/rules/paymentRailRules';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { openInAppBrowser } from '@/platform/links';
import { Pressable } from '@/platform/Pressable';
import { ALERT, STATUS } from '@/platform/toldAtOnce';
import { CopyArea } from '@/ui/CopyButton';
import { useCopyMark } from '@/ui/useCopyMark';
import type { FiatCheckout } from '../../hooks/useFiatCheckout';
import { isPaid, paymentDetails } from '../../rules/localPayment';
import { CK } from '../kit/colors';
import { ERROR, Notice } from './Notice';

const { typography } = theme;

/**
 * In milliseconds, so 1.8 seconds; handed to useCopyMark for the mark that turns "Copy all" into
 * "Copied".
 */
const MARK_MS = 1800;

/**
 * Derived from the function itself, so the cards below follow its result without a second
 * definition.
 */
type Details = ReturnType<typeof paymentDetails>;

/**
 * Announced as an alert, unlike the progress card, which uses the milder status role. Both the
 * reason and the reference may be missing; the row for the reference is then left out.
 */
const FailedCard = ({ reason, reference }: { reason?: string; reference?: string }) => {
  // Shown with or without a reason. A reason is put in front with just a space between, so it
  // should end with its own full stop: "Card declined." becomes "Card declined. If money left your
  // account…".
  const advice =
    "If money left your account, contact support with the reference below and we'll sort it out.";
  return (
    <View {...ALERT} style={[styles.card, styles.status]}>
      <View style={[styles.circle, { backgroundColor: ERROR.ground }]}>
        <Ionicons name="close" size={30} color={ERROR.text} />
      </View>
      <Text role="heading" style={styles.title}>
        {"The payment didn't go through"}
      </Text>
      <Text style={styles.text}>{reason ? `${reason} ${advice}` : advice}</Text>
      {reference ? (
        <View style={styles.wide}>
          <CopyRow label="Support reference" value={reference} />
        </View>
      ) : null}
    </View>
  );
};

interface ProgressCardProps {
  /**
   * The failed stage is excluded because the step returns FailedCard before it gets here, and that
   * early return also narrows the type.
   */
  stage: Exclude<CheckoutProgressStage, 'failed'>;
  /**
   * Carries the rows as the step has filtered them, which may be fewer than paymentDetails
   * returned.
   */
  details: Details;
  brand: string;
}

/**
 * Only the waiting stage has a still icon, as the next move is not the app's; the other stages
 * spin. The amount reads "Send" plus the sum while there are bank rows, and the bare sum once they
 * are gone, so a paid buyer is not asked to send it again.
 */
const ProgressCard = ({ stage, details: { amount, rows }, brand }: ProgressCardProps) => {
  // A completed payment borrows the provisioning words, so the buyer sees no change of text
  // between these two stages.
  const { title, body } = PROGRESS_COPY[stage === 'completed' ? 'provisioning' : stage];
  return (
    <View {...STATUS} style={[styles.card, styles.status]}>
      <View style={styles.circle}>
        {stage === 'waiting' ? (
          <Ionicons name="business-outline" size={28} color={brand} />
        ) : (
          <ActivityIndicator color={brand} />
        )}
      </View>
      <Text role="heading" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.text}>{body}</Text>
      {amount ? <Text style={styles.amount}>{rows.length > 0 ? `Send ${amount}` : amount}</Text> : null}
    </View>
  );
};

/**
 * Drawn only while the step's filtered rows are not empty, in which case they are the same rows as
 * in the details passed here. "Copy all" puts the amount, the reference and the rows into one
 * text, while each row below can also be copied alone.
 */
const BankDetails = ({ details: { amount, reference, rows }, brand }: Omit<ProgressCardProps, 'stage'>) => {
  const marks = useCopyMark(MARK_MS);
  return (
    <View style={[styles.card, styles.details]}>
      <View style={styles.head}>
        <Text role="heading" style={styles.headline}>
          Bank details
        </Text>
        <CopyArea
          what="all bank details"
          text={instructionsText(amount, reference, rows)}
          marks={marks}
          style={styles.copyAll}
        >
          {(isCopied) => (
            <Text style={[styles.link, { color: isCopied ? CK.success : brand }]}>
              {isCopied ? 'Copied' : 'Copy all'}
            </Text>
          )}
        </CopyArea>
      </View>
      {rows.map(({ key, label, value }) => (
        <View key={key} style={styles.divided}>
          <CopyRow isWhole label={label} value={value} />
        </View>
      ))}
    </View>
  );
};

/** A payment that was started: its state, and what the buyer has to do for it. */
export const FiatPaymentStep = ({ fiat, brand }: { fiat: FiatCheckout; brand: string }) => {
  // The status can be absent while the checkout is already there, hence the optional reads further
  // down.
  const { checkout, status, sent } = fiat;
  if (!checkout) return null;
  const details = paymentDetails(checkout);
  // The rows are left out here on purpose: the next step makes its own filtered list, and using
  // the unfiltered one would bring back the instructions after payment.
  const { reference, page, supportReference } = details;
  // Once the money has arrived, the instructions are gone: nobody is to pay again.
  const rows = isPaid(status?.status) ? [] : details.rows;
  // Takes the filtered rows, not the original ones. With four bank rows and a paid status, rows is
  // empty and hasInstructions is false, so the stage can't ask for a transfer that has already
  // arrived.
  const stage = checkoutProgress(status?.status, { hasInstructions: rows.length > 0, sent });
  // Returning here keeps the bank details, the reference and the payment page away from a failed
  // payment. The || also skips an empty error string and falls back to lastError; if both are
  // empty, the card gives its advice alone.
  if (stage === 'failed') {
    return <FailedCard reason={status?.error || status?.lastError} reference={supportReference} />;
  }
  // The filtered rows must come after the spread, or the original ones would win. The reference
  // and the payment page go away once paid, but the support reference stays. A browser that fails
  // to open is ignored, and the button remains for another try. A status error only adds a line
  // and keeps the last known state on screen.
  return (
    <View style={styles.step}>
      <ProgressCard stage={stage} details={{ ...details, rows }} brand={brand} />
      {reference && !isPaid(status?.status) ? (
        <Notice icon="pricetag-outline" tone="accent" isBold text="Include this reference with the transfer">
          <CopyRow label="Reference" value={reference} />
        </Notice>
      ) : null}
      {rows.length > 0 ? <BankDetails details={details} brand={brand} /> : null}
      {page && !isPaid(status?.status) ? (
        <Pressable
          role="button"
          style={[styles.page, { borderColor: brand }]}
          onPress={() => void openInAppBrowser(page).catch(() => undefined)}
        >
          <Text style={[styles.link, { color: brand }]}>Open the payment page</Text>
        </Pressable>
      ) : null}
      {fiat.statusError ? (
        <Text {...STATUS} style={styles.text}>
          {"Can't reach the server right now. Still checking…"}
        </Text>
      ) : null}
      {supportReference ? (
        <Text selectable style={styles.text}>{`Support reference ${supportReference}`}</Text>
      ) : null}
    </View>
  );
};

/**
 * The circle has the brand tint by default, and the failed card overrides it with the error
 * ground. The divider is drawn above each bank row, so the first one also parts the rows from the
 * heading.
 */
const styles = StyleSheet.create({
  step: { gap: hp(1.6) },
  card: {
    paddingHorizontal: wp(4),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 18,
    backgroundColor: '#FFFFFF',
  },
  status: { alignItems: 'center', gap: hp(1), paddingVertical: hp(2.4) },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 60,
    height: 60,
    marginBottom: hp(0.6),
    borderRadius: 30,
    backgroundColor: CK.brandTint,
  },
  title: { color: CK.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl, textAlign: 'center' },
  text: { color: CK.textMuted, fontSize: typography.sizes.base, lineHeight: hp(2.3), textAlign: 'center' },
  amount: {
    marginTop: hp(0.6),
    color: CK.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xxl,
    textAlign: 'center',
  },
  wide: { alignSelf: 'stretch' },
  details: { paddingBottom: hp(0.6) },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 52 },
  headline: { flex: 1, color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  copyAll: { justifyContent: 'center', minHeight: 44, paddingLeft: wp(3) },
  link: { fontSize: typography.sizes.md, fontWeight: '700' },
  divided: { borderTopWidth: 1, borderTopColor: CK.rowDivider },
  page: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 52,
    borderWidth: 1.5,
    borderRadius: 14,
    backgroundColor: '#FFFFFF',
  },
});
