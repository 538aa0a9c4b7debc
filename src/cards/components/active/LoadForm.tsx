/*
 * Draws the form that loads money onto a card in two steps: a preview of the costs, then the
 * submission. The state lives in `useCardLoad`, which works on the draft that `LoadCard` creates
 * and passes down, so this component only shows values and forwards events. The amount can be
 * typed or set with the slider, and both end in the same hook. `form.goOn` serves both steps, and
 * the presence of `preview` tells which of them is next. The title, the amount and its message
 * stay in place above the part that scrolls.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Slider } from '@/platform/Slider';
import { useTap } from '@/platform/taps';
import { ALERT } from '@/platform/toldAtOnce';
import { AmountLine } from '@/ui/AmountLine';
import { formatCurrency } from '@/ui/format';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice, type Reading } from '@/ui/RefreshNotice';
import { SecondaryButton } from '@/ui/SecondaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { StillLooking } from '@/ui/StillLooking';
import { useCardLoad, type CardLoadOptions } from '../../hooks/useCardLoad';
import { getCardDisplayName } from '../../rules/cardDisplay';
import { MOST_SIGNS } from '../../rules/cardLoad';
import { GuideLink } from '../GuideLink';

/**
 * A path only, which `GuideLink` passes to `openCardGuide`.
 */
const GUIDE_PATH = '/docs-category/loading-process/';

/** Chooses an amount for one card, shows what it costs, and sends it. */
export const LoadForm = ({ reading, ...props }: CardLoadOptions & { reading: Reading }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const form = useCardLoad(props);
  const { amount, message, minimum, preview, isBusy } = form;
  // The amount is locked from the moment a preview is there, not just during a request, so that
  // the fee and total on the screen keep belonging to the amount above them. Start Again is
  // disabled only while busy, so it remains available beside a preview.
  const isLocked = isBusy || preview !== undefined;
  // This is for the keyboard's own key. Without a handler while locked, that key can ask for a
  // preview but cannot submit one: submitting takes a press on the button.
  const submit = useTap(isLocked ? undefined : form.goOn);
  // Two decimals for display, so a minimum of 10 reads "10.00". It is the placeholder of the field
  // as well as the line under the slider, while the slider itself gets the number.
  const least = minimum.toFixed(2);
  // The slider further down needs a known balance and is left out for `undefined`, but not for a
  // balance of 0. Its maximum is never below its minimum: with a balance of 4 and a minimum of 10
  // it runs from 10 to 10 instead of backwards. Sliding and letting go call the same handler. The
  // main button is disabled as long as the amount is empty.
  const action = preview ? 'Submit' : 'Preview';
  return (
    <>
      <Text role="heading" style={styles.title}>
        {`Load ${getCardDisplayName(props.card.card_type)} Card`}
      </Text>
      <RefreshNotice readings={[reading]} />
      <View style={styles.amountRow}>
        <View style={styles.currency}>
          <Text style={styles.currencyText}>🇺🇸 USD</Text>
        </View>
        <AmountLine
          aria-label="Amount"
          placeholder={least}
          placeholderTextColor={colors.lightGray}
          isGrouped
          maxLength={MOST_SIGNS}
          editable={!isLocked}
          value={amount}
          style={[styles.amount, isLocked && styles.locked, message ? styles.failed : null]}
          onChangeText={form.type}
          onSubmitEditing={submit}
        />
      </View>
      {message ? (
        <Text {...ALERT} style={styles.message}>
          {message}
        </Text>
      ) : null}
      <SheetScrollView contentContainerStyle={styles.content}>
        {props.balance === undefined ? null : (
          <View style={styles.slider}>
            <Slider
              label="Amount to load"
              value={form.position}
              minimum={minimum}
              maximum={Math.max(props.balance, minimum)}
              color={colors.primary}
              disabled={isLocked}
              onSlide={form.slide}
              onRelease={form.slide}
            />
          </View>
        )}
        <Text style={styles.least}>{`Minimum Load: $${least}`}</Text>
        <View style={styles.notice}>
          <Text style={styles.noticeText}>
            Please note that card loading requests are typically processed within 24-48 hours on weekdays.
          </Text>
          <Text style={styles.noticeText}>
            For requests made over the weekend, processing may take up to 72 hours.
          </Text>
        </View>
        <GuideLink path={GUIDE_PATH} />
        {preview ? (
          <View style={styles.price}>
            <Text style={styles.fee}>{`Fee: $${formatCurrency(preview.fee)}`}</Text>
            <Text style={styles.total}>{`Total Amount: $${formatCurrency(preview.total)}`}</Text>
          </View>
        ) : null}
        <View style={styles.buttons}>
          <SecondaryButton
            title="Start Again"
            disabled={isBusy}
            buttonStyle={styles.button}
            onPress={form.reset}
          />
          <PrimaryButton
            title={action}
            loading={isBusy}
            loadingTitle="Processing..."
            disabled={!amount}
            buttonStyle={styles.button}
            onPress={form.goOn}
          />
        </View>
        <StillLooking isBusy={isBusy} />
      </SheetScrollView>
    </>
  );
};

/**
 * In the amount field `failed` comes after `locked`, so the error background wins when both apply.
 * The two buttons take 48% of the row each, and `space-between` turns the remaining 4% into the
 * gap between them.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  title: {
    marginBottom: spacing.lg,
    paddingHorizontal: spacing.px.xl,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  amountRow: { flexDirection: 'row', gap: spacing.px.xs, paddingHorizontal: spacing.px.xl },
  currency: {
    minHeight: 56,
    justifyContent: 'center',
    paddingHorizontal: spacing.px.md,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  currencyText: {
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  amount: {
    flex: 1,
    // A browser would not let the field shrink.
    minWidth: 0,
    minHeight: 56,
    paddingHorizontal: spacing.px.lg,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
    color: colors.text,
    fontSize: typography.sizes.xl,
    fontWeight: typography.weights.semibold,
    textAlign: 'right',
  },
  locked: { backgroundColor: colors.disabledBg },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  message: {
    marginTop: spacing.xs,
    paddingHorizontal: spacing.px.xl,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
    textAlign: 'right',
  },
  content: { paddingHorizontal: spacing.px.xl, paddingTop: spacing.md, paddingBottom: spacing.xl },
  slider: { flexDirection: 'row' },
  least: { color: colors.textMuted, fontSize: typography.sizes.sm },
  notice: {
    gap: spacing.sm,
    marginTop: spacing.lg,
    padding: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  noticeText: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    lineHeight: typography.lineHeights.normal,
  },
  price: { gap: spacing.xs, marginTop: spacing.sm },
  fee: { color: colors.textMuted, fontSize: typography.sizes.base, textAlign: 'right' },
  total: {
    color: colors.primary,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.bold,
    textAlign: 'right',
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', marginTop: spacing.lg },
  button: { width: '48%', marginVertical: 0, paddingHorizontal: wp(2), paddingVertical: hp(1.6) },
}));
