/*
 * Adapts the general fact row to the wizard's look, with the children as the value and a line
 * below.
 */
import type { PropsWithChildren } from 'react';
import type { StyleProp, TextStyle } from 'react-native';
import { FactRow } from '@/ui/FactRow';
import { useWizardStyles } from './useWizardStyles';

interface ReviewRowProps {
  label: string;
  /**
   * Changes the label alone; the value is restyled through valueStyle, which comes after the base
   * style and so overrides it.
   */
  strong?: boolean;
  valueStyle?: StyleProp<TextStyle>;
}

/** A line of the summary that the user is about to agree to. */
export const ReviewRow = ({
  label,
  strong = false,
  valueStyle,
  children,
}: PropsWithChildren<ReviewRowProps>) => {
  const styles = useWizardStyles();
  return (
    <FactRow
      label={label}
      labelStyle={strong && styles.strongLabel}
      value={children}
      valueStyle={[styles.reviewText, valueStyle]}
      line="below"
    />
  );
};
