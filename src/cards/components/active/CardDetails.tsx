import { ActivityIndicator, Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { useScreen } from '@/core/navigation/useScreen';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useCardReveal } from '../../hooks/useCardReveal';
import type { ActiveCard } from '../../rules/cardDisplay';
import { cardFacts, fieldName } from '../../rules/cardFacts';
import { CopyButton, FactRow } from '../FactRow';
import { FadingPanel } from './FadingPanel';

interface CardDetailsProps {
  card: ActiveCard;
  balance: Amount | undefined;
}

/** All about one card, behind a button. The secrets of a virtual one are asked for at each look. */
export const CardDetails = ({ card, balance }: CardDetailsProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { showAlert } = useScreen();
  const { secrets, isFetching, isShown, toggle } = useCardReveal(card);
  const action = isShown ? 'Hide Details' : 'Reveal Details';
  return (
    <>
      <TouchableOpacity
        role="button"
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
        <Text style={styles.toggleText}>{isFetching ? 'Fetching Details...' : action}</Text>
      </TouchableOpacity>
      <FadingPanel isShown={isShown}>
        <View role="region" aria-label="Card Details" style={styles.panel}>
          {cardFacts(card, balance, secrets).map(
            ({ label, value, copied, field, isSecret, isGood, numberOfLines }) => (
              <FactRow
                key={field}
                label={label}
                labelStyle={styles.label}
                value={value}
                valueStyle={isGood && styles.good}
                numberOfLines={numberOfLines}
              >
                {copied === undefined ? null : (
                  <CopyButton
                    what={label}
                    text={copied}
                    isSecret={isSecret}
                    copiedIcon="checkmark-circle"
                    onCopied={() => showAlert('Copied', `${fieldName(field)} copied to clipboard`)}
                  />
                )}
              </FactRow>
            ),
          )}
        </View>
      </FadingPanel>
    </>
  );
};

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
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  label: { fontSize: typography.sizes.sm, letterSpacing: 0.3, textTransform: 'uppercase' },
  good: { color: colors.success },
}));
