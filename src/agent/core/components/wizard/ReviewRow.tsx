import type { PropsWithChildren } from 'react';
import { FactRow } from '@/ui/FactRow';
import { useWizardStyles } from './useWizardStyles';

interface ReviewRowProps {
  label: string;
  strong?: boolean;
}

/** A line of what the user is about to agree to. */
export const ReviewRow = ({ label, strong = false, children }: PropsWithChildren<ReviewRowProps>) => {
  const styles = useWizardStyles();
  return (
    <FactRow
      label={label}
      labelStyle={strong && styles.strongLabel}
      value={children}
      valueStyle={styles.reviewText}
      line="below"
    />
  );
};
