/*
 * Draws a button that opens and closes a panel of facts about one card. `useCardReveal` holds the
 * state: whether secrets are being fetched, whether the panel is shown, and the secrets
 * themselves. `cardFacts` turns the card, its balance and those secrets into a list, and each
 * entry becomes one row. `FadingPanel` stays around the rows at all times and decides whether they
 * are drawn, so that they can fade out after the state has already changed.
 */
import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { useScreen } from '@/core/navigation/useScreen';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Capitals } from '@/platform/Capitals';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { LABEL_BESIDE } from '@/ui/besideEachOther';
import { CopyButton, type CopyMarks } from '@/ui/CopyButton';
import { FactRow } from '@/ui/FactRow';
import { whiteCard } from '@/ui/pageFrame';
import { useCopyMark } from '@/ui/useCopyMark';
import { useCardReveal } from '../../hooks/useCardReveal';
import type { ActiveCard } from '../../rules/cardDisplay';
import { cardFacts, fieldName, type CardFact } from '../../rules/cardFacts';
import { FadingPanel } from './FadingPanel';

/**
 * In milliseconds, so a mark lasts two seconds.
 */
const MARK_MS = 2000;

/**
 * Each copied row is a component of its own because it calls hooks, and the number of rows can
 * change between renders. It also gives each row its own mark.
 */
const CopyFact = ({ label, copied, field, isSecret }: CardFact) => {
  const { showAlert } = useScreen();
  const { copiedField, copy } = useCopyMark(MARK_MS, { isSecret });
  // Wraps `copy` so that a copy is announced only once it has succeeded. The result is passed on,
  // since `CopyButton` expects the same promise from its `marks`.
  const copyAndTell: CopyMarks['copy'] = async (text, mark) => {
    const isDone = await copy(text, mark);
    if (isDone) showAlert('Copied', `${fieldName(field)} copied to clipboard`);
    return isDone;
  };
  return (
    <CopyButton
      what={label}
      text={copied}
      marks={{ copiedField, copy: copyAndTell }}
      icon={(isCopied) => isCopied && { name: 'checkmark-circle' }}
    />
  );
};

interface CardDetailsProps {
  card: ActiveCard;
  /**
   * Must be passed even when it is not known: `undefined` goes on to `cardFacts` as it is.
   */
  balance: Amount | undefined;
}

/** All about one card, behind a button. The secrets of a virtual card are asked for at each look. */
export const CardDetails = ({ card, balance }: CardDetailsProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // While `isFetching` is true the button is disabled, so `toggle` cannot be pressed a second time
  // before the answer is there.
  const { secrets, isFetching, isShown, toggle } = useCardReveal(card);
  // Fetching is tested first and so wins over `isShown`. The same text is both the visible title
  // and the spoken label.
  const title = isFetching ? 'Fetching Details...' : isShown ? 'Hide Details' : 'Reveal Details';
  return (
    <>
      <TouchableOpacity
        role="button"
        aria-label={title}
        aria-busy={isFetching}
        aria-disabled={isFetching}
        aria-expanded={isShown}
        disabled={isFetching}
        style={[styles.toggle, isFetching && styles.waiting]}
        onPress={toggle}
      >
        {isFetching ? (
          <ActivityIndicator size="small" color={colors.primary} />
        ) : (
          <Ionicons name={isShown ? 'eye-off-outline' : 'eye-outline'} size={20} color={colors.primary} />
        )}
        <Text style={styles.toggleText}>{title}</Text>
      </TouchableOpacity>
      <FadingPanel isShown={isShown}>
        <View role="region" aria-label="Card Details" style={styles.panel}>
          {cardFacts(card, balance, secrets).map((fact, place) => (
            <FactRow
              key={fact.field}
              label={<Capitals style={styles.label}>{fact.label}</Capitals>}
              value={fact.value}
              valueStyle={fact.isGood && styles.good}
              numberOfLines={fact.numberOfLines}
              line={place > 0 ? 'above' : undefined}
            >
              {fact.copied === undefined ? null : <CopyFact {...fact} />}
            </FactRow>
          ))}
        </View>
      </FadingPanel>
    </>
  );
};

/**
 * The order of the spreads matters: `whiteCard` comes last and may override the padding of the
 * panel, while `LABEL_BESIDE` comes first and gives way to the label's own colour and size.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  toggle: {
    alignSelf: 'center',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    marginVertical: spacing.md,
    paddingHorizontal: spacing.px.xl,
    borderRadius: borderRadius.full,
    backgroundColor: colors.primaryLight,
  },
  waiting: { opacity: 0.6 },
  toggleText: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  panel: {
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.xs,
    ...whiteCard,
  },
  label: {
    ...LABEL_BESIDE,
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    letterSpacing: 0.3,
  },
  good: { color: STATUS_COLORS.success },
}));
