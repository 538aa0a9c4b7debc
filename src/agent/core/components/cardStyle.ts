import { StyleSheet } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';

/** The place of a row on the card of its list. */
export interface PlaceOnCard {
  isFirst: boolean;
  isLast: boolean;
}

export const placeOnCard = (index: number, count: number): PlaceOnCard => ({
  isFirst: index === 0,
  isLast: index === count - 1,
});

const WHOLE_CARD: PlaceOnCard = { isFirst: true, isLast: true };

const createStyles = themed(({ colors }) => ({
  part: {
    borderWidth: StyleSheet.hairlineWidth,
    borderTopWidth: 0,
    borderColor: colors.border,
    backgroundColor: colors.surface,
  },
  first: { borderTopWidth: StyleSheet.hairlineWidth, borderTopLeftRadius: 16, borderTopRightRadius: 16 },
  last: { borderBottomLeftRadius: 16, borderBottomRightRadius: 16 },
}));

/**
 * The white card of agent mode. Each row of a list carries its own part of it: one card around thousands of
 * rows would have to mount them all.
 */
export const useCardStyle = ({ isFirst, isLast }: PlaceOnCard = WHOLE_CARD) => {
  const styles = useStyles(createStyles);
  return [styles.part, isFirst && styles.first, isLast && styles.last];
};
