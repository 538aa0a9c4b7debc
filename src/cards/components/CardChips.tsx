/*
 * Draws a chip for each usable card and reports the id of the one pressed. It keeps no choice of
 * its own: the parent passes chosenId in and has to change it in onChoose, or the highlight stays
 * where it was.
 */
import { Text, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { chosenWhen } from '@/platform/chosen';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { getCardMark, type ActiveCard } from '../rules/cardDisplay';

interface CardChipsProps {
  cards: ActiveCard[];
  /**
   * Undefined while nothing is chosen; then no chip is highlighted, provided that each card has an
   * id.
   */
  chosenId: Id | undefined;
  onChoose: (cardId: Id) => void;
}

/** Chooses one of the cards that can be used. */
export const CardChips = ({ cards, chosenId, onChoose }: CardChipsProps) => {
  const styles = useStyles(createStyles);
  return (
    <View role="group" aria-label="Select Card">
      <Text style={styles.label}>Select Card</Text>
      <View style={styles.chips}>
        {cards.map((card) => {
          // The id comes from the card's detail and serves as key, as mark of the choice and as
          // the value reported, so it has to be unique among the cards.
          const { id } = card.card_detail;
          const isChosen = id === chosenId;
          return (
            <TouchableOpacity
              key={id}
              role="button"
              {...chosenWhen(isChosen)}
              style={[styles.chip, isChosen && styles.chosenChip]}
              onPress={() => onChoose(id)}
            >
              <Text style={[styles.chipText, isChosen && styles.chosenText]}>{getCardMark(card)}</Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </View>
  );
};

/**
 * The chosen styles come second in their arrays and override just the colours, so a chip keeps its
 * size when it is chosen.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  label: {
    marginBottom: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.px.xs },
  chip: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: spacing.px.lg,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surface,
  },
  chosenChip: { borderColor: colors.primary, backgroundColor: colors.primary },
  chipText: {
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  chosenText: { color: colors.white },
}));
