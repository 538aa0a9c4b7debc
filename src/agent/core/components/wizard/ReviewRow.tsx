import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { useWizardStyles } from './useWizardStyles';

interface ReviewRowProps {
  label: string;
  strong?: boolean;
}

/** A line of what the user is about to agree to. */
export const ReviewRow = ({ label, strong = false, children }: PropsWithChildren<ReviewRowProps>) => {
  const styles = useWizardStyles();
  const isText = typeof children === 'string' || typeof children === 'number';
  return (
    <View style={styles.reviewRow}>
      <Text style={[styles.reviewLabel, strong && styles.strongLabel]}>{label}</Text>
      {isText ? <Text style={[styles.reviewText, styles.reviewValue]}>{children}</Text> : children}
    </View>
  );
};
